import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { checkNavigateInappropriate } from '../../catalog/checkNavigateInappropriate';
import { legacyCouponPrice } from '../../catalog/legacy/legacyCouponPrice';
import { openLegacyItem } from '../../catalog/legacy/openLegacyItem';
import { discountRateOf } from '../../catalog/price/discountRateOf';
import { discountRateText, priceLabel } from '../../catalog/price/priceLabel';
import { SalePrice } from '../../catalog/price/SalePrice';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import type { LegacyItem } from '../../net/records/LegacyItem';
import { RemotePicture } from '../../platform/RemotePicture';
import { EventStockGauge } from '../../reviews/programme/EventStockGauge';
import { UserStore } from '../../stores/UserStore';
import { BasicButton } from '../../ui/buttons/BasicButton';
import { Touchable } from '../../ui/buttons/Touchable';
import { ColorPalette } from '../../ui/ColorPalette';
import { getSafeThumbnail } from '../../ui/pictures/getSafeThumbnail';
import { BlackText } from '../../ui/text/BlackText';
import { RedText } from '../../ui/text/RedText';

interface Props {
  item: LegacyItem;
  isFrom: string;
}

export const ReviewEventItemComponent = observer(function ReviewEventItemComponent({
  item,
  isFrom,
}: Props) {
  const navigation = useAppNavigation();
  const {
    _id,
    itemTitle,
    teamPurchasePrice = 0,
    individualPurchasePrice,
    reviewEventStockNumber: left = 0,
  } = item;
  const couponPrice = legacyCouponPrice(item, teamPurchasePrice);
  const price = Math.floor(couponPrice ?? teamPurchasePrice);
  const rate = discountRateOf(price, individualPurchasePrice);
  const isOpen = left > 0;
  const open = (type?: string) => {
    if (!checkNavigateInappropriate(navigation, item)) return;
    openLegacyItem(navigation, {
      itemId: _id,
      itemInfo: item,
      enteringComponent: 'ReviewEventItemListScreen',
      type,
      isFrom,
    });
  };
  return (
    <Touchable
      accessibilityRole="none"
      onPress={isOpen ? () => open('reviewEventCouponDeal') : undefined}
      style={styles.card}
      testID="product-card"
    >
      <RemotePicture
        style={styles.picture}
        uri={getSafeThumbnail(item, UserStore.isSafeSearchOff)}
      />
      <View style={styles.words}>
        <BlackText fontSize={16} lineHeight={22} numberOfLines={2} text={itemTitle} />
        <View style={styles.price}>
          {rate > 0 && <RedText fontSize={16} fontWeight="bold" text={discountRateText(rate)} />}
          <SalePrice
            label={priceLabel({ couponApplied: couponPrice !== null })}
            labelProps={{ color: ColorPalette.text, fontSize: 14 }}
            amountProps={{ fontSize: 18 }}
            price={price}
          />
        </View>
        {isOpen ? (
          <View style={styles.foot}>
            <EventStockGauge left={left} />
            <BasicButton
              backgroundColor="#D9303A"
              eventDeal
              fontSize={14}
              height={32}
              onPress={() => open()}
              text="구매하기"
            />
          </View>
        ) : (
          <BasicButton
            backgroundColor={ColorPalette.gray60}
            eventDealClosed
            fontSize={14}
            height={32}
            text="준비된 물량이 소진되었어요"
          />
        )}
      </View>
    </Touchable>
  );
});

const styles = StyleSheet.create({
  card: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 16,
    paddingVertical: 12,
    backgroundColor: ColorPalette.white,
  },
  picture: { flex: 1.2, aspectRatio: 1, borderRadius: 8 },
  words: { flex: 2, gap: 8 },
  price: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  foot: {
    flexDirection: 'row',
    alignItems: 'flex-end',
    justifyContent: 'space-between',
    gap: 8,
  },
});
