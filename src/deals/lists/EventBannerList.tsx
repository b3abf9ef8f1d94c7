/*
 * Shows the event banners from `UserStore` as a scrollable column in which a tap opens the
 * banner's target. Focusing the screen loads the banners if the store has none. The displayed list
 * is a filtered snapshot that is taken again when the loading state changes, and a state view
 * replaces it when nothing is left to show.
 */
import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import { UserStore } from '../../stores/UserStore';
import { GoShoppingButton } from '../../ui/buttons/GoShoppingButton';
import { Touchable } from '../../ui/buttons/Touchable';
import { ColorPalette } from '../../ui/ColorPalette';
import { useZumivoWindowDimensions } from '../../ui/hooks/useZumivoWindowDimensions';
import { ListStateView } from '../../ui/lists/ListStateView';
import { useLoadOnFocus } from '../../ui/loading/useLoadOnFocus';
import { SizedPicture } from '../../ui/pictures/SizedPicture';
import { BasicHeader } from '../../ui/screens/BasicHeader';
import { ScreenScrollView } from '../../ui/screens/ScreenScrollView';
import { type BannerTarget, openBanner } from '../banners/openBanner';

/**
 * The store's list is cast to this type without a check, so the optional fields must be treated as
 * possibly missing. A banner without a title gets a general accessibility label.
 */
interface EventBanner extends BannerTarget {
  _id: string;
  banner?: string;
  title?: string;
}

const ratio = 80 / 51;

/**
 * Resolves to true without a request if the store already has banners, so returning to the screen
 * doesn't load them again.
 */
const ensureBannersLoaded = async () =>
  UserStore.imageRBSheets.length > 0 || UserStore.loadImageBannersAll();

/** The banners of `GreetingBannerSheet` as a list. */
export function EventBannerList() {
  const navigation = useAppNavigation();
  const { width } = useZumivoWindowDimensions();
  // Loads the banners if they are missing, for example after a deep link.
  const { state, load } = useLoadOnFocus(ensureBannersLoaded);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the displayed banners stay when the store's list changes
  const banners = useMemo(
    () =>
      (UserStore.imageRBSheets as unknown as EventBanner[]).filter(
        ({ screen, itemId }) => screen || itemId,
      ),
    [state],
  );
  // The height follows from the width through `ratio`: in a window 400 wide, a banner is 380 by
  // 242.25.
  const size = { width: width * 0.95, height: (width * 0.95) / ratio };
  // An empty column has three causes, which `ListStateView` tells apart by `state`: the load
  // failed and can be retried, it is still running, or there are no banners with a `screen` or an
  // `itemId`. Banners without either are filtered out, because a tap on them would have no target.
  return (
    <View style={styles.screen}>
      <BasicHeader border title="이벤트 전체보기" />
      <ScreenScrollView contentContainerStyle={styles.column}>
        {banners.map((banner) => (
          <Touchable
            accessibilityLabel={banner.title ?? '이벤트'}
            key={banner._id}
            onPress={() =>
              openBanner(navigation, banner, {
                location: 'mainRBSheetEventScreen',
                isFrom: 'MainRawBottomSheetEventScreen',
                enteringComponent: 'Home_Banner',
              })
            }
          >
            <SizedPicture {...size} style={styles.banner} uri={banner.banner} />
          </Touchable>
        ))}
        {!banners.length && (
          <ListStateView
            count={0}
            emptyText="지금은 진행 중인 이벤트가 없어요."
            hasFailed={state === 'failed'}
            isLoading={state === 'awaited'}
            onRetry={load}
            emptyAction={<GoShoppingButton />}
          />
        )}
      </ScreenScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.white },
  column: { alignItems: 'center', gap: 12, paddingTop: 12, paddingBottom: 40 },
  banner: { borderRadius: 12 },
});
