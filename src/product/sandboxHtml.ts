import { newId } from '../platform/newId';

/**
 * Keeps the links from leading anywhere, and tells how high the description is once its pictures are there. What was lost
 * it asks for again, as `platform/usePictureRetry` does.
 */
const ownScript = (isExtended: boolean) => `
addEventListener('click', (event) => event.target.closest('a, area') && event.preventDefault(), true);
// A link in a frame or in a shadow tree is none to the page around it. Only newer web views tell where it leads.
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
// Of a picture, and of a video.
for (const arrival of ['load', 'loadedmetadata']) document.addEventListener(arrival, noteArrival, true);
addEventListener('online', askForLost);
document.addEventListener('visibilitychange', askForLost);`;

/** What sellers embed their videos with. Each keeps to an origin of its own, and shows nothing but its player there. */
const players = [
  'https://www.youtube.com/embed/',
  'https://www.youtube-nocookie.com/embed/',
  'https://player.vimeo.com/video/',
  'https://tv.naver.com/embed/',
  'https://play-tv.kakao.com/embed/',
  'https://tv.kakao.com/embed/',
];

/**
 * Where the description claims to lie. Some players refuse a page without an address. Nobody can have this one, which
 * names the application as they want it, so it stands for no rights either.
 */
export const sandboxBaseUrl = 'https://com.uvesma.zumivo.android/';

/**
 * The page around a seller's own HTML. It shows pictures, videos and styles, and runs our script alone: another one could
 * draw a false sign-in and send away what is typed there. Phones load nothing from addresses that are not secure.
 */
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
  // A seller's own `http-equiv` could lead the page away by itself.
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
