/** A voucher for goods of another brand. */
export interface GifticonRecord {
  id: string;
  /** The service through which it was earned. */
  source: string;
  description: string;
  createdAt: string | null;
  /** A day, on which it can still be used. */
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
