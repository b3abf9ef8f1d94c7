import { AppConfig } from '../config/AppConfig';
import { showExternalAppPanel } from './browser/showExternalAppPanel';
import type * as Android from './kakaoShare';

/** Shows only the link, because browsers can't render Kakao's template. */
export const shareKakaoMessage: typeof Android.shareKakaoMessage = async ({ templateArgs }) => {
  const link = `${AppConfig.shortLinkUrl}/${templateArgs.path ?? ''}`;
  await showExternalAppPanel('휴대폰에서는 카카오톡이 열려요', link);
};
