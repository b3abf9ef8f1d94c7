import { reaction } from 'mobx';
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { acceptCouponGift } from '../links/acceptCouponGift';
import { BackendApis } from '../net/BackendApis';
import { AutoPopupStore } from '../stores/AutoPopupStore';
import { MainStackStore } from '../stores/MainStackStore';
import { ifSameSession } from '../stores/sync/ifSameSession';
import { UserStore } from '../stores/UserStore';

/** New members get several coupons of the same origin at once, but the backend announces only one of them. */
function hasAnnouncedCoupon() {
  const { _id, couponInfo } = MainStackStore.welcomeCoupon ?? {};
  return UserStore.couponsInfo.some(
    (coupon) =>
      coupon._id === _id ||
      (couponInfo?.origin !== undefined && coupon.couponInfo.origin === couponInfo.origin),
  );
}

async function getUserWelcomeCoupon() {
  await acceptCouponGift((openNotice) => AutoPopupStore.openInTurn('expiredGift', openNotice));
  const response = await ifSameSession(BackendApis.getUserWelcomeCoupon());
  if (response?.status !== 200 || !response.data) return void (await UserStore.loadUserCoupons());
  MainStackStore.setWelcomeCoupon(response.data);
  const coupons = UserStore.loadNewCoupon(response.data);
  const wasListed = hasAnnouncedCoupon();
  await coupons;
  const { initialDynamicLinkParams } = UserStore.userInfo;
  UserStore.changeUserInfo({
    initialDynamicLinkParams: { ...initialDynamicLinkParams, checkedAt: new Date().toISOString() },
  });
  // The user may have paid with the coupon while the list was loading.
  const isUsed = wasListed && !hasAnnouncedCoupon();
  MainStackStore.setShowWelcomeCouponModal(!isUsed);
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
  // Closes the announcement when the last announced coupon has been used. A coupon that never was in the list can't have
  // been used.
  useEffect(
    () =>
      reaction(
        () => MainStackStore.showWelcomeCouponModal && hasAnnouncedCoupon(),
        (isShownWithCoupon) => {
          if (!isShownWithCoupon) MainStackStore.setShowWelcomeCouponModal(false);
        },
      ),
    [],
  );
  return null;
});
