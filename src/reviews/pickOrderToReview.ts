import type { Order } from '../net/records/Order';
import type { PermanentMarks } from '../net/records/UserInfo';
import { toEpochMs, toKoreanTime } from '../text/toKoreanTime';
import { findReviewDraft } from './write/reviewDrafts';

const hourMs = 3_600_000;
const thirtyDaysMs = 30 * 24 * hourMs;
/** In won. Cheaper products are not worth the question. */
const minPrice = 900;

/**
 * Returns the start of the day on which the courier reported the delivery, from a text such as "2024.03.01 09:05".
 * `NaN` if the parcel isn't delivered.
 */
function deliveredOn({ shippingInfo }: Order): number {
  const { kind, timeString } = shippingInfo?.trackingDetail?.at(-1) ?? {};
  if (kind !== '배달완료' && kind !== '배송완료') return Number.NaN;
  return toKoreanTime(timeString).startOfDay().valueOf();
}

/** Returns the delivered order that was paid first, of those that the user hasn't been asked about. */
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
        // A rating without text would replace what the user has already written.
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
