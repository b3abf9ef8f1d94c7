/*
 * Renders a red button with bold white text that is as wide as its parent's layout makes it.
 */
import { StyleSheet } from 'react-native';
import { ColorPalette } from '../ColorPalette';
import { WhiteText } from '../text/WhiteText';
import { Touchable } from './Touchable';

export const EmptyStateButton = ({ text, onPress }: { text: string; onPress: () => void }) => (
  <Touchable onPress={onPress} style={styles.button}>
    <WhiteText fontSize={15} fontWeight="bold" text={text} />
  </Touchable>
);

/**
 * `minHeight` instead of `height` lets the button grow when a large system font needs more room.
 */
const styles = StyleSheet.create({
  button: {
    minHeight: 48,
    justifyContent: 'center',
    paddingHorizontal: 24,
    borderRadius: 12,
    backgroundColor: ColorPalette.red,
  },
});
