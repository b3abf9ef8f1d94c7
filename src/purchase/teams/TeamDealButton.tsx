import { StyleSheet } from 'react-native';
import { ColorPalette } from '../../ui/ColorPalette';
import { TextAtom } from '../../ui/TextAtom';
import { Touchable } from '../../ui/Touchable';

export const TeamDealButton = ({ text, onPress }: { text: string; onPress: () => void }) => (
  <Touchable hitSlop={4} onPress={onPress} style={styles.button}>
    <TextAtom color={ColorPalette.white} fontSize={13} fontWeight="bold" text={text} />
  </Touchable>
);

const styles = StyleSheet.create({
  button: {
    justifyContent: 'center',
    minHeight: 36,
    paddingHorizontal: 12,
    borderRadius: 6,
    backgroundColor: ColorPalette.red,
  },
});
