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
  /** Whether this is a toggle for recommendations, which the home tab shows as a quick link. */
  isPMFToggle?: boolean;
  toggleName?: string;
  isActive?: boolean;
  priority?: number;
  [switchName: string]: unknown;
}
