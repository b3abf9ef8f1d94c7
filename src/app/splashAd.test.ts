/*
 * Opens the splash ad from a home screen and checks both the picture on the screen and the logged
 * impression.
 */
import { screen, waitFor } from '@testing-library/react-native';
import { Image } from 'expo-image';
import { AdsService } from '../ads/AdsService';
import { openScreen } from '../navigation/screensInTest';
import { SecondSplashScreen } from './SecondSplashScreen';
import { showSplashAd } from './splashAd';

test('the splash ad shows the large image, and logs an impression', async () => {
  const count = jest.spyOn(AdsService, 'logAdImpression').mockResolvedValue(undefined as never);
  await openScreen({ Home: null, SecondSplashScreen }, 'Home');
  const pictures = { imageUrl: 'https://ad.example/s', backgroundImageUrl: 'https://ad.example/l' };
  // Not awaited yet, because the promise resolves after the two seconds of display, and the
  // picture is to be checked during them.
  const adShown = showSplashAd({ adId: 7, ifa: 'phone', ifv: '', ...pictures });
  await waitFor(() =>
    expect(screen.UNSAFE_getByType(Image).props.source).toBe(pictures.backgroundImageUrl),
  );
  await adShown;
  expect(count).toHaveBeenCalledWith(expect.objectContaining({ adId: 7, placement: 'SPLASH' }));
});
