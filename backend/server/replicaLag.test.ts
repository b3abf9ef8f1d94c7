/*
 * Tests when reads may trail behind writes and when they must not. The tests set a lag, change
 * something and read it back over REST or GraphQL. A lag of 60 seconds is longer than the test
 * waits, so its replica stays outdated, while 300 ms lets the replica catch up during the test.
 */
import { fixtureProducts } from '../seeds/productList';
import { testBackend } from '../startTestBackend';

const backend = testBackend();
const signIn = async () => (await backend.simulate('user', { phoneNumber: '01088889999' })).token;
const setLag = (ms: number) => backend.callLocalApi('lag', { ms });

const productId = fixtureProducts.countdownDeal._id;
const query = async (text: string, token: string) =>
  (await backend.call('POST', '/bff/graphql', { query: text }, token)).data;

/**
 * `read` tells whether the effect of `change` is visible, so one test can cover both APIs.
 */
const restHeight = {
  change: (token: string) =>
    backend.call(
      'PUT',
      '/backend/users/update-body-size-info',
      { bodySizeInfo: { height: 170 } },
      token,
    ),
  read: async (token: string) => {
    const { data } = await backend.call('GET', '/account/legacy/api/v1/users/me', undefined, token);
    return data.bodySizeInfo?.height === 170;
  },
};
const wish = async (token: string) => {
  const { createWishProduct } = await query(
    `mutation { createWishProduct(input: { productId: "${productId}" }) {
      ... on CreateWishProductSuccessResponse { productEdge { node { wished } } }
    } }`,
    token,
  );
  return createWishProduct.productEdge.node.wished;
};
const graphqlWish = {
  change: wish,
  read: async (token: string) =>
    (await query(`{ product(_id: "${productId}") { wished } }`, token)).product.wished,
};

test.each([
  ['REST', restHeight],
  ['GraphQL', graphqlWish],
])('%s responses are outdated until the replica catches up', async (_label, { change, read }) => {
  const token = await signIn();
  // Set after the sign-in, because setting a lag copies the state at once. The replica then knows
  // the user but not the change.
  await setLag(60_000);
  await change(token);
  expect(await read(token)).toBe(false);

  // The first user already has the change, so the second part needs a fresh state and a new token.
  await backend.callLocalApi('reset', {});
  const newToken = await signIn();
  await setLag(300);
  await change(newToken);
  // With a lag of 300 ms, a copy is made every 100 ms and served once it is 300 ms old. The change
  // therefore appears after roughly 300 to 400 ms.
  while (!(await read(newToken)));
});

test('changes made by `simulate` are visible at once, even if the replica lags', async () => {
  await setLag(60_000);
  const { token, user } = await backend.simulate('user', { phoneNumber: '01088889999' });
  const fetchPoints = async () =>
    (await backend.call('GET', '/backend/users/daily-check-in', undefined, token)).data[0]
      .totalCheckInPoints;
  const before = await fetchPoints();
  await backend.simulate('points', { userId: user._id, points: 10 });
  expect(await fetchPoints()).toBe(before + 10);
});

test('resetting the backend ends the replica lag', async () => {
  await setLag(60_000);
  await backend.callLocalApi('reset', {});
  const token = await signIn();
  await restHeight.change(token);
  // Would be false if the lag of 60 seconds were still set.
  expect(await restHeight.read(token)).toBe(true);
});

test('requests that change something never run on a replica', async () => {
  const { token } = await backend.simulate('user', { phoneNumber: '01012340000' });
  await setLag(60_000);
  expect(await wish(token)).toBe(true);
  const call = async (path: string) => (await backend.call('GET', path, undefined, token)).data;
  // A GET request that changes something: it creates the coupon, so it must run on the current
  // state.
  const welcomeCoupon = await call('/backend/users/coupons/welcome');
  // This plain read still gets the replica, which was copied before the coupon existed.
  expect(await call('/backend/users/coupons')).toEqual([]);
  // Without a lag, reads use the current state, which shows that the coupon was really stored.
  await setLag(0);
  expect(await call('/backend/users/coupons')).toEqual([welcomeCoupon]);
});
