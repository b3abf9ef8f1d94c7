/*
 * Renders the event pages and answers the requests around them. The app asks the mapping endpoint
 * for an event's URL, and the page behind it combines a heading, a part specific to the event,
 * product tiles and a script that talks to the app. Those scripts send messages with say() from
 * createHtmlResponse and call the backend with the token from the page's own URL. The webtoon and
 * check-in pages poll, because payments and point purchases happen on other screens of the app.
 */
import { toScriptLiteral } from '../../src/text/toScriptLiteral';
import { renderProductTiles } from '../catalog/productTiles';
import type { Database } from '../database/createDatabase';
import type { Product } from '../seeds/Product';
import { pictureUrlsOf } from '../seeds/productList';
import { shuffled } from '../seeds/seededRandom';
import { type ApiRequest, type Feature, HttpError } from '../server/Feature';
import { backButtonHtml, createHtmlResponse, escapeHtml } from './createHtmlResponse';
import { miniGames } from './miniServices';

/**
 * Also decides which event pages exist: the mapping and the page itself look names up here with
 * Object.hasOwn, so inherited names such as "constructor" don't count as events.
 */
const titles: Record<string, string> = {
  dailyCheckIn: '출석체크',
  CheckInInviteFriends: '친구와 출석체크',
  wempa: '웹툰',
  luckyBoxEvent: '행운상자',
  pordix: '멤버 이벤트',
};

/**
 * Tells the app that the page is ready and greets the user once the app sends the user's name. The
 * name goes in through textContent, so it can't act as HTML. The script expects the `greeting`
 * element that renderBody puts before it. The journey block is written as a script literal, so
 * quotes in it can't break the code.
 */
const messageScript = (journeyBlock: string) => `<script>
  document.addEventListener('message', ({ data }) => {
    const { type, data: user } = JSON.parse(data);
    if (type === 'userInitialSetting' && user.userName) greeting.textContent = user.userName + '님, 반가워요!';
  });
  say({ type: 'ready' });
  const openProduct = (itemId) =>
    say({ type: 'pushToItemScreen', data: {
      screen: 'ProductDetailScreen',
      prop: { itemId, enteringComponent: ${toScriptLiteral(journeyBlock)} },
      payload: { journeyBlock: ${toScriptLiteral(journeyBlock)} },
    } });
</script>`;

/**
 * Four lines per episode, because renderEpisode reserves four pictures for each. A longer episode
 * would share pictures with the next one.
 */
const episodes = [
  [
    '아침이다. 냉장고가 비었다.',
    '“같이 살 사람?” 단톡방에 글을 올렸다.',
    '3초 만에 두 명이 모였다.',
    '함께 사니 값도 마음도 가벼운 아침.',
  ],
  [
    '다음 날, 초인종이 울렸다.',
    '상자 세 개가 문 앞에 나란히 놓여 있었다.',
    '“다 같이 먹을까?” 이번에는 식탁이 좁았다.',
    '냉장고도, 저녁도 가득 찼다.',
  ],
];
/**
 * Episode 1 uses the groceries at indexes 4 to 7, so rendering it needs at least eight groceries
 * on sale. The assertion hides a shortage from the type checker.
 */
const renderEpisode = (episode: number, groceries: Product[], origin: string) =>
  episodes[episode]!.map(
    (text, index) => `<figure style="margin: 0 0 20px">
        <img src="${pictureUrlsOf(groceries[episode * 4 + index]!, origin)[0]}" alt="" style="width: 100%; border-radius: 12px">
        <figcaption style="padding: 12px 4px; font-size: 17px">${text}</figcaption>
      </figure>`,
  ).join('');

/**
 * Paying opens another screen while this page stays loaded. The page asks for the next episode
 * every three seconds while it is visible. An answer without data means that nothing is paid yet.
 * The first answer with data replaces the pay button and ends the polling. The order ID contains
 * the current time, so a new attempt gets a different ID.
 */
const renderWebtoon = (
  groceries: Product[],
  { origin, query }: ApiRequest,
) => `${renderEpisode(0, groceries, origin)}
<div id="next"><button class="main" onclick="payNext()">다음 화 미리보기 300원</button></div>
<script>
  const payNext = () => say({ type: 'navigate', data: {
    screen: 'KakaoPayScreenForWebPay',
    prop: { params: { serviceType: 'wempa', orderId: 'episode-' + Date.now(), name: '[다음 화] 함께 사는 아침', amount: 300 } },
  } });
  const showNext = async () => {
    if (document.hidden) return;
    const answer = await fetch('/wempa-backend/toons/next', { headers: { 'x-access-token': ${toScriptLiteral(query.token)} } });
    const { data } = await answer.json();
    if (!data) return;
    next.innerHTML = data;
    clearInterval(looking);
  };
  // Polls, because the page isn't notified when the user returns.
  const looking = setInterval(showNext, 3000);
  showNext();
</script>`;

/**
 * The screen names end up inside single quotes in an onclick attribute, so they must not contain
 * quotes.
 */
const checkInScreens = {
  '뮤렌 상점': 'CheckInCouponScreen',
  '캐시백 특가': 'DailyCheckInCashBackDealScreen',
  '포인트 10배 찬스': 'DailyCheckInPointDeal',
  '교환/캐시백 내역': 'DailyCheckInCashBackHistoryScreen',
  '출석체크 설정': 'CheckInSettingScreen',
};

/**
 * Disables the button before the request, so a double tap doesn't check in twice. Afterwards
 * showPoints sets the button again from the reward history, which makes it usable for someone who
 * turned out not to be signed in. The underscore in `open_` matters: in an inline handler, plain
 * `open` would resolve to document.open.
 */
const renderCheckIn = (token: unknown) => `
<p style="font-size: 17px">보유한 뮤렌 <b id="balance">…</b></p>
<button class="main" id="come">출석하고 100P 받기</button>
<p id="news" role="status" style="min-height: 24px; margin-top: 12px"></p>
<h2>뮤렌으로 할 수 있는 일</h2>
${Object.entries(checkInScreens)
  .map(
    ([text, screen]) =>
      `<p><button style="width: 100%; text-align: left" onclick="open_('${screen}')">${text}</button></p>`,
  )
  .join('')}
<script>
  const headers = { 'x-access-token': ${toScriptLiteral(token)}, 'content-type': 'application/json' };
  const ask = async (path, options) =>
    (await fetch('/backend/users/daily-check-in' + path, { headers, ...options })).json();
  const open_ = (screen) => say({ type: 'navigate', data: { screen, prop: {} } });
  const showPoints = async () => {
    const { data } = await ask('?type=ey-daily-check-in-220410-v1');
    balance.textContent = (data?.[0]?.totalCheckInPoints ?? 0).toLocaleString() + ' P';
    const { result } = await ask('-history');
    come.disabled = Boolean(result?.dailyCheckInRewardHistory.some(({ rewardType }) => rewardType === 'coming'));
    come.textContent = come.disabled ? '오늘 출석 완료' : '출석하고 100P 받기';
  };
  come.onclick = async () => {
    come.disabled = true;
    const { data } = await ask('/check-in', { method: 'PUT', body: '{}' });
    news.textContent = !data
      ? '로그인하면 출석할 수 있어요.'
      : data.success
        ? '출석 완료! 100P를 받았어요.'
        : '오늘은 이미 출석했어요. 내일 또 만나요!';
    showPoints();
  };
  showPoints();
  // Users can spend points on other screens while this page is open.
  setInterval(() => document.hidden || showPoints(), 3000);
</script>`;

export function eventPageFeature({ clock, products, webtoonPurchases }: Database): Feature {
  const { getOnSale } = products;
  const getGroceries = () => getOnSale().filter(({ largeCategoryId }) => largeCategoryId === 3);
  const renderBody = (name: string, request: ApiRequest) => {
    const { query, origin } = request;
    // Uses the Korean calendar day whatever the time zone of the server. The text is also part of
    // the shuffle seed below.
    const today = clock.now().toLocaleDateString('ko-KR', {
      timeZone: 'Asia/Seoul',
      month: 'long',
      day: 'numeric',
      weekday: 'long',
    });
    // The seed combines event and day, so reloading shows the same eight products as long as the
    // products on sale stay the same, while another event or day gives a different order.
    const featuredProducts = shuffled(getOnSale(), `${name} ${today}`).slice(0, 8);
    // Comes from the URL, so it must go through escapeHtml, which also turns a missing name into
    // an empty paragraph.
    const inviter = query.checkInInvitorName && `${query.checkInInvitorName}님이 초대했어요`;
    return `<h1>${titles[name]}</h1>
<p class="soft">${today}</p>
<p id="inviter">${escapeHtml(inviter)}</p><p id="greeting"></p>
${name === 'wempa' ? renderWebtoon(getGroceries(), request) : ''}
${name === 'dailyCheckIn' ? renderCheckIn(query.token) : ''}
<h2>오늘 둘러보기 좋은 상품</h2>${renderProductTiles(featuredProducts, origin, clock.now())}${messageScript(`Event_${name}`)}`;
  };

  return {
    rest: {
      'GET /backend/event-page-mapping': ({ query: { eventPageName = '' }, origin }) => {
        // Events take precedence over games of the same name. A name in neither table leaves
        // `false`, which leads to the 404 answer.
        const folder = Object.hasOwn(titles, eventPageName)
          ? 'web/events'
          : Object.hasOwn(miniGames, eventPageName) && 'games';
        if (!folder) return { status: 404 };
        const redirectUrl = `${origin}/${folder}/${eventPageName}`;
        return { status: 200, data: { eventPageName, redirectUrl } };
      },
      'GET /backend/viralEngines/dynamiclink': ({ query: { code = '' }, origin }) => {
        const shareType = 'bottomTab';
        const params = new URLSearchParams({ shareType, screen: 'MainALargeCategoryTabNavigator' });
        // Encodes the inner app URL as a whole. Otherwise its "&" would end the `link` parameter,
        // and `screen` would become a parameter of the outer URL.
        const link = `${origin}/?link=${encodeURIComponent(`zumivo://appLink/?${params}`)}`;
        const message = `${titles[code] ?? '이벤트'}에 함께해요!`;
        return { status: 200, data: { link, message, templateId: 1, shareType } };
      },
      ...Object.fromEntries(
        [
          'POST /backend/viralEngines/gift-event/showedAndroidModal',
          'POST /backend/viralEngines/lucky-box/contacts',
          'POST /backend/viralEngines/lucky-box/create-lucky-box-team',
        ].map((path) => [path, () => ({})]),
      ),
      'GET /wempa-backend/toons/next': ({ origin, user }) => {
        // A visitor without an account or a purchase gets a 200 without data, which the webtoon
        // page takes as a sign to keep polling.
        const isPaid =
          user && [...webtoonPurchases.values()].some(({ userId }) => userId === user._id);
        const text = `<h2>2화</h2>${renderEpisode(1, getGroceries(), origin)}<p class="soft">다음 화를 준비하고 있어요.</p>`;
        return { status: 200, data: isPaid ? text : undefined };
      },
      'GET /web/events/:name/': (request) => {
        const { name = '' } = request.params;
        if (!Object.hasOwn(titles, name)) throw new HttpError(404);
        return createHtmlResponse(titles[name]!, backButtonHtml + renderBody(name, request));
      },
    },
  };
}
