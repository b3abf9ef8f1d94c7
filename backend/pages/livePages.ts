import type { User } from '../books/Accounts';
import type { Books } from '../books/createBooks';
import { pay } from '../farm/rewards';
import { picturesOf } from '../seeds/productList';
import { type Call, type Feature, Refusal, userOf } from '../server/Backend';
import { hostedPage, inPage, wayBack } from './hostedPage';

const trends = [
  '첫눈',
  '귤 한 박스',
  '연말정산',
  '붕어빵',
  '핫팩',
  '눈사람 만들기',
  '겨울 캠핑',
  '김장 준비',
  '온수매트',
  '새해 계획',
];
/** How many broadcasts go on, around the clock. */
const liveCount = 3;

/** Live broadcasts of advertisers, and the page that lists them. */
export function livePages(books: Books): Feature {
  const { products, rewards } = books;
  const nameOf = (id: unknown) => `live ${id}`;
  const isRewarded = (user: User, id: unknown) =>
    rewards.of(user).some(({ name }) => name === nameOf(id));
  const onSale = products.all.filter(({ soldOut, ageLimited }) => !soldOut && !ageLimited);
  /** Each sells one product. */
  const soldAt = (id: unknown) =>
    /^[1-9]$/.test(String(id)) && Number(id) <= liveCount ? onSale[Number(id) * 7] : undefined;
  const lives = ({ origin, user }: Call) =>
    Array.from({ length: liveCount }, (_, place) => {
      const id = String(place + 1);
      const { title } = soldAt(id)!;
      const isReceived = user && isRewarded(user, id);
      return {
        id,
        title,
        liveUrl: `${origin}/live/${id}`,
        rewardStatus: isReceived ? 'RECEIVED' : 'AVAILABLE',
      };
    });
  const list = (call: Call) => {
    const rows = lives(call).map(
      (
        live,
      ) => `<p><button class="tile" style="width: 100%" data-live="${inPage(JSON.stringify(live))}">
  <img src="${picturesOf(soldAt(live.id)!, call.origin)[0]}" alt=""><b>${inPage(live.title)}</b></button></p>`,
    );
    return hostedPage(
      '빔자',
      `${wayBack}<h1>빔자</h1><p class="soft">라이브를 5초만 봐도 보상을 드려요.</p>${rows.join('')}
<script>
  say({ type: 'ready' });
  for (const button of document.querySelectorAll('[data-live]'))
    button.onclick = () =>
      say({ type: 'navigateToScreen', payload: { screen: 'VimzaScreen', params: JSON.parse(button.dataset.live) } });
</script>`,
    );
  };

  return {
    rest: {
      'GET /vimza/vimza': list,
      'GET /vimza/vimza/:id': list,
      'GET /live/:id': ({ params, origin }) => {
        const product = soldAt(params.id);
        if (!product) throw new Refusal(404);
        return hostedPage(
          product.title,
          `<style>body { background: #111; color: #fff }</style>
<p><b style="padding: 2px 8px; border-radius: 4px; background: #ff3e3e">LIVE</b></p><h1>${inPage(product.title)}</h1>
<img src="${picturesOf(product, origin)[0]}" alt="" style="width: 100%; border-radius: 12px">`,
        );
      },
      'GET /ads/api/v1/ads/live': (call) => ({
        responseType: 'SUCCESS',
        data: { content: lives(call) },
      }),
      /** Pays once for each broadcast. */
      'POST /ads/api/v1/ads/rewards': (call) => {
        const user = userOf(call);
        const { adId } = call.body;
        if (!soldAt(adId) || isRewarded(user, adId))
          return { responseType: 'ERROR', data: { success: false } };
        pay(books, user, nameOf(adId), { water: 20 });
        const paid = [{ itemType: 'water', amount: 20 }];
        return { responseType: 'SUCCESS', data: { success: true, rewards: paid } };
      },

      /** A site outside, which the application shows without its frame. */
      'GET /trends': () =>
        hostedPage(
          '실시간 검색어',
          `<style>
  ol { margin: 16px 0; padding: 0; list-style: none; counter-reset: rank }
  li { counter-increment: rank; border-bottom: 1px solid #f0f2f5 }
  li a { display: flex; align-items: center; gap: 16px; min-height: 56px; color: inherit; font-size: 17px; text-decoration: none }
  li a::before { content: counter(rank); min-width: 20px; font-weight: 700; color: #e03131 }
</style>
<div class="top-banner">광고</div><h1>실시간 검색어</h1><p class="soft">지금 많이 찾는 말이에요.</p>
<ol>${trends.map((word) => `<li><a href="#${word}">${word}</a></li>`).join('')}</ol>
<div class="footer">사이트 안내</div>`,
        ),
      'GET /backend/common/hot-issue/contents': () => ({
        status: 200,
        data: { topBannerText: '지금 뜨고 있는 핫이슈!' },
      }),
    },
  };
}
