/** Most of them tell on which journey the buyer searches. */
export interface SearchScreenParams {
  isFrom?: string;
  initialComponent?: string;
  enteringComponent?: string;
  grovioEnteringComponent?: string;
  checkInEnteringComponent?: string;
  shortsEnteringComponent?: string;
  pemziEnteringComponent?: string;
  /** The farming game's mission that each search completes; the older game has but one. */
  referenceId?: string;
  isGrovioSearchMission?: boolean;
}
