import { useRef } from 'react';
import { alert } from '../platform/dialogs';
import type { ItemCoupon } from '../stores/item/itemState';
import { UserStore } from '../stores/UserStore';
import { claimSellerCoupon } from './claimSellerCoupon';
import { FollowSheet } from './FollowSheet';

/**
 * Claiming a coupon first turns on the seller's notifications. If the coupon request then fails, the user can retry.
 */
const pendingFollowCoupons = new Set<string>();

async function followForCoupon(sellerId: string, itemId: string, offer: ItemCoupon) {
  const { followingSellerIds = [], alarmingSellerIds = [] } = UserStore.userInfo;
  const isFollowed =
    followingSellerIds.includes(sellerId) ||
    (await UserStore.updateUserSellerFollowing(sellerId, 1));
  const isAlarmOn =
    alarmingSellerIds.includes(sellerId) ||
    (await UserStore.updateUserAgreeFollowAlarm(sellerId, 1));
  const claim = await claimSellerCoupon(itemId, offer);
  return claim.isClaimed && !(isFollowed && isAlarmOn)
    ? { ...claim, message: '알림 기능 설정 중 오류가 발생했습니다. 잠시 후 다시 시도해주세요.' }
    : claim;
}

interface Props {
  modalVisible: boolean;
  setModalVisible: (isVisible: boolean) => void;
  sellerId: string;
  itemId: string;
  each: ItemCoupon;
}

/** A sheet that offers a coupon for turning on a seller's notifications. */
export function FollowAlarmModal({ modalVisible, setModalVisible, sellerId, itemId, each }: Props) {
  const isBusy = useRef(false);
  const handlePress = async (close: () => void) => {
    if (isBusy.current) return;
    const offerKey = `${UserStore.userInfo._id} ${each._id}`;
    const isAlarmOn = UserStore.userInfo.alarmingSellerIds?.includes(sellerId);
    if (isAlarmOn && !pendingFollowCoupons.has(offerKey)) {
      return alert('', '이미 해당 판매자의 알림을 받고 있어 추가로 쿠폰을 받을 수 없어요.');
    }
    isBusy.current = true;
    pendingFollowCoupons.add(offerKey);
    const { isClaimed, message } = await followForCoupon(sellerId, itemId, each);
    if (isClaimed) pendingFollowCoupons.delete(offerKey);
    isBusy.current = false;
    alert('', message);
    if (isClaimed) close();
  };
  return (
    <FollowSheet
      button={{ text: '알림 설정하고 쿠폰받기', onPress: handlePress }}
      modalVisible={modalVisible}
      name="판매자 소식 알림"
      picture="DoubleTicket"
      setModalVisible={setModalVisible}
      text="할인 행사가 열리면 알림으로 알려 드려요."
      title="판매자 소식을 받고 쿠폰도 받으세요"
    />
  );
}
