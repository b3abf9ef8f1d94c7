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
   * The farming game's mission that a search completes. The first version of the game has only one such mission,
   * without an id.
   */
  referenceId?: string;
  isGrovioSearchMission?: boolean;
}
