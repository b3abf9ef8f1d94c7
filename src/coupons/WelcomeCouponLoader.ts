import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { acceptCouponGift } from '../links/acceptCouponGift';
import { BackendApis } from '../net/BackendApis';
import { MainStackStore } from '../stores/MainStackStore';
import { ifSameSession } from '../stores/sync/ifSameSession';
import { UserStore } from '../stores/UserStore';

async function getUserWelcomeCoupon() {
  await acceptCouponGift();
  const response = await ifSameSession(BackendApis.getUserWelcomeCoupon());
  if (response?.status !== 200 || !response.data) return void (await UserStore.loadUserCoupons());
  await UserStore.loadNewCoupon(response.data);
  const { initialDynamicLinkParams } = UserStore.userInfo;
  UserStore.changeUserInfo({
    initialDynamicLinkParams: { ...initialDynamicLinkParams, checkedAt: new Date().toISOString() },
  });
  MainStackStore.setWelcomeCouponId(response.data._id);
  MainStackStore.setShowWelcomeCouponModal(true);
}

/** Whether the announced coupon can't be used anymore, for example because the user has already paid with it. */
function isAnnouncementOutdated() {
  const { showWelcomeCouponModal, welcomeCouponId } = MainStackStore;
  return (
    showWelcomeCouponModal &&
    welcomeCouponId !== undefined &&
    !UserStore.couponsInfo.some(({ _id }) => _id === welcomeCouponId)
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
