import type { ComponentType } from 'react';

interface SignUpSheetProps {
  visible: boolean;
  setShowModal: (isShown: boolean) => void;
  type?: string;
}

export interface HomeSectionProps {
  /** Name of a section above the products. */
  name: string;
  /** The height that is reserved for the section. */
  height: number;
}

/**
 * Components of other features that the home renders. This folder can't import them, and their code loads later than
 * the home's. So `app/entry` injects them at start-up.
 */
export const injectedComponents = {} as {
  BrandDealContentRouter: ComponentType;
  HomeSection: ComponentType<HomeSectionProps>;
  LargeCategoryScreen: ComponentType;
  NonSignUpOnboardingScreen: ComponentType;
  SignUpNudgeBottomSheet: ComponentType<SignUpSheetProps>;
  WebviewScreen: ComponentType;
};
