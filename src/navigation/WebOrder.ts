/** An order of a mini-service. The service stores the order, and the app only takes the payment. */
export interface WebOrder {
  serviceType?: string;
  orderId?: string;
  name?: string;
  /** In won. */
  amount?: number;
  itemId?: string;
  /** The payment gateway reports the payment to this URL. */
  noticeUrl?: string;
}
