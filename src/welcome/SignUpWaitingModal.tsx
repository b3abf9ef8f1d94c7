/*
 * Tells new customers that their sign-up is waiting for approval. The parent's `showModal` is only
 * a request; `useAutoPopup` has the final say on whether the notice appears. Closing reports
 * `false` to the parent, which owns the flag.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet } from 'react-native';
import { CenteredModal } from '../ui/modals/CenteredModal';
import { GrayText } from '../ui/text/GrayText';
import { Heading } from '../ui/text/Heading';
import { useAutoPopup } from './useAutoPopup';

/**
 * Each text is also its React key, so no two paragraphs may be equal.
 */
const paragraphs = [
  '안녕하세요 고객님, 주미보를 찾아주셔서 감사합니다.',
  '현재 주미보 신규 고객이 급증하여, 순차적으로 가입을 승인시켜드리고 있습니다.',
  '빠른 시일 내에 더 나은 서비스로 찾아뵙겠습니다. 정말 죄송합니다.',
  '가입 승인이 완료된 고객님들께는 즉시 안내 문자를 보내드리겠습니다.',
];

interface Props {
  showModal: boolean;
  /** Called only with `false`. */
  setShowModal: (isShown: boolean) => void;
}

/** The modal has no button, but the back key closes it. */
export const SignUpWaitingModal = observer(function SignUpWaitingModal({
  showModal,
  setShowModal,
}: Props) {
  // Passing `showModal` to the modal directly would bypass the coordination with other automatic
  // popups.
  const isShown = useAutoPopup('signUpWaiting', showModal);
  return (
    <CenteredModal
      closeOnTapOutside={false}
      name="가입 대기 안내"
      onClose={() => setShowModal(false)}
      style={styles.card}
      visible={isShown}
      width={280}
    >
      <Heading fontSize={16} style={styles.title} text="가입 대기 안내" />
      {paragraphs.map((text) => (
        <GrayText dark fontSize={14} key={text} lineHeight={19} text={text} />
      ))}
    </CenteredModal>
  );
});

const styles = StyleSheet.create({
  card: { gap: 12, padding: 20, borderRadius: 8 },
  title: { textAlign: 'center' },
});
