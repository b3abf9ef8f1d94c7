import type { OptionsInfo } from '../net/records/Order';

/** The product data that the previous screen had. Older lists pass their whole record. */
export interface PressedProduct {
  _id?: string;
  itemId?: string;
  itemTitle?: string;
  mainImageUris?: (string | undefined)[];
  teamPurchasePrice?: number;
  optionsInfo?: Partial<OptionsInfo>;

  // Sent to the backend by the product page.
  adInfo?: { isAdItem?: boolean | null } | null;
  recoMeta?: unknown;
  newRecoMeta?: unknown;
  skuCatalogId?: string | null;
  skuCatalogGroupId?: string | null;
  skuId?: string | null;
}

/**
 * Parameters with which cards, links, push messages and hosted pages open the product page. All but `itemId` are
 * optional, and a link may lack even that.
 */
export interface ProductDetailScreenParams {
  itemId?: string;
  /** The deal whose price the previous screen showed. */
  type?: string | null;

  // The variant that the previous screen showed.
  skuCatalogId?: string;
  skuCatalogGroupId?: string;
  skuId?: string;
  /** The option ids of the variant, joined by "_". */
  selectedOptionIds?: string;
  /** The `skuCatalogId` of the shown variant, by its joined option ids. */
  optionIdsSkuCatalogIdMap?: Record<string, string>;

  // Where the user came from. Rewards are credited by these texts, so pass them on unchanged.
  /**
   * Label of what opened the page. It decides on price, coupons, purchase bar and rewards: see `navigation/entryPoint`.
   */
  enteringComponent?: string;
  /** The first label of the journey, however many products ago. It leads back to the farming game. */
  initialComponent?: string;
  /** The list that showed the product, for statistics and for the rewards that its cards promise. */
  isFrom?: string;
  /** Row of the product in that list. */
  index?: number;
  query?: string;
  searchId?: string;
  itemInfo?: PressedProduct;
  /** Data of the farming game about the journey. */
  payload?: unknown;
  cpmAdSetId?: string;
  cashbackItem?: boolean;
  /** Part of the price is paid with points. */
  isCheckInDealItem?: boolean;

  // Set by a share link.
  zumivoInvitorId?: string;
  /** The team to join. */
  teamDealId?: string;
  /**
   * Opened by a link. The user can't find the product in the app, so a page that fails to load stays open for a retry.
   */
  isLinked?: boolean;

  /** URL of a picture that is shown on this visit only. */
  itemDetailScreenImage?: string;
  /** A key of the farming game, which spells the name in two ways. */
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

  // Only the web version of the product page reads these.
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
