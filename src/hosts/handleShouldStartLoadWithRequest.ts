import { isProduction } from '../config/AppConfig';
import { alert } from '../platform/dialogs';
import { openOutside } from '../platform/links';
import { showToast } from '../stores/user/toast';

const hostOf = (url: string) => (URL.canParse(url) ? new URL(url).hostname : undefined);

/** If `isGuarded`, URLs of other hosts open in the phone's browser. */
export function handleShouldStartLoadWithRequest(
  requested: string,
  isGuarded: boolean,
  pageUrl: string,
): boolean {
  const hosts = [hostOf(requested), hostOf(pageUrl)];
  if (!isGuarded || hosts.includes(undefined) || hosts[0] === hosts[1]) return true;
  if (!isProduction) showToast(`외부 브라우저로 열기\n${requested}`, 3000);
  openOutside(requested).catch(() => alert('오류', 'URL을 열 수 없습니다.'));
  return false;
}
