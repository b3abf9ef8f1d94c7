import { requireOptionalNativeModule } from 'expo';
import { NativeModules } from 'react-native';
import { safeTimeOut } from './safeTimeOut';

// Ours, from the folder `modules`. A build that got this script by an update may have none.
const storage = requireOptionalNativeModule<{ clear: () => Promise<void> }>('PageStorage');

/** Web views share their cookies and their storage. Afterwards no website knows who was here. */
export async function clearWebViewData(): Promise<void> {
  const clearing = new Promise((resolve) => NativeModules.Networking.clearCookies(resolve));
  // While the system renews its web view nobody answers, or the answer is a failure. The user signs out all the same.
  await safeTimeOut(clearing);
  if (storage) await safeTimeOut(storage.clear());
}
