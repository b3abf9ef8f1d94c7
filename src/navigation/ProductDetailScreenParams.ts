import type { OptionsInfo } from '../net/records/Order';

/** Product data from the previous screen. */
export interface PressedProduct {
  _id?: string;
  itemId?: string;
  itemTitle?: string;
  mainImageUris?: (string | undefined)[];
  teamPurchasePrice?: number;
  optionsInfo?: Partial<OptionsInfo>;

  // The product page sends these fields to the backend.
  adInfo?: { isAdItem?: boolean | null } | null;
  recoMeta?: unknown;
  newRecoMeta?: unknown;
  skuCatalogId?: string | null;
  skuCatalogGroupId?: string | null;
  skuId?: string | null;
}

/** All parameters are optional, because a link may lack even `itemId`. */
export interface ProductDetailScreenParams {
  itemId?: string;
  /** Type of the deal whose price the previous screen showed. */
  type?: string | null;

  // The variant that the previous screen showed.
  skuCatalogId?: string;
  skuCatalogGroupId?: string;
  skuId?: string;
  /** The option ids of the variant, joined by "_". */
  selectedOptionIds?: string;
  /** Maps the variant's `selectedOptionIds` to its `skuCatalogId`. */
  optionIdsSkuCatalogIdMap?: Record<string, string>;

  // The user's rewards depend on the next two parameters.
  /** Name of the list, banner or link that opened the page (see `entryPoint.ts`). */
  enteringComponent?: string;
  /** Name of the first list, banner or link that the user tapped on the way to this product. */
  initialComponent?: string;
  /** The list that showed the product. */
  isFrom?: string;
  index?: number;
  query?: string;
  searchId?: string;
  itemInfo?: PressedProduct;
  /** Data of the mission or the seller's page that led to the product. */
  payload?: unknown;
  cpmAdSetId?: string;
  cashbackItem?: boolean;
  /** Whether the user can pay partly with points. */
  isCheckInDealItem?: boolean;

  // These parameters usually come from a share link.
  zumivoInvitorId?: string;
  /** The team to join. */
  teamDealId?: string;
  /** Whether `openProduct` has opened the page for a link. After an error, such a page offers a retry instead of closing. */
  isLinked?: boolean;

  /** URL of a banner from the farming game. */
  itemDetailScreenImage?: string;
  /** A key from the farming game, sent as `grovioKey` or `groviokey`. */
  grovioKey?: string;
  groviokey?: string;

  // The banner of a browsing mission.
  isTimerOn?: boolean;
  timerText?: string;
  isBannerOnly?: boolean;
  data?: { imageSource?: string };
  imageSource?: string;
  eggId?: string;
  reward?: number;

  invitorId?: string;
  isLinkFromApp?: boolean;
  nonDealTeamPurchasePrice?: number;
  dailyCheckInRewardPrice?: number;
  dealProductId?: string;
  dealEndDate?: string;
  isTenMinDealOpen?: boolean;
  itemWinnerId?: string;
  sellerStoreId?: string;
  grovioRewardType?: string;
  grovioRewardAmount?: number;
}
