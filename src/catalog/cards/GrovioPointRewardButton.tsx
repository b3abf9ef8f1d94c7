import { StyleSheet, View } from 'react-native';
import { BlackText } from '../../ui/BlackText';
import { ColorPalette } from '../../ui/ColorPalette';
import { TextAtom } from '../../ui/TextAtom';

/** What the purchase earns for the golden envelope. */
export const GrovioPointRewardButton = ({ text }: { text: string }) => (
  <View style={styles.box}>
    <BlackText text="구매시 최소 " />
    <TextAtom color={ColorPalette.priceRed} fontWeight="bold" text={`${text}원 황금봉투`} />
  </View>
);

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    justifyContent: 'center',
    marginBottom: 8,
    paddingVertical: 6,
    borderRadius: 8,
    backgroundColor: '#FFEDEE',
  },
});
