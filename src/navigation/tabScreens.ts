import type { ComponentType } from 'react';

export type TabScreenName =
  'NonSignUpOnboardingScreen' | 'WebviewScreen' | 'BrandDealContentRouter' | 'LargeCategoryScreen';

/**
 * Screens of other features that a feature's own navigator shows as tabs. The table of screens stands above the features,
 * so the application hands it over at start-up.
 */
let screenOf: (name: TabScreenName) => ComponentType = () => () => null;

export const provideTabScreens = (screens: typeof screenOf) => {
  screenOf = screens;
};
export const tabScreenOf = (name: TabScreenName) => screenOf(name);
