import { useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { deviceKeys } from '../platform/deviceKeys';
import { writeStored } from '../platform/storage';
import { UserStore } from '../stores/UserStore';
import { BasicButton } from '../ui/buttons/BasicButton';
import { CloseButton } from '../ui/buttons/CloseButton';
import { ColorPalette } from '../ui/ColorPalette';
import { CenteredModal } from '../ui/modals/CenteredModal';
import { Heading } from '../ui/text/Heading';
import { TextAtom } from '../ui/text/TextAtom';

const pageWidth = 290;

const pages = [
  {
    title: '매일 다양한 보상을\n받아보세요 😎',
    body: '출석보상, 미션보상, 캘린더보상 등\n더 많은 뮤렌을 드려요',
  },
  {
    title: '미션들은 모두\n중복 참여가 돼요 🙆🏻‍♀️',
    body: '시간이 지나면\n꼭 다시 와서 보상을 받아보세요!',
  },
  {
    title: '연속 출석을 하면\n보너스를 드려요 💸',
    body: '연속 출석이 많아질수록\n보너스가 증가해요!',
  },
];

const PaginationDots = ({ isCurrent }: { isCurrent: boolean }) => (
  <View style={[styles.dot, isCurrent && { backgroundColor: ColorPalette.red }]} />
);

interface Props {
  showModal: boolean;
  setShowModal: (isShown: boolean) => void;
}

export function DailyCheckInOnBoarding({ showModal, setShowModal }: Props) {
  /** Starts at 1. */
  const [page, setPage] = useState(1);
  const scrollView = useRef<ScrollView>(null);
  useEffect(() => {
    if (showModal) UserStore.uploadUserUsage(`DailyCheckInScreen_B_OnBoarding${page}`);
  }, [showModal, page]);

  const close = () => setShowModal(false);
  const scrollToPage = (targetPage: number) =>
    scrollView.current?.scrollTo({ x: pageWidth * (targetPage - 1), animated: true });
  const handleNext = () => {
    if (page < pages.length) return scrollToPage(page + 1);
    writeStored(deviceKeys.teamOrderExplain, 'done').catch(() => {});
    close();
  };
  return (
    <CenteredModal
      backdropOpacity={0.6}
      isTransparent
      name="출석체크 이용 방법"
      onClose={close}
      visible={showModal}
      width={pageWidth}
    >
      <CloseButton onPress={close} source="DeleteWhite" style={styles.close} />
      <View style={styles.sheet}>
        <ScrollView
          horizontal
          onScroll={({ nativeEvent }) =>
            setPage(Math.round(nativeEvent.contentOffset.x / pageWidth) + 1)
          }
          pagingEnabled
          ref={scrollView}
          scrollEventThrottle={16}
          showsHorizontalScrollIndicator={false}
          style={styles.strip}
        >
          {pages.map(({ title, body }, index) => (
            <View aria-hidden={index + 1 !== page} key={title} style={styles.page}>
              <Heading fontSize={24} lineHeight={34} style={styles.text} text={title} />
              <TextAtom
                color={ColorPalette.gray70}
                fontSize={16}
                lineHeight={24}
                style={styles.text}
                text={body}
              />
            </View>
          ))}
        </ScrollView>
        <View style={styles.dots}>
          {pages.map(({ title }, index) => (
            <PaginationDots isCurrent={index + 1 === page} key={title} />
          ))}
        </View>
        <View style={styles.buttons}>
          {page > 1 && (
            <BasicButton
              height={44}
              onPress={() => scrollToPage(page - 1)}
              text="이전"
              width={110}
            />
          )}
          <BasicButton
            height={44}
            onPress={handleNext}
            red
            text={page < pages.length ? '다음' : '완료'}
            width={110}
          />
        </View>
      </View>
    </CenteredModal>
  );
}

const styles = StyleSheet.create({
  sheet: {
    paddingTop: 24,
    paddingBottom: 24,
    borderRadius: 20,
    backgroundColor: ColorPalette.white,
  },
  close: { alignSelf: 'flex-end' },
  strip: { flexGrow: 0 },
  page: { width: pageWidth, gap: 28, paddingHorizontal: 16, paddingVertical: 20 },
  text: { textAlign: 'center' },
  dots: { flexDirection: 'row', justifyContent: 'center', gap: 8, marginVertical: 16 },
  dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: ColorPalette.line },
  buttons: { flexDirection: 'row', justifyContent: 'center', gap: 12 },
});
