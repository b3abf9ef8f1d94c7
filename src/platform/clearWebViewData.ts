import { requireOptionalNativeModule } from 'expo';
import { NativeModules } from 'react-native';
import { safeTimeOut } from './safeTimeOut';

// Optional, because older builds of the app lack this native module.
const storage = requireOptionalNativeModule<{ clear: () => Promise<void> }>('PageStorage');

/** Clears the cookies and the storage of all web views, so that websites don't recognize the previous user. */
export async function clearWebViewData(): Promise<void> {
  const clearing = new Promise((resolve) => NativeModules.Networking.clearCookies(resolve));
  // The call may fail or never end while Android updates its web view component.
  await safeTimeOut(clearing);
  if (storage) await safeTimeOut(storage.clear());
}
