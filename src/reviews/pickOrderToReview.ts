import type { Order } from '../net/records/Order';
import type { PermanentMarks } from '../net/records/UserInfo';
import { toEpochMs, toKoreanTime } from '../text/toKoreanTime';
import { findReviewDraft } from './write/reviewDrafts';

const hourMs = 3_600_000;
const thirtyDaysMs = 30 * 24 * hourMs;
/** In won. Only more expensive products are picked. */
const minPrice = 900;

/** Returns `NaN` if the courier hasn't reported the delivery. */
function deliveredOn({ shippingInfo }: Order): number {
  const { kind, timeString } = shippingInfo?.trackingDetail?.at(-1) ?? {};
  if (kind !== '배달완료' && kind !== '배송완료') return Number.NaN;
  return toKoreanTime(timeString).startOfDay().valueOf();
}

/** Returns the order that the user should be asked to review. Prefers the order that was paid first. */
export function pickOrderToReview(
  arrivedOrders: readonly Order[],
  mark: PermanentMarks['reviewNudgeModal'],
  now: number,
): Order | undefined {
  const paidAt = (order: Order) => toEpochMs(order.payedAt);
  const [first] = arrivedOrders
    .filter(({ _id }) => !mark?.updatedAt || !(_id! in mark))
    .filter(
      (order) =>
        order.status === 'arrived' &&
        // Skips orders with a draft, because a quick rating in the dialog would replace the draft.
        !findReviewDraft(order._id!) &&
        !order.itemInfo.characteristicItem?.isReviewExperienceItem &&
        !order.itemInfo.isReviewEventSKU &&
        order.itemInfo.teamPurchasePrice > minPrice &&
        now - paidAt(order) < thirtyDaysMs &&
        now - deliveredOn(order) > hourMs,
    )
    .sort((a, b) => paidAt(a) - paidAt(b));
  return first;
}
