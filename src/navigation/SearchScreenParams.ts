/** Most parameters name the screens or services from which the user came. */
export interface SearchScreenParams {
  isFrom?: string;
  initialComponent?: string;
  enteringComponent?: string;
  grovioEnteringComponent?: string;
  checkInEnteringComponent?: string;
  shortsEnteringComponent?: string;
  pemziEnteringComponent?: string;
  /** Id of the farming game's search mission. The first version of the game sends no id. */
  referenceId?: string;
  isGrovioSearchMission?: boolean;
}
