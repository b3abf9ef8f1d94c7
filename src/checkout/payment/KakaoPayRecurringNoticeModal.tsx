/*
 * Shows a fixed notice about recurring KakaoPay payments in a dialog whose visibility belongs to
 * the parent: `showModal` opens it, closing reports `setShowModal(false)`, and the button goes
 * through the `close` function that `CenteredModal` hands to its content.
 */
import { StyleSheet } from 'react-native';
import { MainButton } from '../../ui/buttons/MainButton';
import { ColorPalette } from '../../ui/ColorPalette';
import { CenteredModal } from '../../ui/modals/CenteredModal';
import { BlackText } from '../../ui/text/BlackText';
import { Heading } from '../../ui/text/Heading';

const title = '카카오페이 정기결제';
/**
 * Each text also serves as its React key in the list below, so the paragraphs must differ from
 * each other.
 */
const paragraphs = [
  '정기결제 등록 후 상품을 구매할 때 비밀번호 입력 없이 간편하게 결제할 수 있습니다.',
  '취소, 환불 등의 문의는 내 주문 현황(내정보>내주문현황>준비중/발송중/배송중/배송완료) 혹은 고객문의(내정보>고객문의) 화면에서 문의하실 수 있습니다.',
];

interface Props {
  showModal: boolean;
  setShowModal: (isShown: boolean) => void;
}

export const KakaoPayRecurringNoticeModal = ({ showModal, setShowModal }: Props) => (
  <CenteredModal
    backdropOpacity={1 / 3}
    name={title}
    onClose={() => setShowModal(false)}
    style={styles.card}
    visible={showModal}
    width={280}
  >
    {(close) => (
      <>
        <Heading fontSize={16} text={title} />
        {paragraphs.map((text) => (
          <BlackText color={ColorPalette.gray60} key={text} lineHeight={21} text={text} />
        ))}
        <MainButton onPress={() => close()} text="확인" />
      </>
    )}
  </CenteredModal>
);

const styles = StyleSheet.create({
  card: { gap: 12, padding: 20 },
});
