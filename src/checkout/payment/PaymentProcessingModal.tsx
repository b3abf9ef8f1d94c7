/*
 * Draws a dimmed layer with a centred card that holds a spinner, a message and a fixed request to
 * wait. The layer is an absolutely positioned view and not a native modal, so it covers no more
 * than the parent it is rendered in.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { ColorPalette } from '../../ui/ColorPalette';
import { BlackText } from '../../ui/text/BlackText';

interface Props {
  /**
   * If `false`, nothing is rendered, so the layer stops covering the parent.
   */
  visible: boolean;
  /**
   * Replaces the first line of text; the second line stays the same.
   */
  message?: string;
}

export const PaymentProcessingModal = ({ visible, message = '결제 진행중입니다...' }: Props) =>
  visible ? (
    <View accessibilityLiveRegion="polite" style={styles.layer}>
      <View style={styles.card}>
        <ActivityIndicator color={ColorPalette.red} size="large" />
        <BlackText fontSize={18} fontWeight="600" text={message} />
        <BlackText color={ColorPalette.gray60} fontSize={14} text="잠시만 기다려주세요" />
      </View>
    </View>
  ) : null;

const styles = StyleSheet.create({
  layer: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.5)',
  },
  card: {
    width: '80%',
    maxWidth: 300,
    alignItems: 'center',
    gap: 12,
    padding: 28,
    borderRadius: 16,
    backgroundColor: ColorPalette.white,
    boxShadow: '0 2px 8px rgba(0, 0, 0, 0.2)',
  },
});
