/*
 * Finds the component for a section name and renders it in a boundary, with a skeleton of the
 * given height as the placeholder. The components get no props from here, so each one obtains its
 * own data.
 */
import type { ComponentType } from 'react';
import type { HomeSectionProps } from '../../navigation/injectedComponents';
import { useIsMainBannerDealV3 } from '../../stores/experiments/useVariloGateway';
import { SectionBoundary } from '../../ui/screens/SectionBoundary';
import { SectionSkeleton } from '../../ui/screens/SectionSkeleton';
import type { HomeSectionName } from '../homeSections';
import { QuickLinkTab } from '../quickLinks/QuickLinkTab';
import { CheaperAlternative } from './CheaperAlternative';
import { MainBannerAd } from './MainBannerAd';
import { MainBannerAdV2 } from './MainBannerAdV2';
import { NonSignUpUserBanner } from './NonSignUpUserBanner';
import { PreShippingBanner } from './PreShippingBanner';

/**
 * The flag selects a whole component, so the hooks of each loader keep their order. When it
 * changes, one is unmounted and the other mounted.
 */
const MainBannerRouter = () => (useIsMainBannerDealV3() ? <MainBannerAdV2 /> : <MainBannerAd />);

/**
 * The `Record` type requires a component for each `HomeSectionName`.
 */
const sections: Record<HomeSectionName, ComponentType> = {
  nonSignUpUserBanner: NonSignUpUserBanner,
  mainBannerAd: MainBannerRouter,
  preShippingBanner: PreShippingBanner,
  quickLinkTab: QuickLinkTab,
  cheaperAlternativeCard: CheaperAlternative,
};

/** Each section loads and fails independently. */
export function HomeSection({ name, height }: HomeSectionProps) {
  // `name` must be a key of `sections`, as the cast checks nothing at run time.
  const Section = sections[name as HomeSectionName];
  return (
    <SectionBoundary placeholder={<SectionSkeleton height={height} />}>
      <Section />
    </SectionBoundary>
  );
}
