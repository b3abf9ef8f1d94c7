import { showExternalAppPanel } from './browser/showExternalAppPanel';
import type * as Android from './shareSheet';

export const shareText: typeof Android.shareText = async (message, title) => {
  try {
    await navigator.share({ text: message, title });
    return true;
  } catch (failure) {
    // `AbortError` means that the user has canceled. After other errors, a panel shows the text.
    if ((failure as Error).name === 'AbortError') return false;
    return showExternalAppPanel('공유하기', message);
  }
};
