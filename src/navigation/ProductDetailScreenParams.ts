import type { OptionsInfo } from '../net/records/Order';

/** What the opener knew of the product. Older lists hand on their whole record. */
export interface PressedProduct {
  _id?: string;
  itemId?: string;
  itemTitle?: string;
  mainImageUris?: (string | undefined)[];
  teamPurchasePrice?: number;
  optionsInfo?: Partial<OptionsInfo>;

  // The page tells the backend of these.
  adInfo?: { isAdItem?: boolean | null } | null;
  recoMeta?: unknown;
  newRecoMeta?: unknown;
  skuCatalogId?: string | null;
  skuCatalogGroupId?: string | null;
  skuId?: string | null;
}

/**
 * With this every card, link, push message and hosted page opens the product page. All but `itemId` can be missing, and
 * a link may even forget that.
 */
export interface ProductDetailScreenParams {
  itemId?: string;
  /** The older name of the deal whose price the opener showed. */
  type?: string | null;

  // The variant that the opener showed.
  skuCatalogId?: string;
  skuCatalogGroupId?: string;
  skuId?: string;
  /** The ids of its options, joined by "_". */
  selectedOptionIds?: string;
  /** From such ids to the catalog number of the variant. */
  optionIdsSkuCatalogIdMap?: Record<string, string>;

  // Where the buyer came from. Rewards are credited from these texts, so they travel on unchanged.
  /** What opened the page. It decides on price, coupons, purchase bar and rewards: `navigation/entryPoint` says how. */
  enteringComponent?: string;
  /** The first one of the journey, however many products ago. It leads back to the farming game. */
  initialComponent?: string;
  /** The list in which the product stood, for statistics and for what its cards promise. */
  isFrom?: string;
  /** The row of the opener's list. */
  index?: number;
  query?: string;
  searchId?: string;
  itemInfo?: PressedProduct;
  /** The farming game's part of the journey. */
  payload?: unknown;
  cpmAdSetId?: string;
  cashbackItem?: boolean;
  /** Its price costs points. */
  isCheckInDealItem?: boolean;

  // From a share link.
  zumivoInvitorId?: string;
  /** The team to join. */
  teamDealId?: string;
  /** The buyer finds it nowhere in the application: a page that fails stays, and can be tried again. */
  isLinked?: boolean;

  /** The address of a picture for this visit. */
  itemDetailScreenImage?: string;
  /** The farming game's key; it writes the name in two ways. */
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

  // Only the shop site's own product page reads these.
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
