/** A product that became visible. */
export interface SeenItem {
  index: number;
  itemId: string;
  itemTitle: string;
  /** When the product became visible. */
  loggedAt: Date | string;
  /** The name of the list, for example "Home_BestDealScreen". */
  isFrom: string;
  recoMeta?: object;
  newRecoMeta?: unknown;
  /** What the card showed, such as prices, badges and ratings. */
  uiMeta?: object;
}

export interface ImpressionItem extends SeenItem {
  previousIsFrom: string | null;
  screenName: string;
  journeyBlock: string | null;
  /** `undefined` while the product is visible. */
  leftAt?: Date;
}
