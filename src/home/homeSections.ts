import type { ComponentType } from 'react';

/** What stands above the products of the home, from the top. A section without a component is still to come. */
export const homeSections: { key: string; Section?: ComponentType }[] = [
  { key: 'nonSignUpUserBanner' },
  { key: 'mainBannerAd' },
  { key: 'preShippingBanner' },
  { key: 'quickLinkTab' },
  { key: 'cheaperAlternativeCard' },
];
