import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { withCommas } from '../../text/withCommas';
import { won, wonUnit } from '../../text/won';
import { ColorPalette } from '../../ui/ColorPalette';
import { Text } from '../../ui/text/Text';
import { type ColoredTextProps, TextAtom } from '../../ui/text/TextAtom';
import { FormerPrice } from './FormerPrice';
import type { PriceLabel } from './priceLabel';

type PriceTextProps = Omit<ColoredTextProps, 'text'>;

interface Props {
  price: number;
  /** The text before the price, such as "쿠폰가". */
  label?: PriceLabel;
  /** The price without the discount, struck through. */
  formerPrice?: number;
  /** Default: bold, font size 16. */
  amountProps?: PriceTextProps;
  /** Default: same as `amountProps`, but with red text. */
  labelProps?: PriceTextProps;
  formerPriceProps?: PriceTextProps;
  /** Reserved height, so that the prices of neighboring cards align. */
  formerPriceHeight?: number;
  /** Font size of "원". */
  unitFontSize?: number;
  /** Style of the line with label and amount. */
  style?: StyleProp<ViewStyle>;
}

/** The price to pay. Renders nothing for an unknown price (0). */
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
