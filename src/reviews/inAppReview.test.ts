/*
 * Runs `inAppReview` against a mocked store module and a spied `setPermanentMarks`, with
 * `Date.now` fixed at day 100. Each row gives the ages of the existing marks, the availability of
 * the store, the marks that must be written in order, and the number of review requests.
 */
import { BackendApis } from '../net/BackendApis';
import { canRequestStoreReview, requestStoreReview } from '../platform/storeReview';
import { inAppReview } from './inAppReview';

jest.mock('../platform/storeReview');
const canRequestReview = jest.mocked(canRequestStoreReview);
const log = jest.spyOn(BackendApis, 'setPermanentMarks').mockResolvedValue(undefined);
const dayMs = 86_400_000;

test.each([
  [
    'requests a store review at the first attempt',
    {},
    true,
    ['inAppReviewShowedAt', 'inAppReviewedAt'],
    1,
  ],
  [
    'requests no review within 30 days after the last attempt',
    { inAppReviewShowedAt: 30 * dayMs },
    true,
    ['inAppReviewShowedAt'],
    0,
  ],
  [
    'requests a review again more than 30 days after the last attempt',
    { inAppReviewShowedAt: 30 * dayMs + 1 },
    true,
    ['inAppReviewShowedAt', 'inAppReviewedAt'],
    1,
  ],
  [
    'requests no second review after a successful request',
    { inAppReviewedAt: 90 * dayMs },
    true,
    [],
    0,
  ],
  ['requests no review without an app store', {}, false, [], 0],
])('%s', async (_label, ageOfMarks, isAvailable, marks, requestCount) => {
  jest.clearAllMocks();
  jest.spyOn(Date, 'now').mockReturnValue(100 * dayMs);
  canRequestReview.mockResolvedValue(isAvailable);
  // Turns ages into timestamps: an age of 30 days becomes the ISO time of day 70. That row sits
  // exactly on the limit, and the next one is a millisecond past it.
  const permanentMarks = Object.fromEntries(
    Object.entries(ageOfMarks).map(([mark, age]) => [
      mark,
      new Date(100 * dayMs - age).toISOString(),
    ]),
  );
  await inAppReview({ permanentMarks });
  expect(log.mock.calls.map(([, mark]) => mark)).toEqual(marks);
  expect(requestStoreReview).toHaveBeenCalledTimes(requestCount);
});
