import { useEffect, useState } from 'react';
import { BackendApis } from '../../net/BackendApis';
import type { Order, OrderState } from '../../net/records/Order';
import { inAppReview } from '../../reviews/inAppReview';
import { UserStore } from '../../stores/UserStore';
import { hasGatheringEnded } from '../../teams/gatheringWindow';

type Seller = NonNullable<
  NonNullable<Awaited<ReturnType<typeof BackendApis.getSellerInfo>>>['data']
>;
export type EndOrderModalName = 'share' | 'coupon' | 'envelope';

const withoutModal = ['newUserOnlyViral', 'linkShareOnlyViral'];

/**
 * Selects the modal that opens after a purchase. Pass an up-to-date `order`, because the seller's coupon is added to
 * the order after the payment.
 */
export function useEndOrderModals(order: Order | undefined, orderState: OrderState) {
  const [openModal, setOpenModal] = useState<EndOrderModalName>();
  const [seller, setSeller] = useState<Seller>();
  const isOverProduced = orderState === 'isOverProducedItem';

  // biome-ignore lint/correctness/useExhaustiveDependencies: must run only once for each order
  useEffect(() => {
    if (!order) return;
    const { itemInfo, teamDealInfo, status } = order;
    const { characteristicItem, isCashbackItem } = itemInfo;
    if (characteristicItem?.isGrovioItem) {
      inAppReview(UserStore.userInfo);
      return;
    }
    if (isCashbackItem) return setOpenModal('envelope');
    if (
      characteristicItem?.isReviewExperienceItem ||
      withoutModal.includes(characteristicItem?.dealType ?? '')
    )
      return;

    BackendApis.getSellerInfo(itemInfo.sellerId ?? '').then((response) => {
      if (response?.status === 200 && response.data?.permanentMarks?.didAgreeIssuingCoupon)
        return setSeller(response.data);
      const isOwnTeam = teamDealInfo?.creatorId === UserStore.userInfo._id;
      const isGathering = status === 'team-gathering' && !hasGatheringEnded(order);
      if (isGathering && (isOwnTeam || response?.status !== 200))
        setOpenModal((current) => current ?? 'share');
    });
  }, [order?._id]);

  const hasEnded = order !== undefined && hasGatheringEnded(order);
  useEffect(() => {
    if (hasEnded) setOpenModal((current) => (current === 'share' ? undefined : current));
  }, [hasEnded]);

  const couponSeller = order?.permanentMarks?.bySellerCouponId ? seller : undefined;
  useEffect(() => {
    if (couponSeller && !isOverProduced) setOpenModal((current) => current ?? 'coupon');
  }, [couponSeller, isOverProduced]);

  return {
    openModal,
    setOpenModal,
    /** The seller who has issued a coupon for the purchase. */
    couponSeller,
  };
}
