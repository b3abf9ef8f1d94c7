export interface SelfAuthenticationParams {
  /** Called after a successful verification (exception: `defaultSuccessHandler`). Has to close the screen. */
  onSuccess?: () => void;
  /** Called if the user gives up. Default: goes back. */
  onLeave?: () => void;
  /** Whether only one account of each person can get the benefit. */
  isLimitedBenefit?: boolean;
  /** Why the identity is checked: "grovio" means the harvest in the farming game. */
  benefitType?: string;
  /** Whether the crop was planted before the identity check was introduced. */
  isNotAbusing?: boolean;
  /**
   * Whether to store the verified identity in the backend and close the screen. Ignored while the limit of
   * `isLimitedBenefit` is on.
   */
  defaultSuccessHandler?: boolean;
}
