import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { withCommas } from '../../text/withCommas';
import { won, wonUnit } from '../../text/won';
import { ColorPalette } from '../../ui/ColorPalette';
import { Text } from '../../ui/Text';
import { type ColoredTextProps, TextAtom } from '../../ui/TextAtom';
import { FormerPrice } from './FormerPrice';
import type { PriceLabel } from './priceLabel';

type PriceTextProps = Omit<ColoredTextProps, 'text'>;

interface Props {
  /** Won. */
  price: number;
  /** Why it is this low, or what it is called. */
  label?: PriceLabel;
  /** Without the offer: it stands above, struck through, if it is higher. */
  formerPrice?: number;
  /** Bold, and 16 high unless it says otherwise. */
  amountProps?: PriceTextProps;
  /** Red, and else like the amount unless it says otherwise. */
  labelProps?: PriceTextProps;
  formerPriceProps?: PriceTextProps;
  /** Height that is kept for it, so that the prices of neighbours stand in line. */
  formerPriceHeight?: number;
  /** Of the word behind the figure, if it is smaller. */
  unitFontSize?: number;
  /** Of the line with label and amount. */
  style?: StyleProp<ViewStyle>;
}

/** What a buyer pays, if that is known: no product on offer is free. */
export function SalePrice({
  price,
  label,
  formerPrice,
  amountProps,
  labelProps,
  formerPriceProps,
  formerPriceHeight,
  unitFontSize,
  style,
}: Props) {
  if (!price) return null;
  const amountTextProps: PriceTextProps = {
    color: ColorPalette.text,
    fontSize: 16,
    fontWeight: 'bold',
    ...amountProps,
  };
  const line = (
    <View style={[styles.line, style]}>
      {Boolean(label) && (
        <TextAtom {...amountTextProps} color={ColorPalette.red} {...labelProps} text={label} />
      )}
      {unitFontSize === undefined ? (
        <TextAtom {...amountTextProps} text={won(price)} />
      ) : (
        <Text>
          <TextAtom {...amountTextProps} text={withCommas(Math.floor(price))} />
          <TextAtom {...amountTextProps} fontSize={unitFontSize} text={wonUnit} />
        </Text>
      )}
    </View>
  );
  if (formerPrice === undefined) return line;
  return (
    <View>
      <View style={{ minHeight: formerPriceHeight }}>
        <FormerPrice {...formerPriceProps} formerPrice={formerPrice} price={price} />
      </View>
      {line}
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 4 },
});
