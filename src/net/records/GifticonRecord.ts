/** A gift voucher for another brand's goods. */
export interface GifticonRecord {
  id: string;
  /** The service through which the user earned the voucher. */
  source: string;
  description: string;
  createdAt: string | null;
  /** The last day on which the voucher is valid. */
  expiryDate: string;
  leftDay: number;
  status: string;
  cpnNum: string;
  couponNumber: string;
  brand: string;
  gifticonId: string;
  goodsName: string;
  goodsImg: string;
  byAdmin: unknown;
  orderId: string;
}
