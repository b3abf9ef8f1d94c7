import { requireOptionalNativeModule } from 'expo';
import { NativeModules } from 'react-native';

// Ours, from the folder `modules`. A build that got this script by an update may have none.
const storage = requireOptionalNativeModule<{ clear: () => Promise<void> }>('PageStorage');

/** Web views share their cookies and their storage. Afterwards no website knows who was here. */
export async function forgetPages(): Promise<void> {
  await new Promise((done) => NativeModules.Networking.clearCookies(done));
  await storage?.clear();
}
