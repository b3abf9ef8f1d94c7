import type { Order } from '../net/records/Order';
import { pickOrderToReview } from './pickOrderToReview';
import { saveReviewDraft } from './write/reviewDrafts';

const now = new Date(2024, 2, 10, 12).getTime();
const daysAgo = (days: number) => new Date(now - days * 24 * 3_600_000).toISOString();

/** A delivered order that may be asked about, but for the given changes. */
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

test('the order that was paid first is asked about, and each only once', () => {
  const orders = [
    createDeliveredOrder('new'),
    createDeliveredOrder('old', { payedAt: daysAgo(9) }),
  ];
  expect(pickOrderToReview(orders, undefined, now)?._id).toBe('old');
  expect(pickOrderToReview(orders, { updatedAt: daysAgo(4), old: daysAgo(4) }, now)?._id).toBe(
    'new',
  );
  expect(pickOrderToReview(orders, { old: daysAgo(4) }, now)?._id).toBe('old');
  expect(pickOrderToReview([], undefined, now)).toBeUndefined();
});

test.each([
  ['one on its way', { status: 'shipping' }],
  ['one paid thirty days ago', { payedAt: daysAgo(30) }],
  ['one for 900 won', { itemInfo: { teamPurchasePrice: 900 } }],
  ['one from a review event', { itemInfo: { isReviewEventSKU: true } }],
  ['a review experience', { itemInfo: { characteristicItem: { isReviewExperienceItem: true } } }],
  ['one without tracking', { shippingInfo: {} }],
  ['one that went out again', { shippingInfo: { trackingDetail: [{ kind: '배송출발' }] } }],
  [
    'one delivered on a day that has just begun',
    {
      shippingInfo: {
        trackingDetail: [{ kind: '배달완료', timeString: '2024-03-10 00:10' }],
      },
    },
    Date.parse('2024-03-10T00:50:00+09:00'),
  ],
  ['any while the time is unknown', {}, Number.NaN],
])('%s is not asked about', (_label, changes, time = now) => {
  expect(
    pickOrderToReview([createDeliveredOrder('order', changes)], undefined, time),
  ).toBeUndefined();
});

test('who has written more than stars already is not asked for them', () => {
  const form = {
    text: '맛있어요.',
    ratingScore: 5,
    serviceScore: 5,
    isAnonymous: false,
    photos: [],
  };
  saveReviewDraft('begun', form);
  expect(
    pickOrderToReview([createDeliveredOrder('begun'), createDeliveredOrder('new')], undefined, now)
      ?._id,
  ).toBe('new');
});
