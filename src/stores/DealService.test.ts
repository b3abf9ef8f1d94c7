/*
 * Tests how deal data is merged into products and when time deals are requested. Rules on the test
 * backend supply the responses, and its request log shows what was cached. The clock is moved to
 * fixed Korean times, because time deals are requested only during part of the day.
 */
import { QueryClient } from '@tanstack/react-query';
import { setDateOffset } from '../../backend/setDateOffset';
import { testBackend } from '../../backend/startTestBackend';
import { DealService } from './DealService';

const backend = testBackend();
const queryClient = new QueryClient();
afterEach(() => {
  queryClient.clear();
  setDateOffset(0);
});

/**
 * The offset is the distance from the real time to the given time in Korea, so the clock keeps
 * running from there.
 */
const setKoreanClock = (time: string) =>
  setDateOffset(Date.parse(`2026-12-24T${time}+09:00`) - Date.now());

const rule = (path: string, data: object, times?: number) =>
  backend.callLocalApi('rules', { path, body: { status: 200, data }, times });
const countRequests = async (path: string) =>
  (await backend.callLocalApi(`requests?path=${path}`)).length;

test('adds the data of each deal to the products', async () => {
  setKoreanClock('22:00');
  await backend.callLocalApi('rules', {
    path: '/items/v1/deal-items-indices',
    status: 500,
    times: 1,
  });
  await rule('/items/v1/deal-items-indices', [{ dealType: 'mainBanner', itemIndices: [1] }]);
  await rule('/items/deal-items-v2', [{ _id: 'apple', dealType: 'timeDeal' }]);
  await rule('/items/deal-items-v3', [{ _id: 'apple', dealType: 'mainBanner' }]);
  const service = new DealService(queryClient);
  const items = () => [
    { _id: 'apple', itemIndex: 1 },
    { _id: 'rice', itemIndex: '1' },
  ];

  // The failed index request counts as no deals, so only the time deal is attached. The failure
  // isn't cached.
  expect((await service.attachDealTypes(items()))[0]?.attachedDealType).toBe('timeDeal');
  // `apple` is in both deals, and the main banner's data is merged last, so its deal type wins.
  // The string '1' doesn't match the index 1, so `rice` stays unchanged.
  for (const _ of [1, 2]) {
    expect(await service.attachDealTypes(items())).toEqual([
      {
        _id: 'apple',
        itemIndex: 1,
        timeDealItemInfo: { _id: 'apple', dealType: 'timeDeal' },
        mainBannerItemInfo: { _id: 'apple', dealType: 'mainBanner' },
        attachedDealType: 'mainBanner',
      },
      { _id: 'rice', itemIndex: '1' },
    ]);
  }
  // Three calls make two requests: the failed one, and one whose result the third call reuses.
  expect(await countRequests('/items/v1/deal-items-indices')).toBe(2);
});

// The window includes 07:00 and excludes 23:00.
test.each([
  ['06:30', 0],
  ['07:00', 1],
  ['22:30', 1],
  ['23:00', 0],
])('at %s in Korea, the number of requests for time deals is %s', async (time, requests) => {
  setKoreanClock(time);
  await new DealService(queryClient).attachDealTypes([{ _id: 'rice', itemIndex: 9 }]);
  expect(await countRequests('/items/deal-items-v2')).toBe(requests);
});
