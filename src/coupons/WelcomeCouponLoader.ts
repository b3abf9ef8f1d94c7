import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { acceptCouponGift } from '../links/acceptCouponGift';
import { BackendApis } from '../net/BackendApis';
import { AutoPopupStore } from '../stores/AutoPopupStore';
import { MainStackStore } from '../stores/MainStackStore';
import { ifSameSession } from '../stores/sync/ifSameSession';
import { UserStore } from '../stores/UserStore';

async function getUserWelcomeCoupon() {
  await acceptCouponGift((openNotice) => AutoPopupStore.openInTurn('expiredGift', openNotice));
  const response = await ifSameSession(BackendApis.getUserWelcomeCoupon());
  if (response?.status !== 200 || !response.data) return void (await UserStore.loadUserCoupons());
  await UserStore.loadNewCoupon(response.data);
  const { initialDynamicLinkParams } = UserStore.userInfo;
  UserStore.changeUserInfo({
    initialDynamicLinkParams: { ...initialDynamicLinkParams, checkedAt: new Date().toISOString() },
  });
  MainStackStore.setWelcomeCoupon(response.data);
  MainStackStore.setShowWelcomeCouponModal(true);
}

/**
 * Whether the announced coupon can't be used anymore, for example because the user has already paid with it, and no
 * other coupon of the same origin is left. New members get several coupons at once.
 */
function isAnnouncementOutdated() {
  const { showWelcomeCouponModal, welcomeCoupon } = MainStackStore;
  if (!showWelcomeCouponModal || !welcomeCoupon?._id) return false;
  const origin = welcomeCoupon.couponInfo?.origin;
  return !UserStore.couponsInfo.some(
    ({ _id, couponInfo }) =>
      _id === welcomeCoupon._id || (origin !== undefined && couponInfo.origin === origin),
  );
}

/** After the sign-in, loads the coupons that the guest was promised. */
export const WelcomeCouponLoader = observer(() => {
  const { isNewUser, userInfo } = UserStore;
  const isDue =
    isNewUser && Boolean(userInfo.phoneNumber) && !userInfo.initialDynamicLinkParams?.checkedAt;
  useEffect(() => {
    if (!isDue) return;
    UserStore.setIsNewUser(false);
    MainStackStore.setIsWelcomeCouponAwaited(true);
    getUserWelcomeCoupon().finally(() => MainStackStore.setIsWelcomeCouponAwaited(false));
  }, [isDue]);
  const isOutdated = isAnnouncementOutdated();
  useEffect(() => {
    if (isOutdated) MainStackStore.setShowWelcomeCouponModal(false);
  }, [isOutdated]);
  return null;
});
