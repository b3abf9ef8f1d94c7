/*
 * Offers three pretend live broadcasts, each tied to one product, and pays a reward once per user
 * and broadcast. The list page and the JSON route both get their data from `getBroadcasts`, so
 * they agree on titles and reward status. A click on the list page sends the broadcast to the app
 * as screen params. The reward route then checks the id, records the payment under the broadcast's
 * reward name, and later lists show it as received.
 */
import type { Database } from '../database/createDatabase';
import { payReward } from '../farm/rewards';
import { pictureUrlsOf } from '../seeds/productList';
import { type ApiRequest, type Feature, HttpError, requireUser } from '../server/Feature';
import type { User } from '../server/User';
import { backButtonHtml, createHtmlResponse, escapeHtml } from './createHtmlResponse';

const liveCount = 3;

/** Live broadcasts that sell products. */
export function livePageFeature(database: Database): Feature {
  const { products, rewards } = database;
  // Numbers and strings give the same name, so `1` and `'1'` both count as the reward `live 1`.
  const getRewardName = (id: unknown) => `live ${id}`;
  const isRewarded = (user: User, id: unknown) => rewards.has(user, getRewardName(id));
  const onSale = products.getOnSale();
  // Accepts a single digit up to `liveCount`, so `'01'`, `'0'` and `'4'` find nothing. Ids 1, 2
  // and 3 map to positions 7, 14 and 21 of `onSale`, so that list needs at least 22 products for
  // `getBroadcasts` to work.
  const findSoldProduct = (id: unknown) =>
    /^[1-9]$/.test(String(id)) && Number(id) <= liveCount ? onSale[Number(id) * 7] : undefined;
  const getBroadcasts = ({ origin, user }: ApiRequest) =>
    Array.from({ length: liveCount }, (_, index) => {
      const id = String(index + 1);
      const { title } = findSoldProduct(id)!;
      // Without a logged-in user this is undefined, so guests see the reward as available.
      const isReceived = user && isRewarded(user, id);
      return {
        id,
        title,
        liveUrl: `${origin}/live/${id}`,
        rewardStatus: isReceived ? 'RECEIVED' : 'AVAILABLE',
      };
    });
  const renderList = (request: ApiRequest) => {
    // The broadcast travels as JSON in an attribute. Escaping keeps its quotes from ending the
    // attribute, and the browser undoes it before the script parses `dataset.live`.
    const rows = getBroadcasts(request).map(
      (
        broadcast,
      ) => `<p><button class="tile" style="width: 100%" data-live="${escapeHtml(JSON.stringify(broadcast))}">
  <img src="${pictureUrlsOf(findSoldProduct(broadcast.id)!, request.origin)[0]}" alt=""><b>${escapeHtml(broadcast.title)}</b></button></p>`,
    );
    return createHtmlResponse(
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
      'GET /vimza/vimza': renderList,
      'GET /vimza/vimza/:id': renderList,
      'GET /live/:id': ({ params, origin }) => {
        const product = findSoldProduct(params.id);
        if (!product) throw new HttpError(404);
        return createHtmlResponse(
          product.title,
          `<style>body { background: #111; color: #fff }</style>
<p><b style="padding: 2px 8px; border-radius: 4px; background: #ff3e3e">LIVE</b></p><h1>${escapeHtml(product.title)}</h1>
<img src="${pictureUrlsOf(product, origin)[0]}" alt="" style="width: 100%; border-radius: 12px">`,
        );
      },
      'GET /ads/api/v1/ads/live': (request) => ({
        responseType: 'SUCCESS',
        data: { content: getBroadcasts(request) },
      }),
      'POST /ads/api/v1/ads/rewards': (request) => {
        const user = requireUser(request);
        const { adId } = request.body;
        // Checked before paying, so a repeated claim gets an error body and no second payment.
        if (!findSoldProduct(adId) || isRewarded(user, adId))
          return { responseType: 'ERROR', data: { success: false } };
        payReward(database, user, getRewardName(adId), { water: 20 });
        // Tells the app what was paid. Keep the amount equal to the one passed to `payReward`.
        const paidRewards = [{ itemType: 'water', amount: 20 }];
        return { responseType: 'SUCCESS', data: { success: true, rewards: paidRewards } };
      },
    },
  };
}
