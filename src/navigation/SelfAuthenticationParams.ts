export interface SelfAuthenticationParams {
  /** Called after a successful verification. This function has to close the screen. */
  onSuccess?: () => void;
  /** Called if the user gives up. Default: goes back. */
  onLeave?: () => void;
  /** Whether only one account of each person can get the benefit. */
  isLimitedBenefit?: boolean;
  /** Why the identity is checked: "grovio" means the harvest in the farming game. */
  benefitType?: string;
  /** Whether the crop was planted before harvests were limited to one account per person. */
  isNotAbusing?: boolean;
  /** Makes the screen save the verified identity. */
  defaultSuccessHandler?: boolean;
}
