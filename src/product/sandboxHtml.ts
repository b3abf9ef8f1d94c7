import { newId } from '../platform/newId';

/** Disables links, sends the height of the description, and retries failed images with backoff. */
const ownScript = (isExtended: boolean) => `
addEventListener('click', (event) => event.target.closest('a, area') && event.preventDefault(), true);
// Disables links that the click listener misses, such as links in shadow trees.
window.navigation?.addEventListener('navigate', (event) => event.preventDefault());
const tellHeight = () => setTimeout(() => window.ReactNativeWebView?.postMessage(
  String(Math.max(document.body.scrollHeight, document.documentElement.offsetHeight))), 500);
addEventListener('resize', tellHeight);
addEventListener('load', () => {
  const { body, documentElement } = document;
  ${isExtended ? '' : "for (const image of document.images) image.style.pointerEvents = 'none';"}
  for (const { style } of [body, documentElement]) style.margin = style.padding = 0;
  tellHeight();
});
const pauses = new Map();
const askAgain = (image) => { if (!document.hidden) image.src = image.src; };
const askForLost = () => [...pauses.keys()].forEach(askAgain);
document.addEventListener('error', ({ target }) => {
  if (!target.src) return;
  const { ms, timer } = pauses.get(target) ?? { ms: 5000 };
  clearTimeout(timer);
  pauses.set(target, { ms: 3 * ms, timer: setTimeout(askAgain, ms * (0.5 + Math.random()), target) });
}, true);
const noteArrival = ({ target }) => {
  if (!pauses.has(target)) return;
  clearTimeout(pauses.get(target).timer);
  pauses.delete(target);
  tellHeight();
};
// Pictures fire "load", videos "loadedmetadata".
for (const arrival of ['load', 'loadedmetadata']) document.addEventListener(arrival, noteArrival, true);
addEventListener('online', askForLost);
document.addEventListener('visibilitychange', askForLost);`;

/** A seller's product description can embed these video players, but no other pages of the same sites. */
const players = [
  'https://www.youtube.com/embed/',
  'https://www.youtube-nocookie.com/embed/',
  'https://player.vimeo.com/video/',
  'https://tv.naver.com/embed/',
  'https://play-tv.kakao.com/embed/',
  'https://tv.kakao.com/embed/',
];

/** Some video players expect the app's package name in the URL of the page. */
export const sandboxBaseUrl = 'https://com.uvesma.zumivo.android/';

/** Wraps the seller's HTML in a page that blocks the seller's scripts, because they could show a fake sign-in form. */
export function sandboxHtml(html: string, isExtended: boolean): string {
  const nonce = newId();
  const policy = [
    "default-src 'none'",
    'img-src * data: blob:',
    'media-src * data: blob:',
    `frame-src ${players.join(' ')}`,
    "style-src * 'unsafe-inline'",
    'font-src * data:',
    `script-src 'nonce-${nonce}'`,
    "base-uri 'none'",
    "form-action 'none'",
    'upgrade-insecure-requests',
  ].join('; ');
  // Disables `http-equiv` in the seller's HTML, because it could redirect the page.
  return `<!doctype html>
<html><head>
<meta http-equiv="Content-Security-Policy" content="${policy}">
<meta name="viewport" content="width=device-width, initial-scale=1.0, maximum-scale=5.0, user-scalable=yes">
<script nonce="${nonce}">${ownScript(isExtended)}</script>
<style>
* { box-sizing: border-box }
body, html { margin: 0 !important; padding: 0 !important; width: 100% !important; height: auto !important; overflow-x: hidden !important; background-color: #f5f5f5 }
img { max-width: 100vw !important; width: 100% !important; height: auto !important; display: block !important }
div { margin: 0 !important; padding: 0 !important; width: 100% !important }
</style>
</head><body>
${html.replace(/http-equiv/gi, 'data-refused')}
</body></html>`;
}
