import { openLegacyItem } from '../../catalog/legacy/openLegacyItem';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import type { ItemCouponOffer } from '../../net/endpoints/deals';
import { alert } from '../../platform/dialogs';
import { ItemStore } from '../../stores/ItemStore';
import { ModalStore } from '../../stores/ModalStore';
import { UserStore } from '../../stores/UserStore';
import { showToast } from '../../stores/user/toast';
import { useOneAtATime } from '../../ui/hooks/useOneAtATime';
import { couponFailureText, issueSellerItemCoupon } from '../claimSellerCoupon';

async function claim({ itemId, sellerMarketingId }: ItemCouponOffer) {
  const response = await issueSellerItemCoupon(itemId!, sellerMarketingId);
  if (response?.status !== 200) return alert('', couponFailureText(response));
  const markReceived = (offer: ItemCouponOffer) =>
    offer._id === sellerMarketingId
      ? {
          ...offer,
          downloadedCouponsNum: (offer.downloadedCouponsNum ?? 0) + 1,
          isReceived: true,
        }
      : offer;
  ItemStore.setItemCouponInfoList(ItemStore.itemCouponInfoList.map(markReceived));
  ItemStore.setHighDiscountRateCouponItems(ItemStore.highDiscountRateCouponItems.map(markReceived));
  showToast('쿠폰 발급이 완료되었어요!', 1000);
}

/** Use this hook in an `observer`. */
export function useCouponOffer(offer: ItemCouponOffer, isFrom: string) {
  const navigation = useAppNavigation();
  const [isClaiming, run] = useOneAtATime();
  return {
    isClaiming,
    /** Also checks the user's coupons, because the offer may have been loaded before the sign-in. */
    isReceived:
      offer.isReceived === true ||
      UserStore.couponsInfo.some(({ couponInfo }) => couponInfo.sellerMarketingId === offer._id),
    claim: () => {
      if (UserStore.userInfo.needsLogin)
        ModalStore.setLoginModalState({ visible: true, type: 'NonSignUpUserCoupon' });
      else run(() => claim(offer));
    },
    openProduct: () =>
      openLegacyItem(navigation, {
        itemId: offer.itemId,
        itemInfo: offer,
        enteringComponent: 'CouponDealScreen',
        isFrom,
      }),
  };
}
