import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { hostedPage, inScript } from './hostedPage';
import { Content, type Feature } from './server/Backend';

const pageScript = readFileSync(join(__dirname, 'pageScript.js'));

const bench = (headers: Record<string, string | undefined>) => `
<h1>페이지 시험대</h1>
<p>앱에 보낼 글이나 주소 뒤에 붙일 명령을 적어 보세요.</p>
<input id="text" aria-label="글" value='{"type":"ready"}'>
<button onclick="ReactNativeWebView.postMessage(text.value)">메시지 보내기</button>
<button onclick="location.hash = text.value">주소에 붙이기</button>
<button onclick="location.href = text.value">이동하기</button>
<h2>받은 것</h2>
<pre id="received"></pre>
<script>
  const note = (line) => received.append(line + '\\n');
  note('Authorization: ' + ${inScript(headers.authorization)});
  note('User-Agent: ' + navigator.userAgent);
  document.addEventListener('message', ({ data }) => note(data));
</script>`;

/** A page that can say anything to the application and shows what it hears, and the script that every page includes. */
export const pageBench = (): Feature => ({
  rest: {
    'GET /__page.js': () => new Content('text/javascript; charset=utf-8', pageScript),
    'GET /web/bench': ({ headers }) => hostedPage('페이지 시험대', bench(headers)),
  },
});
