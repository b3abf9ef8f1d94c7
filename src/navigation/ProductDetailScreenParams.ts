import type { OptionsInfo } from '../net/records/Order';

/** Product data from the previous screen. Some lists pass their whole record. */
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
 * Parameters with which cards, links, push messages and hosted pages open the product page. All are optional, because a
 * link may lack even `itemId`.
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
  /** Maps `selectedOptionIds` to `skuCatalogId`, for the shown variant. */
  optionIdsSkuCatalogIdMap?: Record<string, string>;

  // Where the user came from. Rewards depend on these texts, so pass them on unchanged.
  /**
   * Name of the list, banner or link that opened the page. Price, coupons, purchase bar and rewards depend on this name
   * (see `entryPoint.ts`).
   */
  enteringComponent?: string;
  /**
   * The first `enteringComponent` on the user's way to this product, passed on from page to page. If this name belongs
   * to the farming game, the user returns to the game after a purchase.
   */
  initialComponent?: string;
  /** The list that showed the product. Used for statistics and rewards. */
  isFrom?: string;
  /** Row of the product in the list. */
  index?: number;
  query?: string;
  searchId?: string;
  itemInfo?: PressedProduct;
  /** Data of the mission that sent the user to the product. */
  payload?: unknown;
  cpmAdSetId?: string;
  cashbackItem?: boolean;
  /** Whether the user can pay a part of the team price with points. */
  isCheckInDealItem?: boolean;

  // Set by a share link.
  zumivoInvitorId?: string;
  /** The team to join. */
  teamDealId?: string;
  /** Whether a link opened the page. Such a page stays open after a failure, so that the user can retry. */
  isLinked?: boolean;

  /** URL of an image that is shown on this visit only. */
  itemDetailScreenImage?: string;
  /** A key from the farming game. Both spellings occur. */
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

  // Read mainly by the web version of the product page.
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
