import type { ComponentType } from 'react';

interface SignUpSheetProps {
  visible: boolean;
  setShowModal: (isShown: boolean) => void;
  type?: string;
}

/**
 * What the home draws of other features whose code comes later than its own. The application stands above all features and
 * puts the components in at start-up.
 */
export const lentComponents = {} as {
  BrandDealContentRouter: ComponentType;
  LargeCategoryScreen: ComponentType;
  NonSignUpOnboardingScreen: ComponentType;
  SignUpNudgeBottomSheet: ComponentType<SignUpSheetProps>;
  WebviewScreen: ComponentType;
};
