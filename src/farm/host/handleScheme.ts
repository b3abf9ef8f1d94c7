import { showKakaoFailure } from '../../links/kakaoSharing';
import { openOutside } from '../../platform/links';
import { isHttpUrlOrPath } from '../../ui/isHttpUrlOrPath';

/**
 * Returns whether the page may load a URL. URLs of apps open in these apps instead. An "intent:" URL opens only if it
 * is KakaoTalk's, because KakaoTalk's script adds that prefix in some browsers.
 */
export function handleScheme(requestedUrl: string): boolean {
  if (isHttpUrlOrPath(requestedUrl) || requestedUrl.startsWith('about:')) return true;
  const url = requestedUrl.replace(/^intent:/, '');
  if (url.startsWith('kakaolink://')) openOutside(url).catch(showKakaoFailure);
  else if (url === requestedUrl) openOutside(url).catch(() => {});
  return false;
}
