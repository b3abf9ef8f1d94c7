import { purchaseReward } from '../../src/missions/purchaseReward';
import { toRewardClaimResult } from '../../src/missions/useRewardClaim';
import type { Order } from '../../src/net/records/Order';
import { products } from '../seeds/productList';
import { testBackend } from '../startTestBackend';

const backend = testBackend();

type Balance = Record<'points' | 'water' | 'fertilizer', number>;
type RewardRequest = [method: string, path: string, body: object];

/**
 * Each row ends with the correct change of the balance. The backend must ignore any other amount that the request asks
 * for.
 */
const rewardRequests: [...RewardRequest, Partial<Balance>][] = [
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

const pointExchanges: [...RewardRequest, Partial<Balance>][] = [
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
const purchasePoints = 2 * purchaseReward('point', variant.teamPurchasePrice, []);

/** `earned` is the total for two purchases on one day. */
const purchases: [label: string, earned: Partial<Balance>][] = [
  ['CheckIn_Browsing_pointBrowsingMission', { points: purchasePoints }],
  ['Grovio_SelmuBrowsing', { water: 1400 }],
  ['Grovio_missionHunterPurchase', { fertilizer: 16 }],
  ['Brand_Week_Sep2025_Top10', { fertilizer: 10, water: 2000 }],
  ['Lokri_BrandDealScreen', { points: 3000 }],
  ['SearchScreen', {}],
];

test('balances stay correct despite retries, a second phone and canceled orders', async () => {
  backend.allowErrors(
    '/orders',
    '/orders/nicepay-requests',
    '/users/daily-check-in/log-check-in-purchase',
  );
  const member = { phoneNumber: '01011112222', farm: { _id: 'farm', itemType: 'potato' } };
  const { user, token } = await backend.simulate('user', member);
  const { token: secondToken } = await backend.simulate('user', member);
  await backend.simulate('support-idempotency-keys');

  let requestCount = 0;
  const send = async ([method, path, body]: RewardRequest, sessionToken: string, name: string) => {
    const headers = {
      'content-type': 'application/json',
      'x-access-token': sessionToken,
      'idempotency-key': name,
    };
    const options = { method, headers, body: JSON.stringify(body) };
    const response = await fetch(`${backend.origin}/${path}`, options);
    return { status: response.status, ...(await response.json()) };
  };
  /** Sends each request twice, as if the first response was lost. Returns the second responses. */
  const sendWithLoss = async (requests: RewardRequest[]) => {
    const namedRequests = requests.map(
      (request) => [request, `request ${requestCount++}`] as const,
    );
    const sendAll = () =>
      Promise.allSettled(namedRequests.map(([request, name]) => send(request, token, name)));
    await backend.callLocalApi('rules', { path: '*', lose: true });
    const lostResponses = await sendAll();
    await fetch(`${backend.origin}/__local/rules`, { method: 'DELETE' });
    expect(lostResponses.every(({ status }) => status === 'rejected')).toBe(true);
    return (await sendAll()).map((response) => 'value' in response && response.value);
  };
  const sendFromSecondPhone = (requests: RewardRequest[]) =>
    Promise.all(requests.map((request) => send(request, secondToken, `request ${requestCount++}`)));

  const fetchBalance = async (): Promise<Balance> => {
    const ask = (path: string) => backend.call('GET', path, undefined, secondToken);
    const [{ totalCheckInPoints: points }] = (await ask('/backend/users/daily-check-in')).data;
    const { water, fertilizer } = (await ask('/grovio-backend/games/local/state')).data;
    return { points, water, fertilizer };
  };
  const expected = await fetchBalance();
  const addExpected = (amounts: Partial<Balance>) => {
    for (const [kind, amount] of Object.entries(amounts)) expected[kind as keyof Balance] += amount;
  };
  const toRequests = (rewardCases: [...RewardRequest, Partial<Balance>][]) =>
    rewardCases.map(([method, path, body]): RewardRequest => [method, path, body]);

  for (let day = 1; day <= 30; day++) {
    const date = String(day).padStart(2, '0');
    await backend.simulate('clock', {
      now: `2030-01-${date}T${day % 2 ? '00:01' : '23:50'}:00+09:00`,
    });
    const firstResponses = await sendWithLoss(toRequests(rewardRequests));
    expect(firstResponses.map(toRewardClaimResult)).toEqual(rewardRequests.map(() => 'paid'));
    const secondResponses = await sendFromSecondPhone(toRequests(rewardRequests));
    expect(secondResponses.map(toRewardClaimResult)).not.toContain('paid');
    for (const [, , , amounts] of rewardRequests) addExpected(amounts);
    if (day % 6 === 0) {
      for (const request of toRequests(pointExchanges)) {
        const [response] = await sendWithLoss([request]);
        expect(response.status).toBe(200);
      }
      for (const [, , , amounts] of pointExchanges) addExpected(amounts);
      const [repeatedResponse] = await sendFromSecondPhone(toRequests(pointExchanges).slice(0, 1));
      expect(repeatedResponse.status).toBe(201);
    }
    expect(await fetchBalance()).toEqual(expected);
  }

  const { paymentMethodId, bid } = user.representativeCardInfo;
  const orderIds: string[] = [];
  for (const [enteringComponent, earned] of purchases) {
    for (const section of ['', '#recommended']) {
      const order = {
        _id: String(orderIds.length).padStart(24, 'a'),
        status: 'pre-pay',
        itemInfo: { itemId: product._id, enteringComponent: enteringComponent + section },
        selectedOption: variant,
        quantity: 1,
        totalPrice: variant.individualPurchasePrice,
        addressInfo: user.defaultAddressInfo,
      } as unknown as Order;
      const body = { paymentMethodId, bid, ordersList: [order] };
      await backend.call('POST', '/backend/orders/multiple', { newOrdersList: [order] }, token);
      const [payment] = await sendWithLoss([['POST', 'backend/orders/nicepay-requests', body]]);
      expect(payment.data.ordersListProcessed).toHaveLength(1);
      await sendFromSecondPhone([['POST', 'backend/orders/nicepay-requests', body]]);
      const path = 'backend/users/daily-check-in/log-check-in-purchase';
      await sendWithLoss([['PUT', path, { orderId: order._id }]]);
      await sendFromSecondPhone([['PUT', path, { orderId: order._id }]]);
      orderIds.push(order._id!);
    }
    addExpected(earned);
    expect(await fetchBalance()).toEqual(expected);
  }

  for (const orderId of orderIds) {
    const request: RewardRequest = ['DELETE', 'backend/orders', { orderId, cancelInfo: {} }];
    const [response] = await sendWithLoss([request]);
    expect(response.status).toBe(2000);
    await sendFromSecondPhone([request]);
  }
  for (const [, earned] of purchases)
    addExpected(
      Object.fromEntries(Object.entries(earned).map(([kind, amount]) => [kind, -amount])),
    );
  expect(await fetchBalance()).toEqual(expected);
});
