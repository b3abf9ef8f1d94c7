import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { BuyersText } from '../../catalog/legacy/BuyersText';
import { openDealItem } from '../../catalog/legacy/openLegacyItem';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import type { LegacyItem } from '../../net/records/LegacyItem';
import { StoredPicture } from '../../platform/StoredPicture';
import { UserStore } from '../../stores/UserStore';
import { BlackText } from '../../ui/BlackText';
import { ColorPalette } from '../../ui/ColorPalette';
import { getSafeThumbnail } from '../../ui/getSafeThumbnail';
import { Touchable } from '../../ui/Touchable';

export interface DealRowProps {
  item: LegacyItem;
  enteringComponent: string;
  isFrom: string;
  dealType?: string;
}

interface Props extends DealRowProps {
  dealType: string;
  badge?: ReactNode;
  /** What it costs. */
  children: ReactNode;
}

/** A product of a deal with its picture at the left, and how many have bought it. */
export const DealRow = observer(function DealRow({
  item,
  badge,
  children,
  dealType,
  ...context
}: Props) {
  const navigation = useAppNavigation();
  return (
    <Touchable
      onPress={() => openDealItem(navigation, item, { ...context, type: dealType })}
      style={styles.row}
    >
      <StoredPicture
        style={styles.picture}
        uri={getSafeThumbnail(item, UserStore.isSafeSearchOff, 360)}
      />
      <View style={styles.words}>
        {badge}
        <BlackText fontSize={15} lineHeight={20} numberOfLines={2} text={item.itemTitle} />
        <BuyersText item={item} manyBuyers={0} />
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
