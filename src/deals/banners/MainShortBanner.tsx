/*
 * Shows a carousel of short banners on the home screen and decides where a press leads. The query
 * runs only while the `mainShortBanner` toggle is on and is keyed by user id, so a change of user
 * reads another cache entry. `loadBanners` drops banners that have no destination, and the rest
 * become slides. A press goes through `open`, which hands event pages to the webview helper and
 * leaves other targets to `openBanner`.
 */
import { useQuery } from '@tanstack/react-query';
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import type { RouteName } from '../../navigation/routes';
import { type AppNavigation, useAppNavigation } from '../../navigation/useAppNavigation';
import { BackendApis } from '../../net/BackendApis';
import type { ShortBanner } from '../../net/endpoints/banners';
import { unwrapRecords } from '../../net/unwrap';
import { hasToggle } from '../../stores/experiments/hasToggle';
import { UserStore } from '../../stores/UserStore';
import { useZumivoWindowDimensions } from '../../ui/hooks/useZumivoWindowDimensions';
import { useRefetchCacheWhenStale } from '../../ui/loading/useRefetchCacheWhenStale';
import { resize } from '../../ui/pictures/resize';
import { SectionSkeleton } from '../../ui/screens/SectionSkeleton';
import { openEventPageOrAlert } from '../../webview/openEventPageOrAlert';
import { BannerCarousel } from './BannerCarousel';
import { openBanner } from './openBanner';

interface ShortBannerItem extends ShortBanner {
  banner?: string;
  shareType?: string;
  themeDealCategory?: string;
  webScreen?: string;
  needWebUrl?: boolean;
}

const location = 'mainShortBanner';
const ratio = 5;

const openEvent = (navigation: AppNavigation, screen: string, eventPageName = '') =>
  openEventPageOrAlert(navigation, { screen: screen as RouteName, eventPageName });

/**
 * The order of checks matters. An item id rules out the three event page branches, and
 * `CertainItemScreen` goes to `openBanner` even with `needWebUrl`, because only that path passes
 * `screenName` along. Each event branch takes its page name from a different banner field.
 */
function open(navigation: AppNavigation, banner: ShortBannerItem) {
  const { itemId, screen } = banner;
  if (!itemId && screen === 'WebEventPage') {
    BackendApis.recordEventLog(location, `WebEventPage_${banner.shareType}`);
    return openEvent(navigation, screen, banner.shareType);
  }
  if (!itemId && screen === 'WebScreen')
    return openEvent(navigation, screen, banner.themeDealCategory);
  if (!itemId && screen && screen !== 'CertainItemScreen' && banner.needWebUrl)
    return openEvent(navigation, screen, banner.webScreen);
  openBanner(navigation, banner, {
    location,
    isFrom: 'Home_ShortBanner',
    prefix: 'mainShortBanner_',
  });
}

const loadBanners = async () => {
  const banners: ShortBannerItem[] = await unwrapRecords(BackendApis.getShortMainBanners());
  // `openBanner` has no branch for a banner with neither field, so such a slide would not react to
  // a press.
  return banners.filter(({ screen, itemId }) => screen || itemId);
};

export const MainShortBanner = observer(function MainShortBanner() {
  const navigation = useAppNavigation();
  const { width } = useZumivoWindowDimensions();
  const isOn = hasToggle('mainShortBanner');
  const queryKey = ['shortMainBanners', UserStore.userId];
  useRefetchCacheWhenStale(queryKey);
  const { data: banners, isError } = useQuery({
    queryKey,
    queryFn: loadBanners,
    enabled: isOn,
    // Prevents a refetch when the home screen remounts this section.
    staleTime: Number.POSITIVE_INFINITY,
  });
  if (!isOn || isError || banners?.length === 0) return null;
  // Reserves room from the same ratio as the slides: a width of 392 gives (392 - 32) / 5 + 16 =
  // 88.
  if (!banners) return <SectionSkeleton height={(width - 32) / ratio + 16} />;
  return (
    <View>
      <BannerCarousel
        nameOf={({ title }) => String(title ?? '이벤트 배너')}
        onPress={(banner) => open(navigation, banner)}
        pictureOf={({ banner }, size) =>
          resize(banner, Math.round(size.width * 2), Math.round(size.height * 2))
        }
        radius={9}
        ratio={ratio}
        slides={banners}
      />
    </View>
  );
});
