import { requireOptionalNativeModule } from 'expo';
import { NativeModules } from 'react-native';
import { safeTimeOut } from './safeTimeOut';

// From the folder `modules`. Older builds of the app lack this module, but get this script by an over-the-air update.
const storage = requireOptionalNativeModule<{ clear: () => Promise<void> }>('PageStorage');

/**
 * Clears the cookies and the storage of all web views, so that websites don't recognize the user who has signed out.
 */
export async function clearWebViewData(): Promise<void> {
  const clearing = new Promise((resolve) => NativeModules.Networking.clearCookies(resolve));
  // While Android updates its web view component, the call fails or never ends. Signing out continues anyway.
  await safeTimeOut(clearing);
  if (storage) await safeTimeOut(storage.clear());
}
