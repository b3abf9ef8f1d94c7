import { showOutsidePanel } from './browser/showOutsidePanel';
import type * as Android from './kakaoShare';

export const sendKakaoMessage: typeof Android.sendKakaoMessage = async (message) => {
  await showOutsidePanel('휴대폰에서는 카카오톡이 열려요', JSON.stringify(message, null, 2));
};
