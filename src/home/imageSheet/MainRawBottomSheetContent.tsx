import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { openBanner } from '../../deals/banners/openBanner';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import { BackendApis } from '../../net/BackendApis';
import { AutoPopupStore } from '../../stores/AutoPopupStore';
import { serverNow } from '../../stores/serverClock';
import { UserStore } from '../../stores/UserStore';
import { Touchable } from '../../ui/buttons/Touchable';
import { useZumivoWindowDimensions } from '../../ui/hooks/useZumivoWindowDimensions';
import type { CloseAnimatedModal } from '../../ui/modals/AnimatedModal';
import { SizedPicture } from '../../ui/pictures/SizedPicture';
import { Swiper } from '../../ui/pictures/Swiper';
import { useFittedPictureSize } from '../../ui/pictures/useFittedPictureSize';
import { BlackText } from '../../ui/text/BlackText';
import { GrayText } from '../../ui/text/GrayText';
import { WhiteText } from '../../ui/text/WhiteText';
import type { ImageRBSheet } from './chooseBanners';

interface Props {
  banners: readonly ImageRBSheet[];
  close: CloseAnimatedModal;
  /** Key under which the backend stores that the user has hidden the sheet for today. */
  markName: string;
}

export function MainRawBottomSheetContent({ banners, close, markName }: Props) {
  const navigation = useAppNavigation();
  const { width } = useZumivoWindowDimensions();
  const [page, setPage] = useState(1);
  const size = useFittedPictureSize(width, (width * 408) / 640);

  const closeAndOpen = (open: () => void) => {
    AutoPopupStore.markInteraction();
    close(open);
  };
  const stopForToday = () => {
    const now = new Date(serverNow()).toISOString();
    const marks = { ...UserStore.userInfo.permanentMarks, [markName]: now };
    BackendApis.setPermanentMarks(marks, markName);
    close();
  };
  return (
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
              closeAndOpen(() =>
                openBanner(navigation, banner, { location: 'bottomSheet', isFrom: 'Home_Banner' }),
              )
            }
          >
            <SizedPicture {...size} style={styles.banner} uri={banner.banner} />
          </Touchable>
        )}
        showPagination={false}
        width={width}
      />
      <Touchable
        accessibilityLabel="이벤트 모두 보기"
        onPress={() => closeAndOpen(() => navigation.navigate('MainRawBottomSheetEventScreen'))}
        style={[styles.counter, { top: size.height - 48 }]}
      >
        <WhiteText fontSize={12} text={`${page} / ${banners.length} +`} />
      </Touchable>
      <View style={styles.strip}>
        <Touchable onPress={stopForToday} style={styles.button}>
          <GrayText dark fontSize={15} text="오늘 그만보기" />
        </Touchable>
        <Touchable onPress={() => close()} style={styles.button}>
          <BlackText fontSize={15} text="닫기" />
        </Touchable>
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  banner: { alignSelf: 'center' },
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
