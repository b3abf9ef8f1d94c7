/*
 * Renders the ad slide against a fake ads module, once with an ad and once with a failed request.
 * Each case checks the visible words, that availability is reported exactly once, and that
 * unmounting releases a loaded ad.
 */
import { act, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { googleAds } from '../../platform/googleAds';
import { WindowInTest } from '../../platform/WindowInTest';
import { AdmobTreasureSlide } from './AdmobTreasureSlide';

// The string components render as plain host elements with their children, so the texts can be
// found without native ad views.
jest.mock('../../platform/googleAds', () => ({
  googleAds: {
    NativeAd: { createForAdRequest: jest.fn() },
    NativeAdView: 'NativeAdView',
    NativeAsset: 'NativeAsset',
  },
}));
const createForAdRequest = jest.mocked(googleAds!.NativeAd.createForAdRequest);

const ad = { headline: '햇사과', body: '산지 직송', callToAction: '보러 가기', destroy: jest.fn() };

test.each([
  ['shows an ad that is labeled as an ad', async () => ad, '햇사과  광고', true],
  ['shows a treasure if no ad loads', () => Promise.reject(new Error('none')), '보물', false],
])('%s', async (_label, loadAd, words, hasAd) => {
  createForAdRequest.mockImplementation(loadAd as never);
  const setIsAdAvailable = jest.fn();
  const slide = { placement: 'selmuTreasureHunt', setIsAdAvailable };
  const { unmount } = render(<AdmobTreasureSlide {...slide} errorSlide={<Text>보물</Text>} />, {
    wrapper: WindowInTest,
  });
  // The slide renders nothing until the request settles, so pending promises have to run first.
  await act(async () => {});
  screen.getByText(words);
  expect(setIsAdAvailable.mock.calls).toEqual([[hasAd]]);
  unmount();
  expect(ad.destroy).toHaveBeenCalledTimes(hasAd ? 1 : 0);
});
