/*
 * Announces a change of the coupon offer in two parts: a row with a short text and a button, and a
 * modal with the full notice. They share no state of their own. The parent holds the flag, the row
 * sets it to true and the modal sets it to false.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { CloseButton } from '../ui/buttons/CloseButton';
import { Touchable } from '../ui/buttons/Touchable';
import { ColorPalette } from '../ui/ColorPalette';
import { CenteredModal } from '../ui/modals/CenteredModal';
import { ImageManager } from '../ui/pictures/ImageManager';
import { BlackText } from '../ui/text/BlackText';
import { Heading } from '../ui/text/Heading';
import { RedText } from '../ui/text/RedText';
import { WhiteText } from '../ui/text/WhiteText';

interface RowProps {
  notiText: string;
  /**
   * The row only ever calls this with true.
   */
  setShowModal: (isShown: boolean) => void;
}

/**
 * The text takes the free width and wraps, so the button keeps its size. The button's
 * accessibility label repeats the text, because “자세히” alone wouldn't say what it opens.
 */
export const DailyCheckInAnnounceComponent = ({ notiText, setShowModal }: RowProps) => (
  <View style={styles.row}>
    <ImageManager size={20} source="MegaphoneBlack" />
    <BlackText fontSize={15} lineHeight={21} style={styles.text} text={notiText} />
    <Touchable
      accessibilityLabel={`${notiText} 자세히`}
      onPress={() => setShowModal(true)}
      style={styles.button}
    >
      <WhiteText text=" 자세히 " />
    </Touchable>
  </View>
);

/**
 * Each paragraph is its own React key, so no two may be equal. The date in the third one also
 * stands in the red line of the modal; change both together.
 */
const paragraphs = [
  '안녕하세요. 주미보 입니다.',
  '출석체크를 이용해주셔서 감사합니다.',
  '7월 7일 오후 11시 부로 5천원 쿠폰 교환권이 사라집니다.',
  '변경일 이후로는 5천원 쿠폰 교환이 불가하오니 참고하시어 이용에 불편 없으시길 바랍니다.',
  '더 재미있게 즐길 수 있는 서비스로 찾아뵙겠습니다.',
  '감사합니다.',
];

interface NoticeProps {
  showModal: boolean;
  /**
   * Called with false by the modal's onClose; the notice stays open until the parent passes
   * showModal as false.
   */
  setShowModal: (isShown: boolean) => void;
}

/**
 * A tap on the backdrop doesn't close the notice, so it isn't lost by accident. The heading and
 * close button sit outside the ScrollView and stay in view while the paragraphs scroll;
 * hasOwnScroll goes with that inner ScrollView.
 */
export const CheckInCouponChangeNoticeModal = ({ showModal, setShowModal }: NoticeProps) => (
  <CenteredModal
    closeOnTapOutside={false}
    backdropOpacity={0.33}
    name="뮤렌 쿠폰 금액 변경 안내"
    onClose={() => setShowModal(false)}
    hasOwnScroll
    style={styles.notice}
    visible={showModal}
    width={290}
  >
    {(close) => (
      <>
        <View style={styles.head}>
          <Heading fontSize={16} text="뮤렌 쿠폰 금액 변경 안내" />
          <CloseButton onPress={() => close()} size={16} />
        </View>
        <ScrollView contentContainerStyle={styles.body}>
          <View style={styles.date}>
            <BlackText fontSize={16} fontWeight="bold" text="변경일시:" />
            <RedText fontSize={16} fontWeight="bold" text="  7월 7일 오후 11시" />
          </View>
          {paragraphs.map((text) => (
            <BlackText fontSize={16} key={text} lineHeight={23} text={text} />
          ))}
        </ScrollView>
      </>
    )}
  </CenteredModal>
);

/**
 * The notice is limited to 55% of the height, and longer text scrolls inside it.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    marginHorizontal: 12,
    padding: 10,
    borderRadius: 10,
    backgroundColor: '#F9DEDD',
  },
  text: { flex: 1 },
  button: {
    justifyContent: 'center',
    minHeight: 44,
    paddingHorizontal: 8,
    borderRadius: 8,
    backgroundColor: ColorPalette.red,
  },
  notice: { maxHeight: '55%', backgroundColor: ColorPalette.ground },
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingLeft: 16,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: ColorPalette.border,
  },
  body: { gap: 16, padding: 16 },
  date: { flexDirection: 'row', flexWrap: 'wrap' },
});
