import { testBackend } from '../../backend/startTestBackend';
import { writeStored } from '../platform/storage';
import { AdsService } from './AdsService';
import { normalizeBatchTargetingResult } from './normalizeBatchTargetingResult';

const backend = testBackend();

const request = {
  userId: 'user',
  placement: 'SPLASH',
  product: 'APP',
  adType: 'SPLASH_SHEET',
  device: 'android',
};
const ads = [{ adId: 1 }];

test.each([
  ['shows an ad if there is no failure reason', { ads }, true],
  [
    "shows an ad if the app doesn't recognize the failure reason",
    { ads, failureReason: 'LUNCH' },
    true,
  ],
  [
    'shows no ad if the app recognizes the failure reason',
    { ads, failureReason: 'ALL_ADS_EXCLUDED_BY_FREQUENCY' },
    false,
  ],
  ['shows nothing for an empty list', { ads: [] }, false],
  ['shows nothing for an empty result', {}, false],
  ['shows nothing if the list is null', { ads: null }, false],
])('%s', async (_label, result, shouldShowAd) => {
  const path = '/api/v3/ads/events/targeting';
  await backend.callLocalApi('rules', { path, body: { data: { results: [result] } }, times: 1 });
  const [response] = await AdsService.batchAdEventTargeting([request]);
  expect(response?.shouldShowAd).toBe(shouldShowAd);
  const sent = await backend.callLocalApi(`requests?path=${path}`);
  expect(sent.at(-1).body).toEqual({ requests: [{ ...request, count: 1 }] });
});

test('returns an empty list when the ad server fails', async () => {
  await backend.callLocalApi('rules', { path: '/api/v3/ads/events/targeting', drop: true });
  expect(await AdsService.batchAdEventTargeting([request])).toEqual([]);
});

test('impressions and clicks each have their own daily limit', async () => {
  const event = { ...request, adId: 7, ifa: '', ifv: '', gaid: '', dailyLimitCount: 2 };
  const path = '/api/v2/ads/events';
  const sent = async () =>
    (await backend.callLocalApi(`requests?path=${path}`)).map(
      ({ body }: { body: { eventType: string } }) => body.eventType,
    );
  for (const _ of [1, 2, 3]) await AdsService.logAdImpression(event);
  for (const _ of [1, 2, 3]) await AdsService.logAdClick(event);
  expect(await sent()).toEqual(['IMPRESSION', 'IMPRESSION', 'CLICK', 'CLICK']);

  const yesterday = new Date(Date.now() - 86_400_000).toISOString();
  const key = 'ad_event_IMPRESSION_7_SPLASH';
  await writeStored(key, JSON.stringify({ date: yesterday, count: 2 }));
  await AdsService.logAdImpression(event);
  await writeStored(key, new Date().toISOString());
  await AdsService.logAdImpression(event);
  expect(await sent()).toHaveLength(5);
});

test('groups the ads of several results by id and by type', () => {
  const banner = { adId: 1, adType: 'LIVE' };
  const newAd = { adId: 1, adType: 'LIVE', imageUrl: 'new' };
  const { byId, byAdType, count } = normalizeBatchTargetingResult([
    { ads: [banner] },
    {},
    { ads: [newAd], failureReason: 'LUNCH' },
  ]);
  expect(byId[1]).toMatchObject({ ad: newAd, failureReason: 'LUNCH', error: null });
  expect(byAdType.LIVE).toHaveLength(2);
  expect(count).toBe(2);
});
