import type { WrittenReview } from './Review';

export interface Option {
  _id: string;
  name: string;
}

export interface OptionGroup {
  name: string;
  options: Option[];
}

/** One combination of options, with its ordinary prices. */
export interface Variant {
  _id: string;
  name: string;
  teamPurchasePrice: number;
  individualPurchasePrice: number;
  stock: number;
  soldOut: boolean;
  selectedOptions: { id: string; name: string }[];
}

/** Stored data of a product. Deals, wishes and so on are looked up separately. */
export interface Product {
  _id: string;
  /** The product's number in the catalog, from 1. Some lists identify products by this number. */
  itemIndex: number;
  /** `name` is the kind of product. `title` distinguishes products of the same name. */
  name: string;
  title: string;
  largeCategoryId: number;
  mediumCategoryId: number;
  smallCategoryId: number;
  /** The drawing on the product's photos, in the format of `drawPicture`. */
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
  /** Only available through a friend's link. */
  isViralItem: boolean;
  /** The shipping fee to remote places in won, as the product page shows it. 0 if the page shows no fee. */
  shippingFee: number;
  /**
   * Ids in the price comparison, for products that other shops sell too. The cards of these products show a single
   * variant.
   */
  skuCatalogId?: string;
  skuCatalogGroupId?: string;
  /** Pieces ordered so far. */
  totalOrderQuantity: number;
  /** Number of seeded reviews, which are generated on demand. */
  reviewCount: number;
  /** Reviews that users wrote in this backend, the last added one first. */
  writtenReviews: WrittenReview[];
  questionCount: number;
  /**
   * The name of the product's deal, or `null` for no deal. If it is `undefined`, the conditions of the deals decide.
   */
  deal?: string | null;
  description: 'text' | 'pictures' | 'long' | 'broken';
}
