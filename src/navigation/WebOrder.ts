/** What is bought on a page of a smaller service, which keeps the order itself. */
export interface WebOrder {
  serviceType?: string;
  orderId?: string;
  name?: string;
  /** In won. */
  amount?: number;
  itemId?: string;
  /** The gateway tells this address of the payment. */
  noticeUrl?: string;
}
