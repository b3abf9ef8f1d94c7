import { requireOptionalNativeModule } from 'expo';
import { NativeModules } from 'react-native';
import { safeTimeOut } from './safeTimeOut';

// Older builds of the app lack this native module, but still receive updates of this script.
const storage = requireOptionalNativeModule<{ clear: () => Promise<void> }>('PageStorage');

/** Clears the cookies and the storage of all web views, so that websites don't recognize the previous user. */
export async function clearWebViewData(): Promise<void> {
  const clearing = new Promise((resolve) => NativeModules.Networking.clearCookies(resolve));
  // While Android updates its web view component, the call may fail or never end. The sign-out continues anyway.
  await safeTimeOut(clearing);
  if (storage) await safeTimeOut(storage.clear());
}
