import { showKakaoFailure } from '../../links/kakaoSharing';
import { openOutside } from '../../platform/links';
import { isHttpUrlOrPath } from '../../ui/isHttpUrlOrPath';

/**
 * Whether the page may load an address. Kakao's own script asks for one that opens KakaoTalk, some browsers' way with
 * "intent:" before it. No other application opens in that way.
 */
export function handleScheme(requestedUrl: string): boolean {
  if (isHttpUrlOrPath(requestedUrl) || requestedUrl.startsWith('about:')) return true;
  const url = requestedUrl.replace(/^intent:/, '');
  if (url.startsWith('kakaolink://')) openOutside(url).catch(showKakaoFailure);
  else if (url === requestedUrl) openOutside(url).catch(() => {});
  return false;
}
