import type { Database } from '../books/createDatabase';
import { payReward } from '../farm/rewards';
import { picturesOf } from '../seeds/productList';
import { type Call, type Feature, HttpError, requireUser } from '../server/Backend';
import type { User } from '../server/User';
import { backButtonHtml, escapeHtml, htmlPage } from './htmlPage';

/** How many broadcasts go on, around the clock. */
const liveCount = 3;

/** Live broadcasts of advertisers, and the page that lists them. */
export function livePages(books: Database): Feature {
  const { products, rewards } = books;
  const nameOf = (id: unknown) => `live ${id}`;
  const isRewarded = (user: User, id: unknown) => rewards.has(user, nameOf(id));
  const onSale = products.onSale();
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
      ) => `<p><button class="tile" style="width: 100%" data-live="${escapeHtml(JSON.stringify(live))}">
  <img src="${picturesOf(soldAt(live.id)!, call.origin)[0]}" alt=""><b>${escapeHtml(live.title)}</b></button></p>`,
    );
    return htmlPage(
      '빔자',
      `${backButtonHtml}<h1>빔자</h1><p class="soft">라이브를 5초만 봐도 보상을 드려요.</p>${rows.join('')}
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
        if (!product) throw new HttpError(404);
        return htmlPage(
          product.title,
          `<style>body { background: #111; color: #fff }</style>
<p><b style="padding: 2px 8px; border-radius: 4px; background: #ff3e3e">LIVE</b></p><h1>${escapeHtml(product.title)}</h1>
<img src="${picturesOf(product, origin)[0]}" alt="" style="width: 100%; border-radius: 12px">`,
        );
      },
      'GET /ads/api/v1/ads/live': (call) => ({
        responseType: 'SUCCESS',
        data: { content: lives(call) },
      }),
      /** Pays once for each broadcast. */
      'POST /ads/api/v1/ads/rewards': (call) => {
        const user = requireUser(call);
        const { adId } = call.body;
        if (!soldAt(adId) || isRewarded(user, adId))
          return { responseType: 'ERROR', data: { success: false } };
        payReward(books, user, nameOf(adId), { water: 20 });
        const paid = [{ itemType: 'water', amount: 20 }];
        return { responseType: 'SUCCESS', data: { success: true, rewards: paid } };
      },
    },
  };
}
