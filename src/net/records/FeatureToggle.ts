/** Find a toggle by `testName`, `key`, `toggleName` or a field such as `kakaoPayDiscount`, not by position. */
export interface FeatureToggle {
  testName?: string;
  /** The upper bound of each test group in percent. For example, `[20, 100]` means groups of 20 % and 80 %. */
  abRatio?: number[];
  /** Name of the field that holds the toggle's value. */
  key?: string;
  /** Whether the toggle adds a quick link to the home screen. */
  isPMFToggle?: boolean;
  toggleName?: string;
  isActive?: boolean;
  priority?: number;
  [switchName: string]: unknown;
}
