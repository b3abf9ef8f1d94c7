import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { openLegacyItem } from '../../catalog/legacy/openLegacyItem';
import { useProductPrice } from '../../catalog/price/useProductPrice';
import { wholeRate } from '../../catalog/price/wholeRate';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import type { LegacyItem } from '../../net/records/LegacyItem';
import { StoredPicture } from '../../platform/StoredPicture';
import { UserStore } from '../../stores/UserStore';
import { withCommas } from '../../text/withCommas';
import { won } from '../../text/won';
import { BasicButton } from '../../ui/BasicButton';
import { BlackText } from '../../ui/BlackText';
import { ColorPalette } from '../../ui/ColorPalette';
import { checkNavigateInappropriate } from '../../ui/checkNavigateInappropriate';
import { getSafeThumbnail } from '../../ui/getSafeThumbnail';
import { RedText } from '../../ui/RedText';
import { TextAtom } from '../../ui/TextAtom';
import { Touchable } from '../../ui/Touchable';

const fullStock = 10;

/** A product of the review event, with what is left of it. Once that is gone, it can no longer be opened from here. */
export const ReviewEventItemComponent = observer(function ReviewEventItemComponent({
  item,
  isFrom,
}: {
  item: LegacyItem;
  isFrom: string;
}) {
  const navigation = useAppNavigation();
  const {
    _id,
    itemTitle,
    teamPurchasePrice = 0,
    individualPurchasePrice = 0,
    reviewEventStockNumber: left = 0,
  } = item;
  const { couponAppliedPrice } = useProductPrice({
    itemId: _id,
    sellerId: item.sellerInfo?.sellerId ?? '',
    teamPurchasePrice,
    individualPurchasePrice,
  });
  const price = couponAppliedPrice ?? teamPurchasePrice;
  const rate = wholeRate(price, individualPurchasePrice);
  const isOpen = left > 0;
  const open = () => {
    if (!checkNavigateInappropriate(navigation, item)) return;
    openLegacyItem(navigation, {
      itemId: _id,
      itemInfo: item as never,
      enteringComponent: 'ReviewEventItemListScreen',
      type: 'reviewEventCouponDeal',
      isFrom,
    });
  };
  return (
    <Touchable onPress={isOpen ? open : undefined} style={styles.card} testID="product-card">
      <StoredPicture
        style={styles.picture}
        uri={getSafeThumbnail(item, UserStore.isSafeSearchOff)}
      />
      <View style={styles.words}>
        <BlackText fontSize={16} lineHeight={22} numberOfLines={2} text={itemTitle} />
        <View style={styles.line}>
          {rate > 0 && <RedText fontSize={16} fontWeight="bold" text={`${rate}%`} />}
          {couponAppliedPrice !== null && <BlackText fontWeight="bold" text="쿠폰가" />}
          <BlackText fontSize={18} fontWeight="bold" text={won(price)} />
        </View>
        {isOpen ? (
          <View style={styles.line}>
            <View style={styles.stock}>
              <TextAtom
                color="#C9252E"
                fontSize={12}
                fontWeight="bold"
                text={`${withCommas(left)}개 남았어요`}
              />
              <View style={styles.track}>
                <View
                  style={[styles.fill, { width: `${Math.max(0, 1 - left / fullStock) * 100}%` }]}
                />
              </View>
            </View>
            <BasicButton
              backgroundColor="#D9303A"
              eventDeal
              fontSize={14}
              height={32}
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
  line: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  stock: { flex: 1, gap: 4 },
  track: {
    height: 16,
    // The round end that is there even before anybody has bought.
    paddingRight: 16,
    borderRadius: 12,
    overflow: 'hidden',
    backgroundColor: '#ffdbdb',
  },
  fill: { height: 16, minWidth: 16, borderRadius: 12, backgroundColor: '#EC4F48' },
});
