/*
 * Shows a modal above all screens that asks the user to update the app. The parent owns both the
 * visibility and the action of the button, so this component keeps no state and doesn't close
 * itself after a press.
 */
import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import { hideLaunchImage } from '../platform/launchImage';
import { MainButton } from '../ui/buttons/MainButton';
import { ColorPalette } from '../ui/ColorPalette';
import { CenteredModal } from '../ui/modals/CenteredModal';
import { BlackText } from '../ui/text/BlackText';
import { Heading } from '../ui/text/Heading';

interface ForceUpdateModalProps {
  showModal: boolean;
  onPress: () => void;
}

export function ForceUpdateModal({ showModal, onPress }: ForceUpdateModalProps) {
  // Hides the launch image, which may still cover the app.
  useEffect(() => {
    // The effect also runs on mount, when the modal may still be hidden. The check leaves the
    // launch image alone until the modal has something to show.
    if (showModal) hideLaunchImage();
  }, [showModal]);
  return (
    <CenteredModal
      isAboveAllScreens
      name="업데이트 후 이용 가능"
      visible={showModal}
      backdropOpacity={0.33}
      width={280}
      style={styles.card}
    >
      <Heading text="업데이트 후 이용 가능" fontSize={16} />
      <BlackText
        text="더 편리하게 이용할 수 있도록 앱을 개선했어요. 아래 버튼을 눌러 업데이트 해주세요."
        fontSize={14}
        lineHeight={21}
        color={ColorPalette.gray60}
        style={styles.text}
      />
      <MainButton onPress={onPress} text="지금 업데이트하기" />
    </CenteredModal>
  );
}

const styles = StyleSheet.create({
  card: { padding: 20, borderRadius: 8, alignItems: 'center' },
  text: { marginTop: 10, marginBottom: 20, textAlign: 'center' },
});
