import { showKakaoFailure } from '../../links/kakaoSharing';
import { openOutside } from '../../platform/links';
import { isWebUrl } from '../../ui/isWebUrl';

/**
 * Whether the page may load an address. Kakao's own script asks for one that opens KakaoTalk, some browsers' way with
 * "intent:" before it. No other application opens in that way.
 */
export function handleScheme(requested: string): boolean {
  if (isWebUrl(requested) || requested.startsWith('about:')) return true;
  const address = requested.replace(/^intent:/, '');
  if (address.startsWith('kakaolink://')) openOutside(address).catch(showKakaoFailure);
  else if (address === requested) openOutside(address).catch(() => {});
  return false;
}
