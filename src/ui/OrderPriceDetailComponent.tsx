import { StyleSheet, View } from 'react-native';
import { withCommas } from '../text/withCommas';
import { wonUnit } from '../text/won';
import { ColorPalette } from './ColorPalette';
import { TextAtom } from './text/TextAtom';

export interface PriceLine {
  text: string;
  /** In won. Discounts are negative. */
  price: number;
  fontSize?: number;
  black?: boolean;
  red?: boolean;
}

export function OrderPriceDetailComponent({
  text,
  price,
  fontSize = 14,
  black = false,
  red = false,
}: PriceLine) {
  const color = red ? ColorPalette.red : black ? ColorPalette.text : ColorPalette.gray60;
  return (
    <View style={[styles.line, (red || black) && styles.low]}>
      <TextAtom color={color} fontSize={fontSize} text={text} />
      <View style={[styles.amount, (red || black) && styles.low]}>
        <TextAtom color={color} fontSize={fontSize} fontWeight="bold" text={withCommas(price)} />
        <TextAtom color={color} fontSize={fontSize - 2} fontWeight="bold" text={wonUnit} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 16,
    paddingVertical: 4,
  },
  amount: { flexDirection: 'row', alignItems: 'center' },
  low: { alignItems: 'flex-end' },
});
