import { BackendApis } from '../net/BackendApis';
import type { ServiceResponse } from '../net/service';
import { alert } from '../platform/dialogs';
import { MainStackStore } from '../stores/MainStackStore';
import { ifSameSession } from '../stores/sync/ifSameSession';
import { UserStore } from '../stores/UserStore';

const giftExpiredStatus = 2001;

/** `showNotice` decides when to open the notice about an expired gift. */
export async function acceptCouponGift(
  showNotice = (open: () => void) => open(),
): Promise<ServiceResponse | undefined> {
  const response = await ifSameSession(BackendApis.getUserCouponGiftCoupon());
  if (response?.status === 200 && response.data) {
    UserStore.addCoupon(response.data);
    MainStackStore.setWelcomeCoupon(response.data);
    MainStackStore.setShowWelcomeCouponModal(true);
  } else if (response?.status === giftExpiredStatus) {
    showNotice(() =>
      alert('', '친구가 보내준 주미보 특별쿠폰 선물은 아쉽게도 시간 혹은 인원이 만료되었어요.'),
    );
  }
  return response;
}
