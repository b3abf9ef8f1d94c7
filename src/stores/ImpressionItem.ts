/** A product that came into view, as its list reports it. */
export interface SeenItem {
  /** Position in the list. */
  index: number;
  itemId: string;
  itemTitle: string;
  /** When the product came into view. */
  loggedAt: Date | string;
  /** Identifies the list, for example "Home_BestDealScreen". */
  isFrom: string;
  recoMeta?: object;
  newRecoMeta?: unknown;
  /** What the card showed: prices, badges, ratings. */
  uiMeta?: object;
}

export interface ImpressionItem extends SeenItem {
  previousIsFrom: string | null;
  screenName: string;
  journeyBlock: string | null;
  /** When the product went out of view. Missing while it is visible. */
  leftAt?: Date;
}
