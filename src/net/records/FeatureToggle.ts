/**
 * A feature toggle from the backend. Find it by its own field (such as `kakaoPayDiscount`), by `testName`, by `key`, or
 * by `toggleName` for recommendations. Its position in the list can change.
 */
export interface FeatureToggle {
  testName?: string;
  /** Cumulative upper bounds of the test groups, in percent. */
  abRatio?: number[];
  /** The name of the field with the toggle's value. */
  key?: string;
  /** Whether the toggle is for recommendations. The home tab shows a quick link to these. */
  isPMFToggle?: boolean;
  toggleName?: string;
  isActive?: boolean;
  priority?: number;
  [switchName: string]: unknown;
}
