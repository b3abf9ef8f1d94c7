import { useEffect, useState } from 'react';
import { BackendApis } from '../../net/BackendApis';
import type { Order, OrderState } from '../../net/records/Order';
import { inAppReview } from '../../reviews/inAppReview';
import { UserStore } from '../../stores/UserStore';
import { hasGatheringEnded } from '../../teams/gatheringWindow';

type Seller = NonNullable<
  NonNullable<Awaited<ReturnType<typeof BackendApis.getSellerInfo>>>['data']
>;
export type EndModal = 'share' | 'coupon' | 'envelope';

const withoutModal = ['newUserOnlyViral', 'linkShareOnlyViral'];

/**
 * What opens by itself after a purchase: what came back in money, the seller's thanks, or the way to fill the team.
 * `order` is the latest record: the coupon arrives a moment after the payment.
 */
export function useEndModals(order: Order | undefined, orderState: OrderState) {
  const [opened, setOpened] = useState<EndModal>();
  const [seller, setSeller] = useState<Seller>();
  const isOverProduced = orderState === 'isOverProducedItem';

  // biome-ignore lint/correctness/useExhaustiveDependencies: decided once for each purchase
  useEffect(() => {
    if (!order) return;
    const { itemInfo, teamDealInfo, status } = order;
    const { characteristicItem, isCashbackItem } = itemInfo;
    if (characteristicItem?.isGrovioItem) {
      inAppReview(UserStore.userInfo);
      return;
    }
    if (isCashbackItem) return setOpened('envelope');
    if (
      characteristicItem?.isReviewExperienceItem ||
      withoutModal.includes(characteristicItem?.dealType ?? '')
    )
      return;

    BackendApis.getSellerInfo(itemInfo.sellerId ?? '').then((answer) => {
      if (answer?.status === 200 && answer.data?.permanentMarks?.didAgreeIssuingCoupon)
        return setSeller(answer.data);
      const isOwnTeam = teamDealInfo?.creatorId === UserStore.userInfo._id;
      const isGathering = status === 'team-gathering' && !hasGatheringEnded(order);
      if (isGathering && (isOwnTeam || answer?.status !== 200))
        setOpened((before) => before ?? 'share');
    });
  }, [order?._id]);

  const isOver = order !== undefined && hasGatheringEnded(order);
  useEffect(() => {
    if (isOver) setOpened((before) => (before === 'share' ? undefined : before));
  }, [isOver]);

  const couponFrom = order?.permanentMarks?.bySellerCouponId ? seller : undefined;
  useEffect(() => {
    if (couponFrom && !isOverProduced) setOpened((before) => before ?? 'coupon');
  }, [couponFrom, isOverProduced]);

  return {
    opened,
    setOpened,
    /** Who has sent a coupon for the purchase. */
    couponFrom,
  };
}
