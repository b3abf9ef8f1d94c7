/*
 * Builds the HTML pages that the app shows in its web views, with a common style, a back button
 * and an escaping helper. The wrapper defines say() ahead of the body, so scripts in the body can
 * call it immediately. The title is escaped here but the body is inserted as it is, so callers
 * must escape the values they put into it.
 */
import { RawResponse } from '../server/Feature';

/**
 * Single quotes aren't in the table, so an escaped value inside an attribute must stand between
 * double quotes.
 */
const htmlEntities: Record<string, string> = { '&': '&amp;', '<': '&lt;', '"': '&quot;' };

/**
 * Replaces in a single pass, so the ampersand of a new entity isn't escaped again: 'a<b & c'
 * becomes 'a&lt;b &amp; c'. Null and undefined become an empty string. The pattern must match
 * exactly the keys of the table, because the lookup asserts a result.
 */
export const escapeHtml = (text: unknown) =>
  String(text ?? '').replace(/[&<"]/g, (character) => htmlEntities[character]!);

/**
 * The negative margins of `.top` and `.banner` cancel the padding of the body, so these values
 * have to change together.
 */
const style = `
  * { box-sizing: border-box }
  body { margin: 0; padding: 20px 16px; font: 15px/1.5 'Noto Sans KR', 'Noto Sans CJK KR', system-ui, sans-serif; color: #333; word-break: keep-all }
  h1 { margin: 0 0 4px; font-size: 22px; line-height: 1.35 } h2 { margin: 28px 0 12px; font-size: 18px }
  p { margin: 0 0 12px } .soft { color: #6b6c6f }
  button, input { min-height: 44px; padding: 0 14px; font: inherit; border: 1px solid #d7d8db; border-radius: 10px; background: #fff; color: inherit }
  label input { width: 100% }
  button.main { width: 100%; min-height: 52px; border: 0; font-weight: 700; background: #ff3e3e; color: #fff } .main ~ button { width: 100% } button.main:disabled { background: #f0f2f5; color: #6b6c6f }
  pre { white-space: pre-wrap; overflow-wrap: anywhere; font-size: 13px }
  .top { position: sticky; top: 0; z-index: 1; margin: -20px -16px 20px; background: #fff } .top button { display: block; width: 44px; min-height: 48px; padding: 0 10px; border: 0; border-radius: 0; background: none }
  .banner { margin: -20px -16px 20px; padding: 28px 20px; color: #fff }
  .tiles { display: grid; grid-template-columns: 1fr 1fr; gap: 24px 10px }
  .tile { display: block; align-self: start; min-height: 0; padding: 0; border: 0; border-radius: 0; text-align: left }
  .tile img { display: block; width: 100%; aspect-ratio: 1; object-fit: cover; border: 1px solid #f0f2f5; border-radius: 12px; margin-bottom: 8px }
  .tile span { display: -webkit-box; -webkit-box-orient: vertical; -webkit-line-clamp: 2; overflow: hidden; font-size: 14px; line-height: 20px }
  .tile s { display: block; font-size: 13px; line-height: 18px; color: #6b6c6f } .tile b { font-size: 16px } .tile em { font-style: normal; color: #f8323e }
`;

/**
 * The script removes the bar in a plain browser and in full-screen mode. It has to follow the
 * markup, because it looks for the bar as soon as it runs.
 */
export const backButtonHtml = `<div class="top"><button aria-label="뒤로 가기" onclick="say({ type: 'goBack' })"><svg viewBox="0 0 24 24" width="24" fill="none" stroke="#212121" stroke-width="2" stroke-linecap="round" stroke-linejoin="round"><path d="M15 5l-7 7 7 7" /></svg></button></div>
<script>
  if (!window.ReactNativeWebView || new URLSearchParams(location.search).has('isFullScreen'))
    document.querySelector('.top').remove();
</script>`;

/** Wraps `body` in a page whose scripts can send messages to the app with `say()`. */
export const createHtmlResponse = (title: string, body: string) =>
  new RawResponse(
    'text/html; charset=utf-8',
    `<!doctype html>
<html lang="ko">
<head>
<script src="/__page.js"></script>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${escapeHtml(title)}</title>
<style>${style}</style>
</head>
<body>
<script>
  /* An object becomes a message to the app. A string becomes a command in the page's URL. */
  const say = (saying) => {
    if (typeof saying !== 'string') return window.ReactNativeWebView?.postMessage(JSON.stringify(saying));
    const before = location.href;
    location.hash = saying;
    /* Adds a "#" if the command is already in the URL, because the app only notices changed URLs. */
    if (location.href === before) location.hash = '#' + saying;
  };
</script>
${body}
</body>
</html>
`,
  );
