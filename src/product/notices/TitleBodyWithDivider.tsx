/*
 * Draws a row with a title on the left, its text on the right and a thin line above.
 */
import { StyleSheet, View } from 'react-native';
import { ColorPalette } from '../../ui/ColorPalette';
import { BlackText } from '../../ui/text/BlackText';
import { TextAtom } from '../../ui/text/TextAtom';

export const TitleBodyWithDivider = ({ title, body }: { title: string; body: string }) => (
  <View style={styles.row}>
    <BlackText lineHeight={20} style={styles.title} text={title} />
    <TextAtom color={ColorPalette.gray70} lineHeight={20} style={styles.body} text={body} />
  </View>
);

/**
 * The fixed title width aligns the texts of successive rows. The text takes the remaining width
 * and wraps there.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    gap: 8,
    marginHorizontal: 16,
    paddingVertical: 8,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: ColorPalette.line,
  },
  title: { width: 96 },
  body: { flex: 1 },
});
