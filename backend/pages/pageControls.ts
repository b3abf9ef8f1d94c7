import { toScriptLiteral } from '../../src/text/toScriptLiteral';
import { escapeHtml } from './createHtmlResponse';

/** A message object, or a command that is written into the page's URL. */
export type PageMessageOrCommand = object | string;

// Placeholders in messages. The page replaces them before it sends a message.
export const ownOriginPlaceholder = 'OURS';
export const foreignOriginPlaceholder = 'THEIRS';
export const soonTimestampPlaceholder = 'SOON';

export const toPageCommand = (command: string, payload?: object) =>
  command + (payload ? encodeURIComponent(JSON.stringify(payload)) : '');

const getLabel = (message: PageMessageOrCommand) => {
  if (typeof message === 'string') return message.split('%')[0]!;
  const { type, eventType, name, payload } = message as {
    type: string;
    eventType?: string;
    name?: string;
    payload?: { screen?: string };
  };
  if (!payload?.screen) return name || type || eventType!;
  return JSON.stringify(message).includes(foreignOriginPlaceholder)
    ? `${payload.screen} (밖)`
    : payload.screen;
};

const sendOnPressScript = `<script>
  document.addEventListener('click', ({ target }) => {
    if (!target.dataset.say) return;
    const here = location.ancestorOrigins?.[0] ?? location.origin;
    const theirs = here.replace(/\\d+$/, (port) => Number(port) + 1);
    const soon = new Date(Date.now() + 20_000).toISOString();
    say(JSON.parse(
      target.dataset.say.replaceAll('${ownOriginPlaceholder}', here).replaceAll('${foreignOriginPlaceholder}', theirs).replaceAll('${soonTimestampPlaceholder}', soon)));
  });
</script>`;

/** Test controls that send messages to the app and show the messages from the app. */
export const renderTestControls = (
  headers: Record<string, string | undefined>,
  groups: Record<string, PageMessageOrCommand[]>,
) => `
<p class="soft">앱에 보낼 글이나 주소 뒤에 붙일 명령을 누르거나 적어 보세요.</p>
<pre id="received" aria-label="받은 것" style="max-height: 200px; overflow: auto; padding: 12px; border-radius: 10px; background: #f0f2f5"></pre>
<input id="text" aria-label="글" value='{"type":"ready"}'>
<button onclick="ReactNativeWebView.postMessage(text.value)">메시지 보내기</button>
<button onclick="say(text.value)">주소에 붙이기</button>
<button onclick="location.href = text.value">이동하기</button>
${Object.entries(groups)
  .map(
    ([title, list]) =>
      `<h2>${title}</h2>${list
        .map(
          (each) =>
            `<button data-say="${escapeHtml(JSON.stringify(each))}">${escapeHtml(getLabel(each))}</button>`,
        )
        .join(' ')}`,
  )
  .join('')}
<script>
  const note = (line) => received.append(line + '\\n');
  note('Authorization: ' + ${toScriptLiteral(headers.authorization)});
  note('User-Agent: ' + navigator.userAgent);
  document.addEventListener('message', ({ data }) => note(data));
</script>${sendOnPressScript}`;

/** Always includes `sendOnPressScript`, because other buttons on the page need the script. */
export const renderFoldedTestControls = (
  isVisible: boolean,
  ...controls: Parameters<typeof renderTestControls>
) =>
  isVisible
    ? `<details><summary>페이지 시험대</summary>${renderTestControls(...controls)}</details>`
    : sendOnPressScript;
