export interface SelfAuthenticationParams {
  /** Called after the verification. It has to close the screen. */
  onSuccess?: () => void;
  /** Called if the user gives up. Default: goes back. */
  onLeave?: () => void;
  /** Whether each person gets the benefit for one account only. */
  isLimitedBenefit?: boolean;
  /** "grovio" for the harvest of the farming game. */
  benefitType?: string;
  /** Whether the crop was planted before harvests required a verified identity. */
  isNotAbusing?: boolean;
  /** Whether the backend stores the verified identity even if `isLimitedBenefit` isn't set. */
  defaultSuccessHandler?: boolean;
}
