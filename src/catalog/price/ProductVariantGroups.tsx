import { StyleSheet, View } from 'react-native';
import { won } from '../../text/won';
import { TextAtom } from '../../ui/TextAtom';
import type { useCardPrice } from './useCardPrice';

type Props = ReturnType<typeof useCardPrice> & { accessibilityLabel?: string };

/** The price that this buyer would pay, below the price of a single purchase. */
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
      <TextAtom
        accessibilityLabel={labelled('가격')}
        color="#A5A6A8"
        style={styles.struck}
        text={won(individualPurchasePrice)}
      />
      <View style={styles.line}>
        <TextAtom
          accessibilityLabel={labelled('할인율')}
          color="#EB4F47"
          fontSize={label === '쿠폰가' ? 14 : 16}
          fontWeight="bold"
          numberOfLines={1}
          text={label}
        />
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
  struck: { textDecorationLine: 'line-through' },
  line: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  price: { flexShrink: 1 },
});
