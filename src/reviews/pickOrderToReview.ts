import type { Order } from '../net/records/Order';
import type { PermanentMarks } from '../net/records/UserInfo';
import { toEpochMs, toKoreanTime } from '../text/toKoreanTime';
import { findReviewDraft } from './write/reviewDrafts';

const hourMs = 3_600_000;
const thirtyDaysMs = 30 * 24 * hourMs;
/** Cheaper goods are not worth the question. */
const minPrice = 900;

/** The start of the day on which the parcel company reported the delivery, from a text such as "2024.03.01 09:05". */
function deliveredOn({ shippingInfo }: Order): number {
  const { kind, timeString } = shippingInfo?.trackingDetail?.at(-1) ?? {};
  if (kind !== '배달완료' && kind !== '배송완료') return Number.NaN;
  return toKoreanTime(timeString).startOfDay().valueOf();
}

/** The delivered order that was paid first among those about which the user has not been asked yet. */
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
        // Stars alone would take the place of what is written already.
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
