import { BackendApis } from '../net/BackendApis';
import { isGiven } from '../net/given';
import { createChange } from '../net/lostAnswers';
import type { Answer } from '../net/service';
import { alert } from '../platform/dialogs';
import { askUntil } from '../stores/askUntil';
import { UserStore } from '../stores/UserStore';
import { dailyCheckIn } from '../stores/user/points';
import { asObject } from '../text/asObject';

interface Exchange {
  /** As the buyer reads it. */
  title: string;
  coupon?: string;
  water?: '10g' | '120g';
}

/** The balance and the coupons are what the backend says, whoever has loaded them meanwhile. */
const loadWhatChanged = ({ coupon }: Exchange) =>
  Promise.all([UserStore.loadAccumulatedPoints(), coupon && UserStore.loadUserCoupons()]);

const send = ({ title, coupon, water }: Exchange) =>
  water
    ? BackendApis.setGrovioWaterPoint(water, dailyCheckIn)
    : BackendApis.recordReceivedCoupon(dailyCheckIn, {
        modalProps: coupon,
        couponModalTitle: title,
      });

export const tellUnknown = (title: string) =>
  alert(
    '',
    `포인트로 ${asObject(title)} 받았는지 확인하지 못했어요.\n 남은 포인트를 확인해 주세요.`,
  );

/** Only the balance shows whether points were spent. */
export const exchanges = createChange<Exchange, Answer>({
  name: 'pointExchange',
  tell(_outcome, asked) {
    loadWhatChanged(asked);
    tellUnknown(asked.title);
  },
});

/** Gives something for points. Answers the status, or nothing while nobody knows whether it was given. */
export async function exchange(asked: Exchange): Promise<number | undefined> {
  const { accumulatedPoints: before } = UserStore;
  const answer = await exchanges.request(asked, () => send(asked));
  if (answer === 'not done' || !isGiven(answer)) await loadWhatChanged(asked);
  else
    await Promise.all([
      askUntil(UserStore.loadAccumulatedPoints, () => UserStore.accumulatedPoints !== before),
      asked.coupon && UserStore.loadNewCoupon(),
    ]);
  return answer === 'not done' ? 0 : answer?.status;
}

/** The points may have been spent on another phone. */
export const refused = 400;
export const tellRefused = () =>
  alert('', '포인트를 교환하지 못했어요.\n 남은 포인트를 확인해 주세요.');
