/*
 * Lays out a tappable product row with the picture on the left and the words on the right, and
 * opens the product on a tap. Callers supply the badge, the unit of the order gauge and whatever
 * belongs below it. The observer wrapper redraws the row when the safe search setting read from
 * UserStore changes, since that setting affects the thumbnail.
 */
import { observer } from 'mobx-react-lite';
import type { ComponentProps, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { openDealItem } from '../../catalog/legacy/openLegacyItem';
import { OrdersGauge } from '../../deals/OrdersGauge';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import type { LegacyItem } from '../../net/records/LegacyItem';
import { RemotePicture } from '../../platform/RemotePicture';
import { UserStore } from '../../stores/UserStore';
import { Touchable } from '../../ui/buttons/Touchable';
import { ColorPalette } from '../../ui/ColorPalette';
import { getSafeThumbnail } from '../../ui/pictures/getSafeThumbnail';
import { BlackText } from '../../ui/text/BlackText';

export interface DealRowProps {
  item: LegacyItem;
  enteringComponent: string;
  isFrom: string;
  dealType?: string;
}

interface Props extends DealRowProps {
  /**
   * Optional for callers of the outer row but required here, so a wrapper has to settle on a
   * default before it renders this row.
   */
  dealType: string;
  badge?: ReactNode;
  unit: ComponentProps<typeof OrdersGauge>['unit'];
  children: ReactNode;
}

export const DealRow = observer(function DealRow({
  item,
  badge,
  unit,
  children,
  dealType,
  ...context
}: Props) {
  // The rest object context holds enteringComponent and isFrom, and both go to openDealItem with
  // dealType renamed to type. A prop added to DealRowProps goes there too, unless it is
  // destructured above.
  const navigation = useAppNavigation();
  return (
    <Touchable
      onPress={() => openDealItem(navigation, item, { ...context, type: dealType })}
      style={styles.row}
    >
      <RemotePicture
        style={styles.picture}
        uri={getSafeThumbnail(item, UserStore.isSafeSearchOff, 360)}
      />
      <View style={styles.words}>
        {badge}
        <BlackText fontSize={15} lineHeight={20} numberOfLines={2} text={item.itemTitle} />
        <OrdersGauge orders={item.totalOrderQuantity} unit={unit} />
        {children}
      </View>
    </Touchable>
  );
});

const styles = StyleSheet.create({
  row: {
    flex: 1,
    flexDirection: 'row',
    gap: 12,
    paddingHorizontal: 16,
    paddingVertical: 12,
    backgroundColor: ColorPalette.white,
  },
  picture: { width: 136, height: 136, borderRadius: 12, backgroundColor: ColorPalette.ground },
  words: { flex: 1, gap: 6 },
});
