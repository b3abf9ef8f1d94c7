import { showExternalAppPanel } from './browser/showExternalAppPanel';
import type * as Android from './links';
import { parseIntentUrl } from './parseIntentUrl';

/** Removes the launch link from the address bar, so that a reload doesn't open the link again. */
function takeLaunchLink() {
  const url = new URL(window.location.href);
  const link = url.searchParams.get('link');
  if (link === null) return null;
  url.searchParams.delete('link');
  window.history.replaceState(window.history.state, '', url);
  return link;
}
let launchLink = takeLaunchLink();

export const takeInitialLink: typeof Android.takeInitialLink = async () => {
  const link = launchLink;
  launchLink = null;
  return link;
};

export const onLink: typeof Android.onLink = (listener) => {
  const onEvent = (event: Event) => listener((event as CustomEvent<string>).detail);
  window.addEventListener('app-link', onEvent);
  return () => window.removeEventListener('app-link', onEvent);
};

export const openOutside: typeof Android.openOutside = async (url) => {
  if (/^https?:/.test(url)) window.open(url, '_blank', 'noopener');
  else showExternalAppPanel('휴대폰에서는 다른 앱이 열려요', parseIntentUrl(url).application);
};

export const openAppSettings: typeof Android.openAppSettings = async () => {
  showExternalAppPanel('휴대폰에서는 설정이 열려요', '설정 > 애플리케이션 > 주미보 > 권한');
};
