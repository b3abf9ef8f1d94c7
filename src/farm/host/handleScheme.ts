import { showKakaoFailure } from '../../links/kakaoSharing';
import { openOutside } from '../../platform/links';
import { isHttpUrlOrPath } from '../../ui/screens/isHttpUrlOrPath';

/** Returns whether the page may load a URL. URLs with the prefix "intent:" can only open KakaoTalk. */
export function handleScheme(requestedUrl: string): boolean {
  if (isHttpUrlOrPath(requestedUrl) || requestedUrl.startsWith('about:')) return true;
  const url = requestedUrl.replace(/^intent:/, '');
  if (url.startsWith('kakaolink://')) openOutside(url).catch(showKakaoFailure);
  else if (url === requestedUrl) openOutside(url).catch(() => {});
  return false;
}
