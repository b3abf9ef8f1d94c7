import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { withCommas } from '../../text/withCommas';
import { won, wonUnit } from '../../text/won';
import { ColorPalette } from '../../ui/ColorPalette';
import { Text } from '../../ui/Text';
import { type ColoredTextProps, TextAtom } from '../../ui/TextAtom';
import { FormerPrice } from './FormerPrice';
import type { PriceLabel } from './priceLabel';

type Look = Omit<ColoredTextProps, 'text'>;

interface Props {
  /** Won. */
  price: number;
  /** Why it is this low, or what it is called. */
  label?: PriceLabel;
  /** Without the offer: it stands above, struck through, if it is higher. */
  formerPrice?: number;
  /** Bold, and 16 high unless it says otherwise. */
  look?: Look;
  /** Red, and else like the amount unless it says otherwise. */
  labelLook?: Look;
  formerLook?: Look;
  /** Height that is kept for it, so that the prices of neighbours stand in line. */
  formerRoom?: number;
  /** Of the word behind the figure, if it is smaller. */
  unitSize?: number;
  /** Of the line with label and amount. */
  style?: StyleProp<ViewStyle>;
}

/** What a buyer pays, if that is known: no product on offer is free. */
export function SalePrice({
  price,
  label,
  formerPrice,
  look,
  labelLook,
  formerLook,
  formerRoom,
  unitSize,
  style,
}: Props) {
  if (!price) return null;
  const amountLook: Look = { color: ColorPalette.text, fontSize: 16, fontWeight: 'bold', ...look };
  const line = (
    <View style={[styles.line, style]}>
      {Boolean(label) && (
        <TextAtom {...amountLook} color={ColorPalette.red} {...labelLook} text={label} />
      )}
      {unitSize === undefined ? (
        <TextAtom {...amountLook} text={won(price)} />
      ) : (
        <Text>
          <TextAtom {...amountLook} text={withCommas(Math.floor(price))} />
          <TextAtom {...amountLook} fontSize={unitSize} text={wonUnit} />
        </Text>
      )}
    </View>
  );
  if (formerPrice === undefined) return line;
  return (
    <View>
      <View style={{ minHeight: formerRoom }}>
        <FormerPrice {...formerLook} formerPrice={formerPrice} price={price} />
      </View>
      {line}
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 4 },
});
