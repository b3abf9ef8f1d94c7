import { observer } from 'mobx-react-lite';
import type { ProductDetailScreenParams } from '../../navigation/ProductDetailScreenParams';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import type { LegacyItem } from '../../net/records/LegacyItem';
import { ItemStore } from '../../stores/ItemStore';
import { UserStore } from '../../stores/UserStore';
import { getSafeThumbnail } from '../../ui/pictures/getSafeThumbnail';
import { COUPON_BADGE } from '../cards/badges';
import { ProductItemCardBase } from '../cards/ProductItemCardBase';
import { checkNavigateInappropriate } from '../checkNavigateInappropriate';
import { getTreasureHuntEnteringComponent, priceLabel } from '../price/priceLabel';
import { HalfRowCard } from './HalfRowCard';
import { ItemInfoFormulator } from './ItemInfoFormulator';
import { openLegacyItem } from './openLegacyItem';
import { RatingComponentVer2 } from './RatingComponentVer2';

interface Props {
  item: LegacyItem;
  /** Even indexes are in the left column. */
  index: number;
  isFrom: string;
  /** Passed to the product page as `enteringComponent`. */
  type?: string;
  /** Deal type for products that have none. The value `Grovio_Harvest` also changes the price label. */
  dealType?: string;
  pageParams?: (item: LegacyItem) => ProductDetailScreenParams;
}

interface SellerOffer {
  /** Whether the seller's coupon applies on top of the deal. */
  hasBySellerSpecialCoupon?: boolean;
}

const bigDealTypeOf = ({ generalOptionId, unitOptionId }: LegacyItem) =>
  (generalOptionId || unitOptionId) && ItemStore.bigDealInfo?.isCatalogAllowed
    ? ItemStore.bigDealInfo.dealType
    : undefined;

/** A product card for two-column lists. The product comes from a REST endpoint. */
export const ProductGridCard = observer(function ProductGridCard({
  item,
  index,
  isFrom,
  type,
  dealType,
  pageParams,
}: Props) {
  const navigation = useAppNavigation();
  const { _id, teamPurchasePrice = 0, individualPurchasePrice = 0 } = item;
  const deal = ItemInfoFormulator.getDealOptionsInfo(item);
  const extraParams = pageParams?.(item);
  const { hasBySellerSpecialCoupon } = (extraParams?.payload ?? {}) as SellerOffer;
  const label = priceLabel(
    {
      dealLabel: hasBySellerSpecialCoupon ? '더블할인가' : undefined,
      couponApplied:
        !hasBySellerSpecialCoupon && ItemInfoFormulator.getDisplayPriceType(item) === 'couponPrice',
      discountRate: ItemInfoFormulator.getDiscountRate(item),
    },
    getTreasureHuntEnteringComponent(item) ?? dealType,
  );
  const badges = ItemInfoFormulator.getBadgeList(item);
  if (hasBySellerSpecialCoupon && !badges.includes(COUPON_BADGE)) badges.push(COUPON_BADGE);
  const open = () => {
    if (!checkNavigateInappropriate(navigation, item)) return;
    openLegacyItem(navigation, {
      itemId: _id,
      itemInfo: item,
      enteringComponent: type,
      initialComponent: type,
      type: deal?.dealType ?? bigDealTypeOf(item) ?? item.dealType ?? dealType,
      nonDealTeamPurchasePrice: deal || item.minDealTeamPurchasePrice ? teamPurchasePrice : 0,
      dailyCheckInRewardPrice: teamPurchasePrice / 100,
      dealProductId: item.dealProductId,
      index,
      isFrom,
      ...extraParams,
    });
  };
  return (
    <HalfRowCard activeOpacity={1} index={index} onPress={open}>
      <ProductItemCardBase
        arrivalBadgeType={ItemInfoFormulator.getArrivalBadgeType(item)}
        badges={badges}
        imageSource={getSafeThumbnail(item, UserStore.isSafeSearchOff, 360)}
        originalPrice={individualPurchasePrice}
        priceLabel={label}
        reviewNode={<RatingComponentVer2 item={item} />}
        salePrice={ItemInfoFormulator.getDisplayedPrice(item)}
        title={item.itemTitle ?? ''}
      />
    </HalfRowCard>
  );
});
