import { showExternalAppPanel } from './browser/showExternalAppPanel';
import type * as Android from './shareSheet';

export const shareText: typeof Android.shareText = async (message, title) => {
  try {
    await navigator.share({ text: message, title });
    return true;
  } catch (failure) {
    // `AbortError` means that the user has canceled. Other errors mean that the browser has no share sheet or requires
    // a more recent tap.
    if ((failure as Error).name === 'AbortError') return false;
    return showExternalAppPanel('공유하기', message);
  }
};
