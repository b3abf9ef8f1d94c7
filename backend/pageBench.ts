/*
 * Serves a page for trying out the bridge between web pages and the application: its buttons send
 * prepared messages or URL commands, and a log shows what comes back. The server builds the groups
 * of sayings around a product that isn't sold out, labels them and renders them as buttons.
 * Addresses stay as the placeholders OURS and THEIRS until a button is pressed, when the page's
 * own script fills in the origins. The module also serves the shared page script and can put the
 * page behind the event button.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Books } from './books/createBooks';
import { hostedPage, inPage, inScript } from './hostedPage';
import { Content, type Feature } from './server/Backend';

/**
 * Read once while the module loads, so a missing file fails at the import and an edited script
 * needs a restart.
 */
const pageScript = readFileSync(join(__dirname, 'pageScript.js'));

/**
 * The ampersand in `code` shows whether the value gets encoded on its way into a URL. Unencoded, a
 * query string would end the value after "a".
 */
const share = {
  shareType: 'Bench_share',
  title: '함께 사요',
  description: '둘이면 더 싸요',
  imageUrl: '',
  templateId: 1,
  payload: { code: 'a&b' },
};

/** The page itself, once from the application's own origin and once from a foreign one: a browser alone knows which is which. */
const bench = 'OURS/web/bench';
/**
 * The page's script makes THEIRS from our origin by adding 1 to the port, so port 3000 becomes
 * 3001. This needs an origin that ends in a port number and a server that listens on the next
 * port. nameOf also searches for this text to mark the foreign buttons.
 */
const foreign = 'THEIRS/web/bench';

/** What the pages of the different hosts say, ready to be pressed. A text in place of a record is a command. */
function sayings(itemId: string): Record<string, (object | string)[]> {
  const screen = { screen: 'ProductDetailScreen', prop: { itemId } };
  // Carries the address in two places, so that one message shape serves the four screens whichever
  // of the two a screen reads.
  const host = (name: string, address: string) => ({
    type: 'navigateToScreen',
    payload: { screen: name, params: { eventPageMapping: { redirectUrl: address }, url: address } },
  });
  // The ID is the same for these requests, so answers in the log can't be told apart by it.
  // Without a payload, JSON.stringify drops the key.
  const request = (method: string, payload?: object) => ({ id: 1, type: `REQ_${method}`, payload });
  // Appends the argument as percent-encoded JSON: '#pop.' with an empty object becomes
  // '#pop.%7B%7D'. The marker itself must not contain a percent sign, because nameOf cuts the
  // label there.
  const command = (marker: string, argument?: object) =>
    marker + (argument ? encodeURIComponent(JSON.stringify(argument)) : '');
  const webScreen = { key: 'bench', name: 'bench' };

  // The keys become the headings of the page. The reading script is declared further down, which
  // works because this function runs on a request, after the module has loaded.
  return {
    '다른 화면에서 열기': ['WebviewScreen', 'WebScreen', 'WebScreenV2', 'WebEventPage'].flatMap(
      (name) => [host(name, bench), host(name, foreign)],
    ),
    '쇼핑몰 페이지': [
      { type: 'ready' },
      { type: 'goBack' },
      { type: 'pop' },
      { type: 'externalBrowser', data: { url: bench } },
      { type: 'openInAppBrowser', data: { url: bench } },
      { type: 'openCoupangBottomSheet', url: foreign },
      { type: 'openBottomSheet', data: { url: foreign } },
      {
        type: 'openBottomSheet',
        data: { url: foreign, isFrom: 'bottomSheet', bottomSheetHeight: 50 },
      },
      { type: 'openCartBottomSheet', data: { urls: [] } },
      {
        type: 'openBottomSheetForNaverSearch',
        data: {
          url: 'THEIRS/outside-search',
          injectedJavascript: readingScript,
        },
      },
      {
        type: 'navigateToItemDetail',
        payload: { journeyBlock: 'bench', itemDetailParams: { itemId } },
      },
      { type: 'navigateToSearch', payload: { journeyBlock: 'bench' } },
      { type: 'openCrawlSearch' },
      { type: 'aiSearch' },
      { type: 'visitedItems' },
      { type: 'shareDynamicLink', payload: { title: '함께 사요', url: bench } },
      { type: 'storage_getAllKeys', id: 1 },
      request('getAllowedMethods'),
      request('getUserInfo'),
      request('getAppInfo'),
      request('getOfferwallAdIdInfo'),
      request('getAccumulatedPoints'),
      request('getTeamGatheringOrders'),
      request('alert', { title: '계속할까요?', confirmText: '네', cancelText: '아니요' }),
      request('share', { content: { message: '함께 사요' } }),
      request('createShareLink', { params: { shareType: 'Bench_share' }, title: '함께 사요' }),
      request('selectSingleImage'),
      request('showLoginModal', { type: 'default', clickRoute: 'bench' }),
      request('toggleProductWish', { productId: itemId, wished: false }),
      request('updateVisitedProductInfo', { productId: itemId }),
      request('pageView', { screen: webScreen, url: bench }),
      request('router_Push', {
        screenName: 'bench',
        to: { screenName: 'SearchScreen', params: {} },
      }),
      request('router_Back'),
    ],
    '이벤트 페이지': [
      { type: 'ready', data: { webscreenOptions: { hardwareBackPressEnabled: true } } },
      { type: 'navigate', data: screen },
      { type: 'push', data: screen },
      { type: 'replace', data: screen },
      { type: 'pushToItemScreen', data: screen },
      { type: 'pop', data: {} },
      { type: 'kakaoShare', data: share },
      { type: 'linkShare', data: share },
      { type: 'share', data: share },
      { type: 'showRewardedAd', data: { adType: 'rewarded', placement: 'BENCH' } },
      { type: 'loadAdmob' },
      { type: 'getIFA' },
      { type: 'statusBarStatus', data: { hidden: true } },
      { type: 'initStepCounter' },
      { type: 'physicalPermission' },
    ],
    '주소로 내리는 명령': [
      '#openLoginModal.',
      '#openAuthenticationModal.',
      command('#openBottomShareSheet.', { code: 'bench' }),
      '#goBack',
      command('#pop.', {}),
      command('#navigate.', screen),
      command('#replace.', screen),
      command('#push.', screen),
      command('#pushToItemScreen.', screen),
      '#gpsPermission.',
      '#vibrate.',
      '#navigateToSettings.',
      command('#pemziLoginModal.', { prop: { isFrom: 'bench' } }),
      '#uploadContacs',
      command('#sendLuckyBox.', {
        docId: 'gift',
        receiverName: '김하나',
        receiverPhoneNumber: '01000000000',
        selectedItemList: [1, 2, 3, 4, 5].map((tier) => ({ tier, itemTitle: `선물 ${tier}` })),
      }),
      command('#toOrderMain.', { props: { itemId, eventPageMapping: 'luckyBoxEvent' } }),
    ],
  };
}

/** Reads a product out of the pages of the outside shop, as the script of a page that asks for one does. */
const readingScript = `
  window.Zumivo = { Naver: {
    parseV1: () => ReactNativeWebView.postMessage(JSON.stringify({
      type: 'naverProductPDPParsed', data: { title: document.title, price: 12900 } })),
    navigateToContactViaAnchor: () => document.querySelector('a').click(),
    parseV1_Detail: () => ReactNativeWebView.postMessage(JSON.stringify({
      type: 'naverProductPDPDetailParsed', data: { seller: document.querySelector('h1').textContent } })),
  } };`;

/**
 * Encoded JSON starts with "%7B", so cutting at the first percent sign turns '#navigate.%7B…' into
 * '#navigate.'. Commands without an argument stay whole. The messages that open a hosting screen
 * share one type, so they are labelled with the screen's name, plus a mark for the foreign
 * address.
 */
const nameOf = (saying: object | string) => {
  if (typeof saying === 'string') return saying.split('%')[0]!;
  const { type, payload } = saying as { type: string; payload?: { screen?: string } };
  if (!payload?.screen) return type;
  return JSON.stringify(saying).includes(foreign) ? `${payload.screen} (밖)` : payload.screen;
};

/**
 * Strings and objects alike are stored as JSON in `data-say`, so after parsing, the type tells a
 * command for the URL from a message for the app. The JSON needs inPage, since its quotes would
 * otherwise end the attribute. Placeholders are replaced before parsing, which also reaches
 * addresses nested deep in a message. Backslashes are doubled because this template literal
 * consumes one level. The script calls say() without defining it, so the surrounding page has to
 * supply it.
 */
const benchPage = (
  headers: Record<string, string | undefined>,
  groups: ReturnType<typeof sayings>,
) => `
<h1>페이지 시험대</h1>
<p class="soft">앱에 보낼 글이나 주소 뒤에 붙일 명령을 누르거나 적어 보세요.</p>
<pre id="received" aria-label="받은 것" style="max-height: 200px; overflow: auto; padding: 12px; border-radius: 10px; background: #f0f2f5"></pre>
<input id="text" aria-label="글" value='{"type":"ready"}'>
<button onclick="ReactNativeWebView.postMessage(text.value)">메시지 보내기</button>
<button onclick="location.hash = text.value">주소에 붙이기</button>
<button onclick="location.href = text.value">이동하기</button>
${Object.entries(groups)
  .map(
    ([title, list]) =>
      `<h2>${title}</h2>${list
        .map(
          (each) =>
            `<button data-say="${inPage(JSON.stringify(each))}">${inPage(nameOf(each))}</button>`,
        )
        .join(' ')}`,
  )
  .join('')}
<script>
  const note = (line) => received.append(line + '\\n');
  note('Authorization: ' + ${inScript(headers.authorization)});
  note('User-Agent: ' + navigator.userAgent);
  document.addEventListener('message', ({ data }) => note(data));
  document.addEventListener('click', ({ target }) => {
    if (!target.dataset.say) return;
    const ours = location.ancestorOrigins?.[0] ?? location.origin;
    const theirs = ours.replace(/\\d+$/, (port) => Number(port) + 1);
    const saying = JSON.parse(target.dataset.say.replaceAll('OURS', ours).replaceAll('THEIRS', theirs));
    if (typeof saying === 'string') location.hash = saying;
    else say(saying);
  });
</script>`;

/**
 * A page that can say anything to the application and shows what it hears. It serves every screen that hosts pages, from
 * an origin of ours and from a foreign one.
 */
export const pageBench = ({ products, switches }: Books): Feature => ({
  rest: {
    /** Every page includes it. */
    'GET /__page.js': () => new Content('text/javascript; charset=utf-8', pageScript),
    'GET /web/bench': ({ headers }) => {
      // The assertion needs at least one product that isn't sold out. With none, the destructuring
      // throws.
      const { _id } = products.all.find(({ soldOut }) => !soldOut)!;
      return hostedPage('페이지 시험대', benchPage(headers, sayings(_id)));
    },
  },
  acts: {
    /** Puts the page behind the event button of the tab bar. */
    bench: () => {
      // Replaces the whole setting of the event button, so a previous picture and destination are
      // lost.
      switches.eventButton = { imageUrl: '/favicon.ico', destinationUrl: '/web/bench' };
    },
  },
});
