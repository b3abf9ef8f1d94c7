import type { OneTimePayment } from '../net/endpoints/payments';
import type { Order } from '../net/records/Order';
import type { AddressInfo, PaymentMethodType } from '../net/records/UserInfo';

interface Origin {
  /** Where the screen was opened from. Decides what opens when the user is done. */
  origin?: 'OrderMain' | 'myInfo' | 'webpay' | 'onlyBrumel' | 'team-gathering' | 'pre-shipping';
}

interface AddressBookParams extends Origin {
  /** The paid order whose address the user changes. */
  orderId?: string;
  itemId?: string;
  changeAddressFrom?: string;
}

/** Parameters of the screens for addresses, cards and payments. */
export interface WalletRouteParams {
  ShippingAddress: AddressBookParams;
  AddShippingAddress: AddressBookParams;
  AddShippingAddressTwo: Origin & { addressInfo?: Partial<AddressInfo> };
  Payment: Origin & { pgCompany?: PaymentMethodType; isWempaKakaoPayOn?: boolean };
  /** `pgCompany` is the gateway that stores the card. */
  AddPayCard: Origin & { pgCompany?: PaymentMethodType };
  PaypleScreen: Origin;
  KakaoPayScreen: {
    options?: Omit<OneTimePayment, 'oids'>;
    /** The orders as the user saw them. If a coupon loads later, it changes the cart, but not this payment. */
    orders?: readonly Order[];
  };
}
