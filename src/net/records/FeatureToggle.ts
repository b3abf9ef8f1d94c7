/**
 * One server switch. A reader finds its record by the switch's own field (such as `kakaoPayDiscount`), by `testName`,
 * by `key` or, for a recommendation gate, by `toggleName`; never by position.
 */
export interface FeatureToggle {
  testName?: string;
  /** Cumulative bounds, in percent, of the groups of `testName`. */
  abRatio?: number[];
  /** Names the field that holds this record's value. */
  key?: string;
  /** Marks a recommendation gate, which the home tab shows as a quick link. */
  isPMFToggle?: boolean;
  toggleName?: string;
  isActive?: boolean;
  priority?: number;
  [switchName: string]: unknown;
}
