/*
 * Checks which screen opens for an order that hasn't been reviewed, and when a reward text is
 * promised. Both tables build their orders with the same helper, varying the category or the
 * product's fields. Navigation is a mock, so the target and its parameters can be compared
 * directly.
 */
import type { AppNavigation } from '../../navigation/useAppNavigation';
import type { Order } from '../../net/records/Order';
import { UserStore } from '../../stores/UserStore';
import { describeReviewReward, openReview } from './openReview';

/**
 * There is no `status`, so `openReview` takes the path for a new review. The tracking time is the
 * delivery date behind the expected deadline: 28 May plus 7 days is 4 June.
 */
const order = (largeCategoryId: number, itemInfo: object = {}) =>
  ({
    _id: 'order',
    itemInfo: { itemId: 'coat', ...itemInfo },
    selectedOption: { 0: 1 },
    categoryInfo: { largeCategoryId },
    enteringComponent: 'Grovio_PhotoReviewScreen',
    shippingInfo: { trackingDetail: [{ level: 6, timeString: '2026-05-28 09:00' }] },
  }) as unknown as Order;

test.each([
  ['asks for missing body sizes before a review of clothes', 0, {}, 'BodySizeInputScreen'],
  [
    'opens the review form for clothes if the body sizes are known',
    0,
    { didWriteBodySizeInfo: '2026-01-01' },
    'WriteReviewScreen',
  ],
  ['opens the review form for other products', 3, {}, 'WriteReviewScreen'],
])('%s', (_label, category, permanentMarks, screen) => {
  // The store is shared by the rows, so each row sets its own marks, even empty ones.
  UserStore.changeUserInfo({ permanentMarks });
  const navigate = jest.fn();
  openReview({ navigate } as unknown as AppNavigation, order(category));
  // `shippingInfo` isn't passed on to the screen. `isReviewEventSKU` is passed as `undefined`,
  // which `toEqual` treats like a missing key.
  const { shippingInfo: _shippingInfo, ...expectedParams } = order(category);
  // Comparing the whole call list also proves that there was exactly one navigation.
  expect(navigate.mock.calls).toEqual([[screen, expectedParams]]);
});

test.each([
  [
    'promises a coupon with a deadline for a review of an event product',
    { isReviewEventSKU: true, reviewEventCouponValue: 3000 },
    /3,?000원.*\(6월 4일까지!\)/,
  ],
  ['promises nothing for an event product without a coupon', { isReviewEventSKU: true }, undefined],
  ['promises nothing for an ordinary product', { reviewEventCouponValue: 3000 }, undefined],
])('%s', (_label, itemInfo, text) => {
  const reward = describeReviewReward(order(3, itemInfo));
  if (text) expect(reward).toMatch(text);
  else expect(reward).toBeUndefined();
});
