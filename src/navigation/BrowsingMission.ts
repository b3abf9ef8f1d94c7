/** Parameters of a product list that users browse for a mission of a mini-service. */
export interface BrowsingMission {
  /** Name of the mission, for logs and rewards. */
  enteringComponent?: string;
  /** End time of the mission. Determines the initial seconds of the countdown. */
  timeStamp?: string | number;
  isTimerOn?: boolean;
  /** Shown to the right of the remaining seconds. */
  timerText?: string;
  /** Text if there is no countdown. */
  rewardText?: string;
  /** URL of a wide banner. */
  source?: string;
  text?: string;
  /** Hides the search bar and the categories. */
  loadTreasureHuntItemsForRevenue?: boolean;
}
