import { StyleSheet, View } from 'react-native';
import { Touchable } from '../buttons/Touchable';
import { BlackText } from '../text/BlackText';
import { Heading } from '../text/Heading';
import { WhiteText } from '../text/WhiteText';
import { CenteredModal } from './CenteredModal';

interface Props {
  isVisible?: boolean;
  title?: string;
  message?: string;
  buttonText?: string;
  cancel?: boolean;
  isAboveAllScreens?: boolean;
  onCancel?: () => void;
  onConfirm?: () => void;
}

/** Asks for confirmation. The back key and taps outside don't close the modal. */
export function ConfirmModal({
  isVisible = false,
  title = '',
  message = '',
  buttonText = '확인',
  cancel = true,
  isAboveAllScreens,
  onCancel = () => {},
  onConfirm = () => {},
}: Props) {
  return (
    <CenteredModal
      isAboveAllScreens={isAboveAllScreens}
      name={title || message}
      style={styles.card}
      visible={isVisible}
      width="80%"
    >
      <Heading text={title} />
      <BlackText fontSize={16} lineHeight={24} text={message} />
      <View style={styles.buttons}>
        {cancel && (
          <Touchable onPress={onCancel} style={[styles.button, styles.cancel]}>
            <WhiteText fontSize={16} fontWeight="bold" text="취소" />
          </Touchable>
        )}
        <Touchable onPress={onConfirm} style={[styles.button, styles.confirm]}>
          <WhiteText fontSize={16} fontWeight="bold" text={buttonText} />
        </Touchable>
      </View>
    </CenteredModal>
  );
}

const styles = StyleSheet.create({
  card: { padding: 20, gap: 12, borderRadius: 10 },
  buttons: { flexDirection: 'row', justifyContent: 'flex-end', gap: 10, marginTop: 8 },
  button: {
    minHeight: 44,
    justifyContent: 'center',
    paddingHorizontal: 20,
    borderRadius: 6,
  },
  cancel: { backgroundColor: '#FF5757' },
  confirm: { backgroundColor: '#4ECDC4' },
});
