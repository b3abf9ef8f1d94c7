export interface SelfAuthenticationParams {
  /** Where the user goes once they are verified. It has to close the screen. */
  onSuccess?: () => void;
  /** Where the user goes who gives up, if not back. */
  onLeave?: () => void;
  /** One account a person gets the benefit. */
  isLimitedBenefit?: boolean;
  /** "grovio" for the harvest of the farming game. */
  benefitType?: string;
  /** The crop was planted before the harvest was limited. */
  isNotAbusing?: boolean;
  /** The backend keeps who the user is, without any benefit. */
  defaultSuccessHandler?: boolean;
}
