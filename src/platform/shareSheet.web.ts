import { showExternalAppPanel } from './browser/showExternalAppPanel';
import type * as Android from './shareSheet';

export const shareText: typeof Android.shareText = async (message, title) => {
  try {
    await navigator.share({ text: message, title });
    return true;
  } catch (failure) {
    // The user turned back. Anything else: this browser has no share sheet, or it wants a fresher press.
    if ((failure as Error).name === 'AbortError') return false;
    return showExternalAppPanel('공유하기', message);
  }
};
