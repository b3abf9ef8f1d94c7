import { alert } from '../platform/dialogs';
import {
  exchangePoints,
  exchangeRejectedStatus,
  showExchangeRejected,
  showExchangeUnconfirmed,
} from './exchangePoints';

/** Returns whether the backend has confirmed the coupon. If not, informs the user. */
export async function exchangePointsForCoupon(coupon: string, title: string): Promise<boolean> {
  const status = await exchangePoints({ coupon, title });
  if (status === 200) return true;
  if (status === undefined) showExchangeUnconfirmed(title);
  else if (status === exchangeRejectedStatus) showExchangeRejected();
  else
    alert(
      '',
      status === 201
        ? '이미 오늘 쿠폰을 변경하셨어요 \n 쿠폰은 내일 변경할 수 있어요'
        : '인터넷 연결이 불안정하여 쿠폰 발급에 실패했어요\n 다음에 다시 시도해 주세요',
    );
  return false;
}
