import { AppConfig } from '../config/AppConfig';
import { showExternalAppPanel } from './browser/showExternalAppPanel';
import type * as Android from './kakaoShare';

/** What Kakao makes of a message is not known here. Its link is what others need. */
export const sendKakaoMessage: typeof Android.sendKakaoMessage = async ({ templateArgs }) => {
  const link = `${AppConfig.shortLinkUrl}/${templateArgs.path ?? ''}`;
  await showExternalAppPanel('휴대폰에서는 카카오톡이 열려요', link);
};
