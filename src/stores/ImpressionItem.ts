/** What a product list tells of a product that the user saw. */
export interface SeenItem {
  /** The product's place in its list. */
  index: number;
  itemId: string;
  itemTitle: string;
  /** When the product came into view. */
  loggedAt: Date | string;
  /** The list's label. */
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
  /** When the product went out of view; absent while it is in view. */
  leftAt?: Date;
}
