import { act, screen } from '@testing-library/react-native';
import { testBackend } from '../../backend/startTestBackend';
import { openScreen } from '../navigation/screensInTest';
import { BackendApis } from '../net/BackendApis';
import { googleAds } from '../platform/googleAds';
import { openOutside } from '../platform/links';
import { press } from '../platform/pressInTest';
import { UserStore } from '../stores/UserStore';
import { LineBannerAd } from './LineBannerAd';
import { MyInfoBannerAd } from './MyInfoBannerAd';

jest.mock('../platform/links', () => ({ openOutside: jest.fn(async () => {}) }));
jest.mock('../platform/googleAds', () => ({
  googleAds: {
    NativeAd: { createForAdRequest: jest.fn() },
    NativeAdView: 'NativeAdView',
    NativeAsset: 'NativeAsset',
  },
}));

const backend = testBackend();
const destroy = jest.fn();
const lineAd = jest.mocked(googleAds!.NativeAd.createForAdRequest);
beforeEach(() => lineAd.mockResolvedValue({ headline: '햇배 축제', destroy } as never));

test.each([
  ['shown, and its impression and click are logged', null, ['IMPRESSION']],
  ['hidden if the ad server returns a failure reason', 'ALL_ADS_DETARGETED', []],
])("an ad from Vesma's ad server is %s", async (_label, failureReason, events) => {
  const ad = { adId: 7, mainText: '햇사과 축제', landingUrl: 'https://apples.example/' };
  const otherAd = { ...ad, adId: 8, mainText: '배 축제' };
  await backend.callLocalApi('rules', {
    path: '/api/v3/ads/events/targeting',
    body: { data: { results: [{ ads: [ad, otherAd], failureReason }] } },
  });
  UserStore.changeUserInfo({ _id: 'user' });
  await openScreen({ MyInfoBannerAd });
  await act(() => backend.waitForRequests('/api/v3/ads/events/targeting'));
  const path = '/api/v2/ads/events';
  if (!events.length) {
    // Waits for the response to another request. By then, the ad server's response has been processed.
    await act(() => BackendApis.getCurrentDate());
    expect(screen.queryByLabelText('햇사과 축제')).toBeNull();
    return;
  }
  await backend.waitForRequests(path);
  await press('햇사과 축제');
  expect(openOutside).toHaveBeenCalledWith(ad.landingUrl);
  const sent = await backend.waitForRequests(path, 2);
  expect(sent.map(({ body }) => body)).toMatchObject([
    { eventType: 'IMPRESSION', adId: 7, placement: 'MY_INFO' },
    { eventType: 'CLICK', adId: 7, gaid: 'id for ads', ifa: 'id for ads', ifv: '' },
  ]);
});

test.each([
  ['shown to the test group', [0, 100], 1],
  ['hidden from other users', [100, 0], 0],
])('the one-line ad is %s', async (_label, abRatio, count) => {
  UserStore.changeUserInfo({ _id: 'user' });
  UserStore.setToggles([{ treasureHunterBottom1108: true, abRatio }]);
  await openScreen({ Page: () => <LineBannerAd placement="keshoBottom" /> });
  expect(screen.queryAllByText('햇배 축제')).toHaveLength(count);
});

test('an ad that loads after its page was closed is destroyed', async () => {
  let resolveAd = (_ad: unknown) => {};
  lineAd.mockReturnValue(
    new Promise((resolve) => {
      resolveAd = resolve as typeof resolveAd;
    }),
  );
  UserStore.changeUserInfo({ _id: 'user' });
  UserStore.setToggles([{ treasureHunterBottom1108: true, abRatio: [0, 100] }]);
  await openScreen({ Page: () => <LineBannerAd placement="keshoBottom" /> });
  screen.unmount();
  await act(async () => resolveAd({ headline: '햇배 축제', destroy }));
  expect(destroy).toHaveBeenCalledTimes(1);
});
