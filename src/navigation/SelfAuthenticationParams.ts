export interface SelfAuthenticationParams {
  /** This function must close the screen after a successful verification. */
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
   * Whether the screen saves the verified identity and closes itself. For limited benefits, `verifyIdentity` may ignore
   * this value.
   */
  defaultSuccessHandler?: boolean;
}
