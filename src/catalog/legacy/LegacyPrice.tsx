import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import type { LegacyItem } from '../../net/records/LegacyItem';
import { won } from '../../text/won';
import { RedText } from '../../ui/RedText';
import { FormerPrice } from '../price/FormerPrice';
import { useProductPrice } from '../price/useProductPrice';

type Priced = Pick<
  LegacyItem,
  '_id' | 'sellerInfo' | 'teamPurchasePrice' | 'individualPurchasePrice'
>;

/** What this user pays for a product of an older list, beside what it costs alone. */
export const LegacyPrice = observer(function LegacyPrice({ item }: { item: Priced }) {
  const { teamPurchasePrice = 0, individualPurchasePrice = 0 } = item;
  const { couponApplied, couponAppliedPrice } = useProductPrice({
    itemId: item._id,
    sellerId: item.sellerInfo?.sellerId ?? '',
    teamPurchasePrice,
    individualPurchasePrice,
  });
  const price = couponAppliedPrice ?? teamPurchasePrice;
  return (
    <View style={styles.line}>
      <RedText
        fontSize={16}
        fontWeight="bold"
        text={(couponApplied ? '쿠폰가 ' : '') + won(price)}
      />
      <FormerPrice fontSize={12} formerPrice={individualPurchasePrice} price={price} />
    </View>
  );
});

const styles = StyleSheet.create({
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 4 },
});
