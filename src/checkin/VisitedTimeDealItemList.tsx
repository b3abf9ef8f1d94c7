import { StyleSheet, View } from 'react-native';
import { HorizontalItemList } from '../catalog/legacy/HorizontalItemList';
import { openLegacyItem } from '../catalog/legacy/openLegacyItem';
import { discountRateOf } from '../catalog/price/discountRateOf';
import { priceLabel } from '../catalog/price/priceLabel';
import { SalePrice } from '../catalog/price/SalePrice';
import { useAppNavigation } from '../navigation/useAppNavigation';
import type { LegacyItem } from '../net/records/LegacyItem';
import { RemotePicture } from '../platform/RemotePicture';
import { Touchable } from '../ui/buttons/Touchable';
import { ColorPalette } from '../ui/ColorPalette';
import { useZumivoWindowDimensions } from '../ui/hooks/useZumivoWindowDimensions';
import { resize } from '../ui/pictures/resize';
import { BlackText } from '../ui/text/BlackText';
import { CashbackBand } from './CashbackBand';

interface CardProps {
  item: LegacyItem;
  width: number;
  enteringComponent: string;
  isFrom: string;
}

function VisitedTimeDealItemComponent({ item, width, enteringComponent, isFrom }: CardProps) {
  const navigation = useAppNavigation();
  const { itemTitle, teamPurchasePrice = 0, individualPurchasePrice = 0 } = item;
  const open = () =>
    openLegacyItem(navigation, {
      itemId: item.itemId ?? item._id,
      itemInfo: item,
      enteringComponent,
      type: 'cashbackDeal',
      cashbackItem: true,
      isFrom,
    });
  return (
    <Touchable onPress={open} style={[styles.card, { width }]}>
      <View style={[styles.picture, { height: width }]}>
        <RemotePicture style={StyleSheet.absoluteFill} uri={resize(item.mainImageUris?.[0], 360)} />
        <CashbackBand points={item.minDiscountAmount ?? 0} />
      </View>
      <BlackText fontSize={15} lineHeight={20} numberOfLines={2} text={itemTitle} />
      <SalePrice
        label={priceLabel({
          discountRate: discountRateOf(teamPurchasePrice, individualPurchasePrice),
        })}
        amountProps={{ fontSize: 14 }}
        price={teamPurchasePrice}
      />
    </Touchable>
  );
}

interface Props {
  visitedTimeDealItems: readonly LegacyItem[];
  enteringComponent: string;
  isViewable: boolean;
}

export function VisitedTimeDealItemList({
  visitedTimeDealItems,
  enteringComponent,
  isViewable,
}: Props) {
  const width = useZumivoWindowDimensions().width * 0.35;
  const isFrom = `VisitedTimeDealHorizontal(${enteringComponent})`;
  return (
    <HorizontalItemList
      data={visitedTimeDealItems}
      height={width + 84}
      isFrom={isFrom}
      isViewable={isViewable}
      ItemSeparatorComponent={Gap}
      renderItem={(item) => (
        <VisitedTimeDealItemComponent
          enteringComponent={enteringComponent}
          isFrom={isFrom}
          item={item}
          width={width}
        />
      )}
      viewStyle={styles.row}
    />
  );
}

const Gap = () => <View style={styles.gap} />;

const styles = StyleSheet.create({
  row: { marginLeft: 16 },
  card: { gap: 6 },
  picture: {
    overflow: 'hidden',
    borderWidth: 1,
    borderColor: ColorPalette.gray20,
    borderRadius: 12,
  },
  gap: { width: 12 },
});
