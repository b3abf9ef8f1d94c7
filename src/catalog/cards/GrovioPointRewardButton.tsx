/*
 * Shows a pale banner with the minimum point reward for a purchase, the amount standing out in
 * bold red.
 */
import { StyleSheet, View } from 'react-native';
import { wonWithoutCommas } from '../../text/won';
import { ColorPalette } from '../../ui/ColorPalette';
import { BlackText } from '../../ui/text/BlackText';
import { Text } from '../../ui/text/Text';
import { TextAtom } from '../../ui/text/TextAtom';

/**
 * Both pieces sit inside one `Text`, so they flow as a single line and are truncated together. As
 * siblings in a `View` they would be laid out and cut off separately. `text` is the bare amount,
 * which `wonWithoutCommas` formats.
 */
export const GrovioPointRewardButton = ({ text }: { text: string }) => (
  <View style={styles.box}>
    <Text numberOfLines={1} style={styles.line}>
      <BlackText fontSize={12} text="구매시 최소 " />
      <TextAtom
        color={ColorPalette.priceRed}
        fontSize={12}
        fontWeight="bold"
        text={`${wonWithoutCommas(text)} 황금봉투`}
      />
    </Text>
  </View>
);

const styles = StyleSheet.create({
  box: {
    alignItems: 'center',
    marginBottom: 8,
    paddingVertical: 6,
    borderRadius: 8,
    backgroundColor: ColorPalette.blush,
  },
  // Fits the text into a card on narrow phones.
  line: { letterSpacing: -0.4 },
});
