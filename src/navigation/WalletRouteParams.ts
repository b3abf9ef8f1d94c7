import type { OneTimePayment } from '../net/endpoints/payments';
import type { Order } from '../net/records/Order';
import type { AddressInfo, PaymentMethodType } from '../net/records/UserInfo';

interface Origin {
  /** Where the user came from, or an order status. */
  origin?: 'OrderMain' | 'myInfo' | 'webpay' | 'onlyBrumel' | 'team-gathering' | 'pre-shipping';
}

interface AddressBookParams extends Origin {
  /** The paid order whose address the user changes. */
  orderId?: string;
  itemId?: string;
  changeAddressFrom?: string;
}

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
    /** A snapshot of the orders, so that coupons that load later don't change this payment. */
    orders?: readonly Order[];
  };
}
