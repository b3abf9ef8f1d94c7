import { purchaseReward } from '../../src/missions/purchaseReward';
import { toRewardClaimResult } from '../../src/missions/useRewardClaim';
import type { Order } from '../../src/net/records/Order';
import { products } from '../seeds/productList';
import { testBackend } from '../startTestBackend';

const backend = testBackend();

type Sum = Record<'points' | 'water' | 'fertilizer', number>;
type Request = [method: string, path: string, body: object];

/** Every road to a reward of the day, and what the books say it pays, whatever the request asks for. */
const roads: [...Request, Partial<Sum>][] = [
  ['PUT', 'backend/users/daily-check-in/check-in', { point: 9999 }, { points: 100 }],
  [
    'PUT',
    'backend/users/daily-check-in-history/process-open-envelope/v2',
    { rewardType: 'time-attack-mission-pointBrowsingMission', reducedReward: '9999' },
    { points: 30 },
  ],
  [
    'PUT',
    'backend/users/gained-pig-food',
    { missionType: 'browsingMission', rewardAmount: 1e9 },
    {},
  ],
  ...(
    [
      ['complete-browsing-ad-item', {}, { fertilizer: 1 }],
      ['complete-ten-min-deal-browsing', {}, { water: 30 }],
      ['complete-brand-deal-browsing-ad-item', {}, { water: 30 }],
      ['complete-winner-deal-browsing-ad-item', {}, { water: 10 }],
      ['complete/recommend-item', { addedValue: 500 }, { fertilizer: 1 }],
      ['complete/timedeal-screen', { addedValue: -500 }, { water: 30 }],
      ['complete/cpcv-ad-browsing', { rewardType: 'water', rewardAmount: 500 }, { water: 30 }],
    ] as const
  ).map(([path, ...rest]) => ['PUT', `grovio-backend/games/grovio-quest-list/${path}`, ...rest]),
  [
    'PUT',
    'grovio-backend/games/update/give-reward',
    { loggingRewardName: 'browsingMission', rewardType: 'water', valueAmount: 500 },
    { water: 10 },
  ],
  ['PUT', 'grovio-backend/games/all-brand-deal/cleared-browsing', {}, { fertilizer: 2 }],
  [
    'PATCH',
    'grovio-v2-backend/api/v1/browsing/complete',
    { referenceId: 'one', source: 'MISSION' },
    { water: 10 },
  ],
  ['PUT', 'kesho-backend/user/reward/browsing', { payload: { enteringComponent: 'Kesho_A' } }, {}],
] as never;

/** What points are given for, once a day. */
const exchanges: [...Request, Partial<Sum>][] = [
  [
    'PUT',
    'backend/users/daily-check-in/coupons',
    { couponIndex: { modalProps: '1000With500Won' } },
    { points: -500 },
  ],
  [
    'PUT',
    'backend/users/daily-check-in/get-grovio-water',
    { type: '120g' },
    { points: -100, water: 120 },
  ],
];

const product = products.find(
  ({ deal, soldOut, variants }) => deal === null && !soldOut && variants[0]!.stock > 20,
)!;
const variant = product.variants[0]!;
const forPurchase = 2 * purchaseReward('point', variant.teamPurchasePrice, []);

/** From where somebody buys, twice on one day, and what both purchases earn together. */
const purchases: [label: string, earned: Partial<Sum>][] = [
  ['CheckIn_Browsing_pointBrowsingMission', { points: forPurchase }],
  ['Grovio_SelmuBrowsing', { water: 1400 }],
  ['Grovio_missionHunterPurchase', { fertilizer: 16 }],
  ['Brand_Week_Sep2025_Top10', { fertilizer: 10, water: 2000 }],
  ['Lokri_BrandDealScreen', { points: 3000 }],
  ['SearchScreen', {}],
];

test('a month of collecting: what is earned twice, on two phones, with lost answers counts once, and what is cancelled not at all', async () => {
  backend.mayRefuse(
    '/orders',
    '/orders/nicepay-requests',
    '/users/daily-check-in/log-check-in-purchase',
  );
  const member = { phoneNumber: '01011112222', farm: { _id: 'farm', itemType: 'potato' } };
  const { user, token } = await backend.act('user', member);
  const { token: secondPhone } = await backend.act('user', member);
  await backend.act('know-names');

  let names = 0;
  const send = async ([method, path, body]: Request, from: string, name: string) => {
    const headers = {
      'content-type': 'application/json',
      'x-access-token': from,
      'idempotency-key': name,
    };
    const options = { method, headers, body: JSON.stringify(body) };
    const answer = await fetch(`${backend.origin}/${path}`, options);
    return { status: answer.status, ...(await answer.json()) };
  };
  /** Answers what the phone hears that asks again, since it heard nothing the first time. */
  const sendWithLoss = async (requests: Request[]) => {
    const named = requests.map((request) => [request, `request ${names++}`] as const);
    const sendAll = () =>
      Promise.allSettled(named.map(([request, name]) => send(request, token, name)));
    await backend.local('rules', { path: '*', lose: true });
    const lost = await sendAll();
    await fetch(`${backend.origin}/__local/rules`, { method: 'DELETE' });
    expect(lost.every(({ status }) => status === 'rejected')).toBe(true);
    return (await sendAll()).map((answer) => 'value' in answer && answer.value);
  };
  const sendFromSecondPhone = (requests: Request[]) =>
    Promise.all(requests.map((request) => send(request, secondPhone, `request ${names++}`)));

  const sum = async (): Promise<Sum> => {
    const ask = (path: string) => backend.call('GET', path, undefined, secondPhone);
    const [{ totalCheckInPoints: points }] = (await ask('/backend/users/daily-check-in')).data;
    const { water, fertilizer } = (await ask('/grovio-backend/games/local/state')).data;
    return { points, water, fertilizer };
  };
  const expected = await sum();
  const count = (goods: Partial<Sum>) => {
    for (const [kind, amount] of Object.entries(goods)) expected[kind as keyof Sum] += amount;
  };
  const requestsOf = (rows: [...Request, Partial<Sum>][]) =>
    rows.map(([method, path, body]): Request => [method, path, body]);

  for (let day = 1; day <= 30; day++) {
    const date = String(day).padStart(2, '0');
    await backend.act('clock', { now: `2030-01-${date}T${day % 2 ? '00:01' : '23:50'}:00+09:00` });
    const first = await sendWithLoss(requestsOf(roads));
    expect(first.map(toRewardClaimResult)).toEqual(roads.map(() => 'paid'));
    const second = await sendFromSecondPhone(requestsOf(roads));
    expect(second.map(toRewardClaimResult)).not.toContain('paid');
    for (const [, , , goods] of roads) count(goods);
    if (day % 6 === 0) {
      for (const request of requestsOf(exchanges)) {
        const [answer] = await sendWithLoss([request]);
        expect(answer.status).toBe(200);
      }
      for (const [, , , goods] of exchanges) count(goods);
      const [again] = await sendFromSecondPhone(requestsOf(exchanges).slice(0, 1));
      expect(again.status).toBe(201);
    }
    expect(await sum()).toEqual(expected);
  }

  const { paymentMethodId, bid } = user.representativeCardInfo;
  const bought: string[] = [];
  for (const [enteringComponent, earned] of purchases) {
    for (const section of ['', '#recommended']) {
      const order = {
        _id: String(bought.length).padStart(24, 'a'),
        status: 'pre-pay',
        itemInfo: { itemId: product._id, enteringComponent: enteringComponent + section },
        selectedOption: variant,
        quantity: 1,
        totalPrice: variant.individualPurchasePrice,
        addressInfo: user.defaultAddressInfo,
      } as unknown as Order;
      const body = { paymentMethodId, bid, ordersList: [order] };
      await backend.call('POST', '/backend/orders/multiple', { newOrdersList: [order] }, token);
      const [paid] = await sendWithLoss([['POST', 'backend/orders/nicepay-requests', body]]);
      expect(paid.data.ordersListProcessed).toHaveLength(1);
      await sendFromSecondPhone([['POST', 'backend/orders/nicepay-requests', body]]);
      const path = 'backend/users/daily-check-in/log-check-in-purchase';
      await sendWithLoss([['PUT', path, { orderId: order._id }]]);
      await sendFromSecondPhone([['PUT', path, { orderId: order._id }]]);
      bought.push(order._id!);
    }
    count(earned);
    expect(await sum()).toEqual(expected);
  }

  for (const orderId of bought) {
    const request: Request = ['DELETE', 'backend/orders', { orderId, cancelInfo: {} }];
    const [answer] = await sendWithLoss([request]);
    expect(answer.status).toBe(2000);
    await sendFromSecondPhone([request]);
  }
  for (const [, earned] of purchases)
    count(Object.fromEntries(Object.entries(earned).map(([kind, amount]) => [kind, -amount])));
  expect(await sum()).toEqual(expected);
});
