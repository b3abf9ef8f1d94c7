/** A mission for which the page of a service sends the user shopping. The page sets these parameters. */
export interface BrowsingMission {
  /** Names the mission in logs, and is passed to every product that is opened from it. */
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
  /** Shows all products, without search and categories. */
  loadTreasureHuntItemsForRevenue?: boolean;
}
