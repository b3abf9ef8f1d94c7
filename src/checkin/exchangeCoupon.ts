import { BackendApis } from '../net/BackendApis';
import { alert } from '../platform/dialogs';
import { UserStore } from '../stores/UserStore';
import { dailyCheckIn } from '../stores/user/points';

const tell = (message: string) => alert('', message, [{ text: '확인' }]);

/** The special coupon costs less than it is worth. */
const special = { origin: 'daily_check_in_special_1000', cost: 500 };

/** One at a time, also after the shop was left and opened again. */
let isExchanging = false;

async function exchange(coupon: string, title: string): Promise<boolean> {
  const answer = await BackendApis.recordReceivedCoupon(dailyCheckIn, {
    modalProps: coupon,
    couponModalTitle: title,
  });
  await UserStore.loadUserCoupons();
  if (answer?.status === 200 && answer.data) {
    const { origin, value } = answer.data;
    const cost = origin === special.origin ? special.cost : value;
    UserStore.setAccumulatedPoints(UserStore.accumulatedPoints - cost);
    return true;
  }
  // Without an answer nobody knows whether they were spent.
  if (!answer) UserStore.loadAccumulatedPoints();
  tell(
    answer?.status === 201
      ? '이미 오늘 쿠폰을 변경하셨어요 \n 쿠폰은 내일 변경할 수 있어요'
      : '인터넷 연결이 불안정하여 쿠폰 발급에 실패했어요\n 다음에 다시 시도해 주세요',
  );
  return false;
}

/** Answers whether the buyer has the coupon; nothing while another one is being exchanged. */
export async function exchangeCoupon(coupon: string, title: string): Promise<boolean | undefined> {
  if (isExchanging) return undefined;
  isExchanging = true;
  try {
    return await exchange(coupon, title);
  } finally {
    isExchanging = false;
  }
}
