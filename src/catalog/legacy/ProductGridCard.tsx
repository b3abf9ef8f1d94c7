import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import type { ProductDetailScreenParams } from '../../navigation/ProductDetailScreenParams';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import type { LegacyItem } from '../../net/records/LegacyItem';
import { UserStore } from '../../stores/UserStore';
import { checkNavigateInappropriate } from '../../ui/checkNavigateInappropriate';
import { GetRatingCount } from '../../ui/GetRatingCount';
import { getSafeThumbnail } from '../../ui/getSafeThumbnail';
import { Touchable } from '../../ui/Touchable';
import { BadgePill } from '../cards/BadgePill';
import { ProductItemCardBase } from '../cards/ProductItemCardBase';
import { useProductPrice } from '../price/useProductPrice';
import { dealPrice, getBadgeList, getDealOptionsInfo } from './legacyDeal';
import { openLegacyItem } from './openLegacyItem';

interface Props {
  item: LegacyItem;
  /** The place in the list: it decides on which side the wide margin lies. */
  index: number;
  isFrom: string;
  /** Where the buyer came from, for the product page. */
  type?: string;
  /** Of a product that has none of its own. */
  dealType?: string;
  /** The buyer holds a coupon of its seller, which comes on top of the deal. */
  hasBySellerSpecialCoupon?: boolean;
  /** What else the product page is told. */
  pageParams?: (item: LegacyItem) => ProductDetailScreenParams;
}

/** Half a row of an older product list. */
export const ProductGridCard = observer(function ProductGridCard({
  item,
  index,
  isFrom,
  type,
  dealType,
  hasBySellerSpecialCoupon = false,
  pageParams,
}: Props) {
  const navigation = useAppNavigation();
  const { _id, teamPurchasePrice = 0, individualPurchasePrice = 0, shippingInfo } = item;
  const deal = getDealOptionsInfo(item);
  const price = useProductPrice({
    itemId: _id,
    sellerId: item.sellerInfo?.sellerId ?? '',
    individualPurchasePrice,
    teamPurchasePrice: dealPrice(item),
  });
  const isDoubleDiscount = hasBySellerSpecialCoupon && price.couponApplied;
  const { getRating, getRatingCount } = GetRatingCount(item);
  const open = () => {
    if (!checkNavigateInappropriate(navigation, item)) return;
    openLegacyItem(navigation, {
      itemId: _id,
      itemInfo: item as never,
      enteringComponent: type,
      initialComponent: type,
      type: deal?.dealType ?? item.dealType ?? dealType,
      nonDealTeamPurchasePrice: deal || item.minDealTeamPurchasePrice ? teamPurchasePrice : 0,
      dealProductId: item.dealProductId,
      index,
      isFrom,
      ...pageParams?.(item),
    });
  };
  return (
    <View style={[styles.half, index % 2 ? styles.right : styles.left]}>
      <Touchable activeOpacity={1} onPress={open} testID="product-card">
        <ProductItemCardBase
          arrivalBadgeType={shippingInfo?.todayDeparture ? 'TODAY_DEPARTURE' : undefined}
          dealBadgeNode={getBadgeList(item).map((badge) => (
            <BadgePill key={badge.title} {...badge} />
          ))}
          discountRate={price.discountRate}
          imageSource={getSafeThumbnail(item, UserStore.isSafeSearchOff, 360)}
          isCouponAppliedPrice={price.couponApplied}
          originalPrice={individualPurchasePrice}
          priceName={isDoubleDiscount ? '더블할인가' : undefined}
          ratingCount={getRatingCount}
          ratingScore={Math.ceil(getRating * 10) / 10}
          salePrice={price.couponAppliedPrice ?? price.teamPurchasePrice}
          showCouponBadge={isDoubleDiscount && !item.characteristicItem?.couponAvailable}
          title={item.itemTitle ?? ''}
        />
      </Touchable>
    </View>
  );
});

const styles = StyleSheet.create({
  half: { width: '50%', paddingBottom: 24 },
  left: { paddingLeft: 16, paddingRight: 5 },
  right: { paddingLeft: 5, paddingRight: 16 },
});
