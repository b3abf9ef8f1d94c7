import type { ComponentType } from 'react';

interface SignUpSheetProps {
  visible: boolean;
  setShowModal: (isShown: boolean) => void;
  type?: string;
}

export interface HomeSectionProps {
  /** One of those above the products. */
  name: string;
  /** The room that is kept for it. */
  height: number;
}

/**
 * What the home draws of other features whose code comes later than its own. The application stands above all features
 * and puts the components in at start-up.
 */
export const injectedComponents = {} as {
  BrandDealContentRouter: ComponentType;
  HomeSection: ComponentType<HomeSectionProps>;
  LargeCategoryScreen: ComponentType;
  NonSignUpOnboardingScreen: ComponentType;
  SignUpNudgeBottomSheet: ComponentType<SignUpSheetProps>;
  WebviewScreen: ComponentType;
};
