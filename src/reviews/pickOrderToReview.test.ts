/*
 * Checks which order `pickOrderToReview` chooses and which ones it refuses. Each refused case
 * starts from an order that would be picked and changes one thing, so a failure points to a single
 * rule. The time and the marks are passed in as arguments, while drafts go through the shared
 * draft storage.
 */
import type { Order } from '../net/records/Order';
import { pickOrderToReview } from './pickOrderToReview';
import { saveReviewDraft } from './write/reviewDrafts';

/**
 * Months count from 0, so this is noon on 10 March 2024.
 */
const now = new Date(2024, 2, 10, 12).getTime();
const daysAgo = (days: number) => new Date(now - days * 24 * 3_600_000).toISOString();

/** By default, an order that can be picked. */
const createDeliveredOrder = (
  _id: string,
  { itemInfo, ...changes }: Record<string, unknown> = {},
) =>
  ({
    _id,
    status: 'arrived',
    payedAt: daysAgo(5),
    itemInfo: { teamPurchasePrice: 9900, characteristicItem: {}, ...(itemInfo as object) },
    shippingInfo: {
      trackingDetail: [
        { kind: '집하', timeString: '2024.03.08 10:00' },
        { kind: '배송완료', timeString: '2024.03.09 18:00' },
      ],
    },
    ...changes,
  }) as unknown as Order;

test("picks the oldest order that the user hasn't been asked to review", () => {
  // Paid 5 and 9 days ago and listed newest first, so returning the first element unsorted would
  // fail.
  const orders = [
    createDeliveredOrder('new'),
    createDeliveredOrder('old', { payedAt: daysAgo(9) }),
  ];
  expect(pickOrderToReview(orders, undefined, now)?._id).toBe('old');
  expect(pickOrderToReview(orders, { updatedAt: daysAgo(4), old: daysAgo(4) }, now)?._id).toBe(
    'new',
  );
  // Without `updatedAt`, the same order can be picked again.
  expect(pickOrderToReview(orders, { old: daysAgo(4) }, now)?._id).toBe('old');
  expect(pickOrderToReview([], undefined, now)).toBeUndefined();
});

// A row's third value replaces `now`. The limits are strict: exactly 900 won and exactly 30 days
// are both refused. At 00:50, only 50 minutes have passed since the start of the delivery day,
// less than the required hour. Comparisons with `NaN` are false, so an unknown time refuses
// everything.
test.each([
  ['an order in shipping', { status: 'shipping' }],
  ['an order paid 30 days ago', { payedAt: daysAgo(30) }],
  ['an order for 900 won', { itemInfo: { teamPurchasePrice: 900 } }],
  ['an order of a review event', { itemInfo: { isReviewEventSKU: true } }],
  [
    'an order of the review program',
    { itemInfo: { characteristicItem: { isReviewExperienceItem: true } } },
  ],
  ['an order without tracking', { shippingInfo: {} }],
  [
    'an order that is out for delivery',
    { shippingInfo: { trackingDetail: [{ kind: '배송출발' }] } },
  ],
  [
    'an order delivered today, in the first hour after midnight',
    {
      shippingInfo: {
        trackingDetail: [{ kind: '배달완료', timeString: '2024-03-10 00:10' }],
      },
    },
    Date.parse('2024-03-10T00:50:00+09:00'),
  ],
  ['any order while the time is unknown', {}, Number.NaN],
])("doesn't pick %s", (_label, changes, time = now) => {
  expect(
    pickOrderToReview([createDeliveredOrder('order', changes)], undefined, time),
  ).toBeUndefined();
});

test("doesn't pick an order that has a draft of a review", () => {
  const form = {
    text: '맛있어요.',
    ratingScore: 5,
    serviceScore: 5,
    isAnonymous: false,
    photos: [],
  };
  // Both orders below were paid at the same time and `begun` comes first, so without the draft
  // rule the stable sort would return `begun`.
  saveReviewDraft('begun', form);
  expect(
    pickOrderToReview([createDeliveredOrder('begun'), createDeliveredOrder('new')], undefined, now)
      ?._id,
  ).toBe('new');
});
