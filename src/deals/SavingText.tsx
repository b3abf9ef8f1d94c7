import { StyleSheet } from 'react-native';
import { won } from '../text/won';
import { ColorPalette } from '../ui/ColorPalette';
import { TextAtom } from '../ui/text/TextAtom';

export const SavingText = ({ saving }: { saving: number }) => (
  <TextAtom color="#C9252E" fontSize={12} style={styles.label} text={`${won(saving)} 할인`} />
);

const styles = StyleSheet.create({
  label: {
    alignSelf: 'flex-start',
    paddingHorizontal: 4,
    paddingVertical: 2,
    borderRadius: 4,
    backgroundColor: ColorPalette.palePink,
  },
});
