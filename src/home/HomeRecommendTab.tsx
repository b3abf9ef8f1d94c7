import { useFocusEffect } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useCallback, useEffect, useLayoutEffect, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { CatalogProductListHandle } from '../catalog/CatalogProductList';
import type { SectionRow } from '../catalog/catalogRows';
import { CategoryFeed } from '../categories/CategoryFeed';
import { ScreenBrowsingRewardProvider } from '../missions/ScreenBrowsingRewardProvider';
import { useBrowsingRewardStore } from '../missions/useBrowsingRewardStore';
import { tabScrollRefs } from '../navigation/tabScrollRefs';
import { useRouteParams } from '../navigation/useRouteParams';
import { closeApp } from '../platform/backKey';
import { AutoPopupStore } from '../stores/AutoPopupStore';
import { ItemStore } from '../stores/ItemStore';
import { UserStore } from '../stores/UserStore';
import { ColorPalette } from '../ui/ColorPalette';
import { useAndroidBack } from '../ui/hooks/useAndroidBack';
import { HomeBrowsingRewardBanner } from './HomeBrowsingRewardBanner';
import { HomeBrowsingRewardInitialBanner } from './HomeBrowsingRewardInitialBanner';
import { type HomeSectionName, homeSectionHeights } from './homeSections';
import { preloadedHomeFeed } from './preloadHomeFeed';
import { SizedHomeSection } from './SizedHomeSection';

const setScrollRef = (list: CatalogProductListHandle | null) => {
  tabScrollRefs.main = list;
};
const sectionNames = Object.keys(homeSectionHeights) as HomeSectionName[];
const startBrowsing = () => ItemStore.setJourneyBlock('homeBrowsing');

/** The main tab of the home screen: quick links and banners above an endless feed of recommended products. */
export const HomeRecommendTab = observer(function HomeRecommendTab() {
  const { categoryName } = useRouteParams('추천');
  const isRewarded = useBrowsingRewardStore().enabled;
  const [rewardBannerSticky, setRewardBannerSticky] = useState(false);

  const [firstQueryKey] = useState(preloadedHomeFeed.queryKey);
  useEffect(() => {
    // After a sign-in, the home screen remounts. It must then load a new feed instead of the preloaded one.
    preloadedHomeFeed.queryKey = undefined;
  }, []);

  useAndroidBack(closeApp);
  useFocusEffect(
    useCallback(() => {
      AutoPopupStore.resetInteraction();
      UserStore.loadQuickLinkNotificationInfo();
    }, []),
  );

  const headerSections = useMemo<SectionRow[]>(
    () => [
      ...sectionNames.map(
        (name): SectionRow => ({
          type: 'SECTION',
          key: name,
          render: () => (
            <View style={isRewarded && name === 'quickLinkTab' && styles.aboveReward}>
              <SizedHomeSection name={name} />
            </View>
          ),
        }),
      ),
      ...(isRewarded ? rewardSections(setRewardBannerSticky) : []),
    ],
    [isRewarded],
  );
  const extraData = useMemo(() => ({ rewardBannerSticky }), [rewardBannerSticky]);

  return (
    <View style={styles.tab}>
      <ScreenBrowsingRewardProvider
        render={({ onScroll }) => (
          <CategoryFeed
            categoryName={categoryName}
            enteringComponent={isRewarded ? `${categoryName}_browsingMission` : categoryName}
            extraData={extraData}
            firstQueryKey={firstQueryKey}
            headerSections={headerSections}
            onPressProductItem={startBrowsing}
            onScroll={onScroll}
            paddingTop={12}
            ref={setScrollRef}
            stickyHeaderIndices={isRewarded ? [headerSections.length - 2] : undefined}
          />
        )}
      />
    </View>
  );
});

/** The countdown of the browsing reward. Sticks to the top while the user scrolls. */
const rewardSections = (setIsSticky: (isSticky: boolean) => void): SectionRow[] => [
  {
    type: 'SECTION',
    key: 'browsing-reward-sticky-banner',
    render: ({ target }) => target === 'StickyHeader' && <StickyReward setIsSticky={setIsSticky} />,
  },
  {
    type: 'SECTION',
    key: 'browsing-reward-initial-banner',
    render: ({ extraData }) => {
      const { rewardBannerSticky } = extraData as { rewardBannerSticky: boolean };
      return (
        <HomeBrowsingRewardInitialBanner
          key={String(rewardBannerSticky)}
          renderWrapper={(banner) => (
            <View style={[styles.initialReward, rewardBannerSticky && styles.hidden]}>
              {banner}
            </View>
          )}
        />
      );
    },
  },
];

function StickyReward({ setIsSticky }: { setIsSticky: (isSticky: boolean) => void }) {
  useLayoutEffect(() => {
    setIsSticky(true);
    return () => setIsSticky(false);
  }, [setIsSticky]);
  return (
    <HomeBrowsingRewardBanner
      renderWrapper={(banner) => <View style={styles.stickyReward}>{banner}</View>}
    />
  );
}

const styles = StyleSheet.create({
  tab: { flex: 1, backgroundColor: ColorPalette.ground },
  aboveReward: { marginBottom: -14 },
  initialReward: {
    pointerEvents: 'none',
    paddingTop: 14,
    paddingBottom: 16,
    paddingHorizontal: 16,
  },
  hidden: { opacity: 0 },
  stickyReward: {
    pointerEvents: 'none',
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    paddingVertical: 14,
  },
});
