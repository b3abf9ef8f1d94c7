export interface SelfAuthenticationParams {
  /** Called after the verification. It has to close the screen. */
  onSuccess?: () => void;
  /** Called if the user gives up. Default: goes back. */
  onLeave?: () => void;
  /** Each person gets the benefit for one account only. */
  isLimitedBenefit?: boolean;
  /** "grovio" for the harvest of the farming game. */
  benefitType?: string;
  /** The crop was planted before harvests required a verified identity. */
  isNotAbusing?: boolean;
  /** The backend stores the verified identity, even if there is no limited benefit. */
  defaultSuccessHandler?: boolean;
}
