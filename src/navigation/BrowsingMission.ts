/** What the page of a service says of a mission for which it sends the user shopping. */
export interface BrowsingMission {
  /** Names the mission in the logs, and for every product that is opened from it. */
  enteringComponent?: string;
  /** When the user has looked long enough. */
  timeStamp?: string | number;
  isTimerOn?: boolean;
  /** What stands behind the seconds. */
  timerText?: string;
  /** What stands there without a countdown. */
  rewardText?: string;
  /** The address of a wide picture. */
  source?: string;
  /** The title. */
  text?: string;
  /** All products, without search and categories. */
  loadTreasureHuntItemsForRevenue?: boolean;
}
