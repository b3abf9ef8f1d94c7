import type { ComponentType } from 'react';

interface SignUpSheetProps {
  visible: boolean;
  setShowModal: (isShown: boolean) => void;
  type?: string;
}

export interface HomeSectionProps {
  name: string;
  height: number;
}

/**
 * Components that the home screen and the categories can't import, because they load later or belong to other features.
 * `app/entry` sets these components at start-up.
 */
export const injectedComponents = {} as {
  BrandDealContentRouter: ComponentType;
  HomeSection: ComponentType<HomeSectionProps>;
  LargeCategoryScreen: ComponentType;
  NonSignUpOnboardingScreen: ComponentType;
  SignUpNudgeBottomSheet: ComponentType<SignUpSheetProps>;
  WebviewScreen: ComponentType;
};
