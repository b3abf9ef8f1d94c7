import { StyleSheet } from 'react-native';
import { ColorPalette } from './ColorPalette';
import { Touchable } from './Touchable';
import { WhiteText } from './WhiteText';

export const EmptyStateButton = ({ text, onPress }: { text: string; onPress: () => void }) => (
  <Touchable onPress={onPress} style={styles.button}>
    <WhiteText fontSize={15} fontWeight="bold" text={text} />
  </Touchable>
);

const styles = StyleSheet.create({
  button: {
    minHeight: 48,
    justifyContent: 'center',
    paddingHorizontal: 24,
    borderRadius: 12,
    backgroundColor: ColorPalette.red,
  },
});
