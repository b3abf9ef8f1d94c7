/*
 * Lists the coupons that expire within a day in a centered modal. A tap on a row passes the
 * coupon's condition through the modal's `close` to `openCouponTarget`, which picks the screen to
 * open. The parent owns the visibility, and the modal asks it to hide through `setShowModal`.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet } from 'react-native';
import { AppConfig } from '../config/AppConfig';
import { mainStack } from '../navigation/mainStack';
import type { CouponCondition } from '../net/records/UserCoupon';
import { Touchable } from '../ui/buttons/Touchable';
import { ColorPalette } from '../ui/ColorPalette';
import { CenteredModal } from '../ui/modals/CenteredModal';
import { BlackText } from '../ui/text/BlackText';
import { GrayText } from '../ui/text/GrayText';
import { CouponComponent } from './CouponComponent';
import { CouponRows } from './CouponRows';
import { getExpiringCoupons } from './getExpiringCoupons';

/**
 * Opens the screen where the coupon applies. Don't merge it with `useCoupon`, which supports fewer deals and sends
 * other `isFrom` values.
 */
function openCouponTarget(condition?: CouponCondition) {
  // A coupon without a condition has no `type`, so no case matches and the tap only closes the
  // modal.
  const { type, itemIds = [], screenName, sellerId, itemId } = condition ?? {};
  switch (type) {
    case 'summerDeal24':
      return mainStack.navigate('WebviewScreen', {
        url: `${AppConfig.shopUrl}/deals/summer-deal-24`,
        enteringComponent: 'SummerDeal24#CouponModal',
        isFrom: 'SummerDeal24#Coupon',
      });
    // These deals share one screen. For `LureDeal` this differs from the card's own button, which
    // leads to the main tabs.
    case 'TimeDeal':
    case 'LureDeal':
    case 'GoldenTimeDeal':
      // `push` adds a new screen even if the same one is already open below.
      return mainStack.push('TimeDealScreen');
    case 'CertainTimeDealItems':
      // Only the first product opens, so the ids `a` and `b` lead to `a`. An empty list leads
      // nowhere.
      if (!itemIds[0]) return;
      return mainStack.push('ProductDetailScreen', {
        itemId: itemIds[0],
        isFrom: 'CertainTimeDealItemsCouponModal',
      });
    case 'CertainItemScreen':
      return mainStack.navigate('CertainItemScreen', { screenName });
    case 'bySeller':
      // The seller's page wins if the condition names both a seller and a product.
      if (sellerId) {
        return mainStack.navigate('SellerItemsScreen', { sellerInfo: { _id: sellerId } });
      }
      if (!itemId) return;
      return mainStack.push('ProductDetailScreen', {
        itemId,
        enteringComponent: 'CouponModal',
        isFrom: 'BySellerCouponModal',
      });
  }
}

interface Props {
  showModal: boolean;
  setShowModal: (isShown: boolean) => void;
}

export const ExpiringCouponModal = observer(function ExpiringCouponModal({
  showModal,
  setShowModal,
}: Props) {
  // The hint under a card appears only if the coupon has a condition. A condition that lacks its
  // ids still shows the hint, although `openCouponTarget` then returns without navigating.
  return (
    <CenteredModal
      hasCloseButton
      backdropOpacity={0.33}
      name="24시간 이내 만료 쿠폰"
      onClose={() => setShowModal(false)}
      style={styles.card}
      visible={showModal}
      width={290}
    >
      {(close) => (
        <>
          <BlackText fontSize={16} fontWeight="bold" text="24시간 이내 만료 쿠폰" />
          <CouponRows
            coupons={getExpiringCoupons()}
            renderCoupon={(coupon) => (
              <Touchable onPress={() => close(() => openCouponTarget(coupon.condition))}>
                <CouponComponent item={coupon} />
                {coupon.condition && (
                  <GrayText dark fontSize={12} style={styles.hint} text="쿠폰 상품 보러가기 〉" />
                )}
              </Touchable>
            )}
          />
          <GrayText dark fontSize={14} text="* 상품 결제 화면에서 이용 가능합니다." />
        </>
      )}
    </CenteredModal>
  );
});

/**
 * The card centers its children, while `hint` aligns its text to the right within the row.
 */
const styles = StyleSheet.create({
  card: {
    alignItems: 'center',
    gap: 12,
    paddingVertical: 20,
    backgroundColor: ColorPalette.ground,
  },
  hint: { paddingVertical: 6, textAlign: 'right' },
});
