/** Most parameters name the screens or services from which the user came. */
export interface SearchScreenParams {
  isFrom?: string;
  initialComponent?: string;
  enteringComponent?: string;
  grovioEnteringComponent?: string;
  checkInEnteringComponent?: string;
  shortsEnteringComponent?: string;
  pemziEnteringComponent?: string;
  /**
   * The mission of the farming game that a search completes. Missing in the first version of the game, which has only
   * one search mission.
   */
  referenceId?: string;
  isGrovioSearchMission?: boolean;
}
