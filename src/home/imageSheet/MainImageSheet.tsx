import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { openBanner } from '../../deals/banners/openBanner';
import { linkOfStart, readSignUpLink } from '../../links/launchLink';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import { BackendApis } from '../../net/BackendApis';
import { StoredPicture } from '../../platform/StoredPicture';
import { GreetingStore } from '../../stores/GreetingStore';
import { UserStore } from '../../stores/UserStore';
import { inKorea } from '../../text/inKorea';
import { BlackText } from '../../ui/BlackText';
import { GrayText } from '../../ui/GrayText';
import type { CloseLayer } from '../../ui/ModalLayer';
import { resize } from '../../ui/resize';
import { Sheet } from '../../ui/Sheet';
import { Swiper } from '../../ui/Swiper';
import { Touchable } from '../../ui/Touchable';
import { useZumivoWindowDimensions } from '../../ui/useZumivoWindowDimensions';
import { WhiteText } from '../../ui/WhiteText';
import { chooseBanners, type ImageRBSheet } from './chooseBanners';

const markName = () =>
  UserStore.userInfo.needsLogin ? 'mainRBSheetForNBBlocked' : 'mainRBSheetBlockedForToday';

/** Whoever came by a link wants what the link says, and whoever closed the sheet today has seen it. */
async function isWelcome() {
  if ((await linkOfStart()) || Object.keys(readSignUpLink()).length) return false;
  const closedAt = UserStore.userInfo.permanentMarks?.[markName()];
  const now = (await BackendApis.getCurrentDate())?.data;
  return !closedAt || !now || !inKorea(closedAt as string).isSame(inKorea(now), 'day');
}

/** What the shop wants to show to somebody who has just signed in, in one turning picture. */
export const MainImageSheet = observer(function MainImageSheet() {
  const navigation = useAppNavigation();
  const { width } = useZumivoWindowDimensions();
  const [page, setPage] = useState(1);
  const { loadedIsLeftUser, toggles, currentScreenName, userInfo } = UserStore;
  const isOn = toggles.some((toggle) => toggle.MainRawBottomSheet);
  const banners = chooseBanners(UserStore.imageRBSheets as ImageRBSheet[], userInfo).filter(
    ({ itemId, screen }) => itemId || screen,
  );
  const count = UserStore.imageRBSheets.length;
  // The list of all events shows the same ones.
  // biome-ignore lint/correctness/useExhaustiveDependencies: chosen anew from each list of the server
  useEffect(
    () => UserStore.setImageRBSheets(chooseBanners(UserStore.imageRBSheets, userInfo)),
    [count],
  );
  const mayCome = loadedIsLeftUser && isOn && banners.length > 0 && currentScreenName === '추천';

  useEffect(() => {
    if (!mayCome) return;
    isWelcome().then((isMeant) => {
      if (isMeant && UserStore.currentScreenName === '추천') GreetingStore.offer('imageSheet');
    });
  }, [mayCome]);

  /** Nothing else that greets stands before what the buyer has chosen. */
  const follow = (close: CloseLayer, open: () => void) => {
    GreetingStore.begin();
    close(open);
  };
  /** However it was closed, it stays away; for the whole day only if the buyer says so. */
  const onClose = () => {
    const { permanentMarks } = UserStore.userInfo;
    UserStore.changeUserInfo({
      permanentMarks: { ...permanentMarks, [markName()]: new Date().toISOString() },
    });
    GreetingStore.close('imageSheet');
  };
  const height = (width * 408) / 640;
  return (
    <Sheet
      borderRadius={12}
      closeOnDrag={false}
      dim={0.7}
      name="오늘의 소식"
      onClose={onClose}
      visible={GreetingStore.shown === 'imageSheet'}
    >
      {(close) => (
        <>
          <Swiper
            autoplay
            data={banners}
            onSnap={setPage}
            renderItem={(banner) => (
              <Touchable
                accessibilityLabel={String(banner.title ?? '이벤트 배너')}
                activeOpacity={1}
                onPress={() =>
                  follow(close, () =>
                    openBanner(navigation, banner, {
                      location: 'bottomSheet',
                      isFrom: 'Home_Banner',
                    }),
                  )
                }
              >
                <StoredPicture
                  style={{ width, height }}
                  uri={resize(banner.banner, Math.round(width * 2), Math.round(height * 2))}
                />
              </Touchable>
            )}
            showPagination={false}
            width={width}
          />
          <Touchable
            accessibilityLabel="이벤트 모두 보기"
            onPress={() =>
              follow(close, () => navigation.navigate('MainRawBottomSheetEventScreen'))
            }
            style={[styles.counter, { top: height - 48 }]}
          >
            <WhiteText fontSize={12} text={`${page} / ${banners.length} +`} />
          </Touchable>
          <View style={styles.strip}>
            <Touchable
              onPress={() => {
                const type = markName();
                BackendApis.setPermanentMarks(new Date().toISOString(), type);
                close();
              }}
              style={styles.button}
            >
              <GrayText dark fontSize={15} text="오늘 그만보기" />
            </Touchable>
            <Touchable onPress={() => close()} style={styles.button}>
              <BlackText fontSize={15} text="닫기" />
            </Touchable>
          </View>
        </>
      )}
    </Sheet>
  );
});

const styles = StyleSheet.create({
  counter: {
    position: 'absolute',
    right: 16,
    minHeight: 32,
    justifyContent: 'center',
    paddingHorizontal: 12,
    borderRadius: 16,
    backgroundColor: '#00000088',
  },
  strip: { flexDirection: 'row', justifyContent: 'space-between' },
  button: { minHeight: 52, justifyContent: 'center', paddingHorizontal: 20 },
});
