/** Find a toggle by `testName`, `key`, `toggleName` or a field such as `kakaoPayDiscount`, not by position. */
export interface FeatureToggle {
  testName?: string;
  /** Cumulative upper bounds of the test groups, in percent. */
  abRatio?: number[];
  /** The name of the field with the toggle's value. */
  key?: string;
  /** Recommendation toggles also create a quick link on the home. */
  isPMFToggle?: boolean;
  toggleName?: string;
  isActive?: boolean;
  priority?: number;
  [switchName: string]: unknown;
}
