import { safeDecodeURIComponent } from '../text/safeDecodeURIComponent';

interface IntentTarget {
  /** As the system knows it. */
  application: string;
  /** Does the same as the application, for who doesn't have it. */
  page?: string;
  /** Where one gets the application. */
  store?: string;
}

const isStore = (page: string) => page.startsWith('https://play.google.com/store/');

/**
 * Where an address leads that opens another application. Pages also name one in the way of browsers, which the system
 * doesn't know: "intent://pay#Intent;scheme=kakaotalk;package=com.kakao.talk;end" or, with the scheme in its place,
 * "intent:kakaotalk://pay#Intent;end". Only these say what helps without the application.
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
