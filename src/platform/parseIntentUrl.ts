import { safeDecodeURIComponent } from '../text/safeDecodeURIComponent';

interface IntentTarget {
  /** The URL that opens the other app. */
  application: string;
  /** A web page to open if the app isn't installed. */
  page?: string;
  store?: string;
}

const isStore = (page: string) => page.startsWith('https://play.google.com/store/');

/**
 * Parses a URL that opens another app, including Android's intent URLs:
 * "intent://pay#Intent;scheme=kakaotalk;package=com.kakao.talk;end".
 */
export function parseIntentUrl(url: string): IntentTarget {
  if (!url.startsWith('intent:')) return { application: url };
  const [target = '', extras = ''] = url.slice('intent:'.length).split('#Intent;');
  const getExtra = (name: string) =>
    extras
      .split(';')
      .find((each) => each.startsWith(`${name}=`))
      ?.slice(name.length + 1);
  const scheme = getExtra('scheme');
  const name = getExtra('package');
  const fallbackUrl = safeDecodeURIComponent(getExtra('S.browser_fallback_url') ?? '');
  const page = /^https?:\/\//.test(fallbackUrl) ? fallbackUrl : undefined;
  return {
    application: scheme && target.startsWith('//') ? `${scheme}:${target}` : target,
    ...(page && !isStore(page)
      ? { page }
      : { store: page ?? (name && `market://details?id=${name}`) }),
  };
}
