import { StyleSheet, View } from 'react-native';
import { won } from '../../text/won';
import { ColorPalette } from '../../ui/ColorPalette';
import { TextAtom } from '../../ui/TextAtom';
import { FormerPrice } from './FormerPrice';
import type { useCardPrice } from './useCardPrice';

type Props = ReturnType<typeof useCardPrice> & { accessibilityLabel?: string };

/** The price that this buyer would pay, below that of a single purchase if it is lower. */
export function ProductVariantGroups({
  accessibilityLabel,
  label,
  price,
  individualPurchasePrice,
}: Props) {
  const labelled = (what: string) =>
    accessibilityLabel && `${accessibilityLabel.replace('번째 상품', '')}번째 상품 ${what}`;
  return (
    <View>
      <View style={styles.former}>
        <FormerPrice
          accessibilityLabel={labelled('가격')}
          formerPrice={individualPurchasePrice}
          price={price}
        />
      </View>
      <View style={styles.line}>
        {label !== '' && (
          <TextAtom
            accessibilityLabel={labelled('할인율')}
            color={ColorPalette.dealRed}
            fontSize={label === '쿠폰가' ? 14 : 16}
            fontWeight="bold"
            numberOfLines={1}
            text={label}
          />
        )}
        <TextAtom
          accessibilityLabel={labelled('할인 가격')}
          color="#18191B"
          fontSize={16}
          fontWeight="bold"
          numberOfLines={1}
          style={styles.price}
          text={won(price)}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  // Also without a former price, so that the prices of neighbours stand in line.
  former: { minHeight: 17 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  price: { flexShrink: 1 },
});
