import type { OneTimePayment } from '../net/endpoints/payments';
import type { Order } from '../net/records/Order';
import type { AddressInfo, PaymentMethodType } from '../net/records/UserInfo';

interface Origin {
  /** Where the screen was opened, which decides where it leads when it is done. */
  origin?: 'OrderMain' | 'myInfo' | 'webpay' | 'onlyBrumel' | 'team-gathering' | 'pre-shipping';
}

interface AddressBookParams extends Origin {
  /** The paid order that is to go to another address. */
  orderId?: string;
  itemId?: string;
  changeAddressFrom?: string;
}

/** What the screens for addresses, cards and payments are opened with. */
export interface WalletRouteParams {
  ShippingAddress: AddressBookParams;
  AddShippingAddress: AddressBookParams;
  AddShippingAddressTwo: Origin & { addressInfo?: Partial<AddressInfo> };
  Payment: Origin & { pgCompany?: PaymentMethodType; isWempaKakaoPayOn?: boolean };
  /** `pgCompany` is the gateway that is to keep the card. */
  AddPayCard: Origin & { pgCompany?: PaymentMethodType };
  PaypleScreen: Origin;
  KakaoPayScreen: {
    options?: Omit<OneTimePayment, 'oids'>;
    /** As the buyer has read them: a coupon that comes meanwhile changes the cart, and not what is paid at the page. */
    orders?: readonly Order[];
  };
}
