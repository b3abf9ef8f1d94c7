import type { WrittenReview } from './Review';

export interface Option {
  _id: string;
  name: string;
}

export interface OptionGroup {
  name: string;
  options: Option[];
}

export interface Variant {
  _id: string;
  name: string;
  teamPurchasePrice: number;
  individualPurchasePrice: number;
  stock: number;
  soldOut: boolean;
  selectedOptions: { id: string; name: string }[];
}

export interface Product {
  _id: string;
  /** The product's number in the catalog, from 1. */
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
  /** Its teams can only be joined through a shared link. */
  isViralItem: boolean;
  /** In won. */
  shippingFee: number;
  /** Only set if other shops sell the product, too. */
  skuCatalogId?: string;
  skuCatalogGroupId?: string;
  totalOrderQuantity: number;
  /** Number of seeded reviews, without those that users write. */
  reviewCount: number;
  /** The newest review comes first. */
  writtenReviews: WrittenReview[];
  questionCount: number;
  /** The deal's name, or `null` for no deal. If `undefined`, dealDefinitions.ts assigns the deal. */
  deal?: string | null;
  description: 'text' | 'pictures' | 'long' | 'broken';
}
