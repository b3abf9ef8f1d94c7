import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { CloseButton } from '../ui/buttons/CloseButton';
import { Touchable } from '../ui/buttons/Touchable';
import { ColorPalette } from '../ui/ColorPalette';
import { useZumivoWindowDimensions } from '../ui/hooks/useZumivoWindowDimensions';
import { CenteredModal } from '../ui/modals/CenteredModal';
import { WhiteText } from '../ui/text/WhiteText';

export interface RewardModalProps {
  visible: boolean;
  close: () => void;
  name: string;
  buttonText: string;
  /** Disables the button, the back key and taps outside. */
  isLocked?: boolean;
  isCloseButtonLocked?: boolean;
  backdrop?: ReactNode;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

const sideMargins = 96;

export function RewardModal({
  visible,
  close,
  name,
  buttonText,
  isLocked = false,
  isCloseButtonLocked = false,
  backdrop,
  style,
  children,
}: RewardModalProps) {
  const width = useZumivoWindowDimensions().width - sideMargins;
  return (
    <CenteredModal
      closeOnTapOutside={!isLocked}
      backdropOpacity={0.6}
      isTransparent
      name={name}
      onBackKey={isLocked ? () => {} : undefined}
      onClose={close}
      visible={visible}
      width={width}
    >
      {(close) => (
        <>
          <CloseButton
            disabled={isCloseButtonLocked}
            onPress={() => close()}
            size={26}
            source="DailyCheckInClose"
            style={styles.cross}
          />
          {backdrop}
          <View style={[styles.box, style]}>
            {children}
            <Touchable
              disabled={isLocked}
              onPress={() => close()}
              style={[styles.button, isLocked && styles.locked]}
            >
              <WhiteText fontSize={16} fontWeight="bold" text={buttonText} />
            </Touchable>
          </View>
        </>
      )}
    </CenteredModal>
  );
}

const styles = StyleSheet.create({
  cross: { alignSelf: 'flex-end' },
  box: {
    alignItems: 'center',
    gap: 12,
    padding: 20,
    borderRadius: 12,
    backgroundColor: ColorPalette.white,
  },
  button: {
    alignItems: 'center',
    alignSelf: 'stretch',
    justifyContent: 'center',
    minHeight: 48,
    borderRadius: 16,
    backgroundColor: ColorPalette.rewardRed,
  },
  locked: { backgroundColor: 'rgba(0, 0, 0, 0.3)' },
});
