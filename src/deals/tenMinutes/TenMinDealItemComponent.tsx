import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { checkNavigateInappropriate } from '../../catalog/checkNavigateInappropriate';
import { BuyerCount } from '../../catalog/legacy/BuyerCount';
import { openDealItem, openLegacyItem } from '../../catalog/legacy/openLegacyItem';
import { priceLabel } from '../../catalog/price/priceLabel';
import { savingOf } from '../../catalog/price/savingOf';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import type { LegacyItem } from '../../net/records/LegacyItem';
import { RemotePicture } from '../../platform/RemotePicture';
import { UserStore } from '../../stores/UserStore';
import { won } from '../../text/won';
import { Touchable } from '../../ui/buttons/Touchable';
import { ColorPalette } from '../../ui/ColorPalette';
import { getSafeThumbnail } from '../../ui/pictures/getSafeThumbnail';
import { BlackText } from '../../ui/text/BlackText';
import { GrayText } from '../../ui/text/GrayText';
import { WhiteText } from '../../ui/text/WhiteText';
import { DealPrice } from '../DealPrice';
import { OrdersGauge } from '../OrdersGauge';

interface Props {
  item: LegacyItem;
  isFrom: string;
  enteringComponent: string;
  state?: 'before' | 'now' | 'after';
  nextHour?: number;
}

export const TenMinDealItemComponent = observer(function TenMinDealItemComponent({
  item,
  isFrom,
  enteringComponent,
  state,
  nextHour,
}: Props) {
  const navigation = useAppNavigation();
  const { teamPurchasePrice = 0, minDealTeamPurchasePrice = 0 } = item;
  const isOpen = state === 'now';
  const saving = savingOf(minDealTeamPurchasePrice, teamPurchasePrice);
  const open = () => {
    const context = {
      isFrom,
      enteringComponent,
      initialComponent: enteringComponent,
      type: 'tenMinDeal',
      isTenMinDealOpen: isOpen,
    };
    if (isOpen) openDealItem(navigation, item, context);
    else if (checkNavigateInappropriate(navigation, item))
      openLegacyItem(navigation, {
        ...context,
        itemId: item.itemId ?? item._id,
        itemInfo: item,
        nonDealTeamPurchasePrice: teamPurchasePrice,
      });
  };
  return (
    <Touchable activeOpacity={1} onPress={open} style={styles.card} testID="product-card">
      <View style={styles.picture}>
        <RemotePicture
          style={StyleSheet.absoluteFill}
          uri={getSafeThumbnail(item, UserStore.isSafeSearchOff, 360)}
        />
        {state && !isOpen && (
          <View style={styles.cover}>
            {(state === 'before' ? [`${nextHour}시`, '오픈 예정'] : ['종료', '되었습니다']).map(
              (line) => (
                <WhiteText fontSize={16} fontWeight="bold" key={line} text={line} />
              ),
            )}
          </View>
        )}
      </View>
      <View style={styles.words}>
        <BlackText fontSize={16} lineHeight={21} numberOfLines={2} text={item.itemTitle} />
        {isOpen && <OrdersGauge orders={item.totalOrderQuantity} unit="개" />}
        <View style={styles.price}>
          <DealPrice
            label={priceLabel({ dealLabel: '핫딜가' })}
            price={minDealTeamPurchasePrice}
            saving={saving}
          />
          {isOpen && saving > 0 && (
            <GrayText dark fontSize={13} text={`곧 ${won(teamPurchasePrice)}으로 돌아가요`} />
          )}
          {!isOpen && !item.totalRatingCount && <BuyerCount item={item} minShownBuyers={0} />}
        </View>
      </View>
    </Touchable>
  );
});

const styles = StyleSheet.create({
  card: {
    flex: 1,
    flexDirection: 'row',
    gap: 12,
    padding: 16,
    borderBottomWidth: 1,
    borderBottomColor: ColorPalette.hairline,
    backgroundColor: ColorPalette.white,
  },
  picture: {
    width: 128,
    height: 128,
    borderRadius: 12,
    overflow: 'hidden',
    backgroundColor: ColorPalette.ground,
  },
  cover: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    backgroundColor: '#00000080',
  },
  words: { flex: 1, gap: 8 },
  price: { flex: 1, justifyContent: 'flex-end', gap: 4 },
});
