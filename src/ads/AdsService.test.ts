import { startTestBackend } from '../../backend/startTestBackend';
import { AdsService } from './AdsService';

let backend: Awaited<ReturnType<typeof startTestBackend>>;
beforeAll(async () => {
  backend = await startTestBackend();
});
afterAll(() => backend.close());

const request = {
  userId: 'user',
  placement: 'SPLASH',
  product: 'APP',
  adType: 'SPLASH_SHEET',
  device: 'android',
};
const ads = [{ adId: 1 }];

test.each([
  ['an ad without a reason against it', { ads }, true],
  ['a reason that nobody knows', { ads, failureReason: 'LUNCH' }, true],
  ['a reason against it', { ads, failureReason: 'ALL_ADS_EXCLUDED_BY_FREQUENCY' }, false],
  ['no ad', { ads: [] }, false],
  ['nothing at all', {}, false],
])('%s', async (_case, result, shouldShowAd) => {
  const path = '/api/v3/ads/events/targeting';
  await backend.local('rules', { path, body: { data: { results: [result] } }, times: 1 });
  const [answer] = await AdsService.batchAdEventTargeting([request]);
  expect(answer?.shouldShowAd).toBe(shouldShowAd);
  const sent = await backend.local(`requests?path=${path}`);
  expect(sent.at(-1).body).toEqual({ requests: [{ ...request, count: 1 }] });
});

test('an ad server that is away offers nothing', async () => {
  await backend.local('rules', { path: '/api/v3/ads/events/targeting', drop: true });
  expect(await AdsService.batchAdEventTargeting([request])).toEqual([]);
});
