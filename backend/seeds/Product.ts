import type { WrittenReview } from './Review';

export interface Option {
  _id: string;
  name: string;
}

export interface OptionGroup {
  name: string;
  options: Option[];
}

/** One combination of options, at the ordinary prices. */
export interface Variant {
  _id: string;
  name: string;
  teamPurchasePrice: number;
  individualPurchasePrice: number;
  stock: number;
  soldOut: boolean;
  selectedOptions: { id: string; name: string }[];
}

/** What the shop knows of a product for good. Deals, reviews, wishes and so on are looked up when asked for. */
export interface Product {
  _id: string;
  /** Its number in the catalog, from 1: older lists name products by it. */
  itemIndex: number;
  /** What it is, and the title that sets it apart from others of its name. */
  name: string;
  title: string;
  largeCategoryId: number;
  mediumCategoryId: number;
  smallCategoryId: number;
  /** What the photographs show, in the words of pictures/drawPicture.ts. */
  picture: string;
  pictureCount: number;
  sellerId?: string;
  optionGroups: OptionGroup[];
  variants: Variant[];
  purchaseLimits: number;
  teamDealThreshold: number;
  ageLimited: boolean;
  soldOut: boolean;
  isBaroArrive: boolean;
  isTodayDeparture: boolean;
  isGreenLabel: boolean;
  isGrovioItem: boolean;
  /** Can be joined only through a link that a friend has sent. */
  isViralItem: boolean;
  /** What its page says of parcels to remote places, in won. With 0 it says nothing of them. */
  shippingFee: number;
  /**
   * Its numbers in the catalog of all shops, if others sell it as well. Prices can then be compared, and its
   * cards offer one combination instead of the whole product.
   */
  skuCatalogId?: string;
  skuCatalogGroupId?: string;
  /** How many pieces were ever ordered. */
  totalOrderQuantity: number;
  /** Reviews that are made up when somebody reads them. */
  reviewCount: number;
  /** Those of the buyers of this shop, the latest first. */
  writtenReviews: WrittenReview[];
  questionCount: number;
  /** The name of the one deal that it takes part in, null for none. Without this the deals choose their products. */
  deal?: string | null;
  description: 'text' | 'pictures' | 'long' | 'broken';
}
