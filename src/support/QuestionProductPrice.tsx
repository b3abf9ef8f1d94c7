import { StyleSheet, View } from 'react-native';
import { FormerPrice } from '../catalog/price/FormerPrice';
import type { ProductPrice } from '../catalog/price/productPrice';
import { priceLabel } from '../catalog/price/useCardPrice';
import { won } from '../text/won';
import { ColorPalette } from '../ui/ColorPalette';
import { RedText } from '../ui/RedText';
import { TextAtom } from '../ui/TextAtom';

/** What a product costs by itself, and below it what the buyer pays in a team. */
export function QuestionProductPrice({ price }: { price: ProductPrice }) {
  const toPay = price.couponAppliedPrice ?? price.teamPurchasePrice;
  const label = priceLabel(price);
  return (
    <View>
      <FormerPrice fontSize={12} formerPrice={price.individualPurchasePrice} price={toPay} />
      <View style={styles.row}>
        {label !== '' && <RedText fontSize={16} fontWeight="bold" text={label} />}
        <TextAtom color={ColorPalette.gray90} fontSize={16} fontWeight="bold" text={won(toPay)} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', flexWrap: 'wrap', gap: 4 } });
