/** Parameters that a service's page sets when it sends the user shopping for a mission. */
export interface BrowsingMission {
  /** Name of the mission, for logs and rewards. Passed on to the product pages that the user opens. */
  enteringComponent?: string;
  /** When the countdown ends. */
  timeStamp?: string | number;
  isTimerOn?: boolean;
  /** Text after the remaining seconds. */
  timerText?: string;
  /** Text if there is no countdown. */
  rewardText?: string;
  /** URL of a wide banner. */
  source?: string;
  text?: string;
  /** Whether to show all products, without search and categories. */
  loadTreasureHuntItemsForRevenue?: boolean;
}
