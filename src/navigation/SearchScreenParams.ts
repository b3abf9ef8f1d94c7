/** Most parameters name the screens or services from which the user came. */
export interface SearchScreenParams {
  isFrom?: string;
  initialComponent?: string;
  enteringComponent?: string;
  grovioEnteringComponent?: string;
  checkInEnteringComponent?: string;
  shortsEnteringComponent?: string;
  pemziEnteringComponent?: string;
  /** Id of the farming game's search mission. Missing if the old version of the game started the mission. */
  referenceId?: string;
  isGrovioSearchMission?: boolean;
}
