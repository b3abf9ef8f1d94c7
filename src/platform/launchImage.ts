import * as SplashScreen from 'expo-splash-screen';

/** Keeps the launch image over the application until it is hidden. */
export const keepLaunchImage = (): void => {
  SplashScreen.preventAutoHideAsync().catch(() => {});
};
export const hideLaunchImage = (): void => SplashScreen.hide();
