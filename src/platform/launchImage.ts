import * as SplashScreen from 'expo-splash-screen';

/** Keeps the launch image on the screen until `hideLaunchImage` is called. */
export const keepLaunchImage = (): void => {
  SplashScreen.preventAutoHideAsync().catch(() => {});
};
export const hideLaunchImage = (): void => SplashScreen.hide();
