/** Mostly labels of the journey that led to the search. */
export interface SearchScreenParams {
  isFrom?: string;
  initialComponent?: string;
  enteringComponent?: string;
  grovioEnteringComponent?: string;
  checkInEnteringComponent?: string;
  shortsEnteringComponent?: string;
  pemziEnteringComponent?: string;
  /** The farming game's mission that each search completes. The older game has only one mission, without an id. */
  referenceId?: string;
  isGrovioSearchMission?: boolean;
}
