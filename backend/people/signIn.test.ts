/*
 * Tests the account life cycle through HTTP calls: codes, registration, sign-in, Kakao, taking
 * over a guest's data, changing the phone number and deletion. Each test starts with a new guest
 * whose token send uses unless another is given. The local act route creates users and moves the
 * clock, and the local outbox reveals the codes that were sent.
 */
import { fixtureProducts } from '../seeds/productList';
import { testBackend } from '../startTestBackend';

const backend = testBackend();
/**
 * Some tests assign another session to this variable, which redirects later calls that pass no
 * token.
 */
let guest: { token: string; userId: string };
// send is declared further down, which works because this callback runs only after the whole
// module has been evaluated.
beforeEach(async () => {
  guest = (await send('POST', '/backend/users/pre-login', {})).data;
});

/**
 * The default token is read at each call, so it follows the current guest. The optional chaining
 * is for the very first pre-login, when there is no guest yet. Passing undefined also selects the
 * default, which fetchUser relies on.
 */
const send = (method: string, path: string, body?: object, token = guest?.token) =>
  backend.call(method, path, body, token);
const simulate = (order: object) => send('POST', '/__local/act', order);
const fetchUser = (token?: string) =>
  send('GET', '/account/legacy/api/v1/users/me', undefined, token);

/**
 * Takes the code from the newest outbox message, so it must be read right after the request. It
 * also checks that the response itself does not reveal the code.
 */
async function requestCode(phoneNumber: string) {
  const response = await send('POST', '/backend/users/verification-numbers', { phoneNumber });
  const { code } = (await send('GET', '/__local/outbox')).at(-1);
  expect(code).toMatch(/^\d{4}$/);
  expect(JSON.stringify(response)).not.toContain(code);
  return { code, ...response.data };
}

const member = { phoneNumber: '01011112222', birthday: '19870123' };
/**
 * Always differs from the real code: 0000 gives 1111, and any other code gives 0000.
 */
const getWrongCode = (code: string) => (code === '0000' ? '1111' : '0000');
const login = (body: object) => send('POST', '/backend/users/login', body);

test('signing in requires both the code and the birth date', async () => {
  const { phoneNumber, birthday } = member;
  const { code, existingUser } = await requestCode(phoneNumber);
  expect(existingUser).toBe(true);
  expect(await login({ phoneNumber, birthday })).toEqual({ status: 400 });
  expect(await login({ phoneNumber, birthday, verificationNumber: getWrongCode(code) })).toEqual({
    status: 400,
  });
  // With the right code but no birth date, the request only confirms the code and does not use it
  // up, so the following logins can send it again.
  expect(await login({ phoneNumber, verificationNumber: code })).toEqual({ status: 200, data: {} });
  expect(await login({ phoneNumber, verificationNumber: code, birthday: '19870124' })).toEqual({
    status: 400,
  });

  const { data } = await login({ phoneNumber, verificationNumber: code, birthday });
  expect((await fetchUser(data.token)).data).toMatchObject({
    userName: '김주미',
    needsLogin: false,
  });
  // The code becomes invalid once the user has signed in.
  expect((await login({ phoneNumber, verificationNumber: code, birthday })).status).toBe(410);
});

// Each row makes a code invalid in its own way before the right code is tried. The clock moves 181
// seconds, one more than three minutes. The last row sends a code to another number, which
// replaces the guest's first one.
test.each([
  [
    'after five failed attempts',
    async (code: string) => {
      for (let attempt = 0; attempt < 5; attempt++)
        await login({ phoneNumber: member.phoneNumber, verificationNumber: getWrongCode(code) });
    },
  ],
  [
    'after three minutes',
    () => simulate({ do: 'clock', now: new Date(Date.now() + 181_000).toISOString() }),
  ],
  ['after another code was sent', () => requestCode('01099998888')],
])('a code is invalid %s', async (_label, invalidate) => {
  const { code } = await requestCode(member.phoneNumber);
  await invalidate(code);
  const { phoneNumber } = member;
  // No birth date is sent, so the status depends on the code alone.
  expect((await login({ phoneNumber, verificationNumber: code })).status).toBe(410);
});

test('a phone number is blocked for an hour after ten wrong codes', async () => {
  const { phoneNumber } = member;
  for (let attempt = 0; attempt < 10; attempt++) {
    // Attempts 0 and 5 start with a new guest. The ten failures are thus spread over two guests,
    // and only a count kept per phone number can reach ten.
    if (attempt % 5 === 0) guest = (await send('POST', '/backend/users/pre-login', {})).data;
    const { code } = await requestCode(phoneNumber);
    await login({ phoneNumber, verificationNumber: getWrongCode(code) });
  }
  // Requests a fresh code each time, because moving the clock would let an older one expire. A 429
  // therefore comes from the block and not from a spent code.
  const tryRightCode = async () => {
    const { code } = await requestCode(phoneNumber);
    return (await login({ phoneNumber, verificationNumber: code })).status;
  };
  expect(await tryRightCode()).toBe(429);
  // Both clock changes count from the real current time, so they do not add up: 3,500 seconds is
  // still within the hour, 3,601 is just past it.
  await simulate({ do: 'clock', now: new Date(Date.now() + 3_500_000).toISOString() });
  expect(await tryRightCode()).toBe(429);
  await simulate({ do: 'clock', now: new Date(Date.now() + 3_601_000).toISOString() });
  expect(await tryRightCode()).toBe(200);
});

test('a code is valid only for one guest and one phone number', async () => {
  const { code } = await requestCode(member.phoneNumber);
  // The right code with another phone number fails like a spent one. The second half sends the
  // right number and code from another guest's session.
  expect((await login({ phoneNumber: '01033334444', verificationNumber: code })).status).toBe(410);
  const other = (await send('POST', '/backend/users/pre-login', {})).data;
  const body = { ...member, verificationNumber: code };
  expect((await send('POST', '/backend/users/login', body, other.token)).status).toBe(410);
});

test('a guest can register as a member and delete the account', async () => {
  const phoneNumber = '01012345678';
  const { code, existingUser } = await requestCode(phoneNumber);
  expect(existingUser).toBe(false);
  // Confirms the code without signing in, which is what extends its validity.
  await login({ phoneNumber, verificationNumber: code });
  // Once verified, a code is valid longer, so that the user can complete the form.
  await simulate({ do: 'clock', now: new Date(Date.now() + 600_000).toISOString() });
  const form = { userName: '새 회원', phoneNumber, birthYear: '1999', birthMonthAndDay: '0101' };
  // The form without the code is refused, even though this guest has just confirmed the code.
  expect((await send('POST', '/backend/users/login/app', form)).status).toBe(400);
  const response = await send('POST', '/backend/users/login/app', {
    ...form,
    verificationNumber: code,
    receivingPushNotification: true,
  });
  // Registration turns the guest into a member under the same id, so the guest's token keeps
  // working in the next check.
  expect(response).toEqual({ status: 200, data: { userId: guest.userId } });
  expect((await fetchUser()).data).toMatchObject({
    _id: guest.userId,
    userName: '새 회원',
    needsLogin: false,
    pushNotificationSetting: { receivingPushNotification: true },
  });

  expect((await send('DELETE', '/backend/users')).status).toBe(200);
  // A deleted account's token gets 410, while a token that never existed gets 401.
  expect((await fetchUser()).status).toBe(410);
  expect((await fetchUser('made-up')).status).toBe(401);
  // A new user with the same phone number can see the deleted account that used it.
  const { token } = (await simulate({ do: 'user', phoneNumber })).data;
  const deletedUsers = await send(
    'GET',
    `/backend/users/left-users?phoneNumber=${phoneNumber}`,
    undefined,
    token,
  );
  expect(deletedUsers.data).toEqual([{ _id: guest.userId, addressRegisterLogsNum: 0 }]);
});

test.each([
  ['kakao-new', 200],
  ['kakao-member', 2001],
  ['kakao-other-birthday', 2002],
  ['kakao-no-phone', 400],
  ['made-up', 400],
])('signing in with the Kakao token %s gets status %i', async (token, status) => {
  // The form describes an existing member, but the handler reads the identity from the Kakao
  // account. So kakao-new still registers a new person instead of signing in as that member.
  const response = await send('POST', '/backend/users/login/app/kakao/v2', {
    kakaoAccessToken: token,
    kakaoAccountId: 3001,
    phoneNumber: member.phoneNumber,
    birthYear: '1987',
    birthMonthAndDay: '0123',
  });
  expect(response.status).toBe(status);
  if (status === 200) expect((await fetchUser()).data.userName).toBe('최하늘');
  // A sign-in returns a token for the member, whereas registration keeps the guest's own token, as
  // the line above shows.
  if (status === 2001) expect((await fetchUser(response.data.token)).data.userName).toBe('이보람');
});

test("only the member who signed in on the guest's device can take over the guest's orders", async () => {
  const { token, user } = (await simulate({ do: 'user', needsLogin: true, orders: [{}] })).data;
  const ordersOf = async (session: string) =>
    (await send('GET', '/backend/orders', undefined, session)).data;
  const [{ _id }] = await ordersOf(token);
  // The null checks that an unusable id in the list does not stop the valid one from being moved.
  const body = { originalUserId: user._id, orderIds: [_id, null] };

  const strangerToken = (await simulate({ do: 'user' })).data.token;
  // The stranger knows the right user and order ids but never signed in from the guest's session,
  // so nothing is moved.
  await send('PUT', '/backend/orders/users', body, strangerToken);
  expect(await ordersOf(strangerToken)).toEqual([]);

  const kakao = { kakaoAccessToken: 'kakao-member' };
  // Sending the guest's token here is what connects this guest with the member.
  const signInResponse = await send('POST', '/backend/users/login/app/kakao/v2', kakao, token);
  await send('PUT', '/backend/orders/users', body, signInResponse.data.token);
  expect(await ordersOf(signInResponse.data.token)).toHaveLength(1);
  // The orders are moved, not copied, so the guest has none left.
  expect(await ordersOf(token)).toEqual([]);
});

test('links that a guest opened are kept after signing in', async () => {
  const { user: farmer } = (await simulate({ do: 'user', phoneNumber: member.phoneNumber })).data;
  const farm = '/grovio-backend/games/gganbu';
  // The guest collects a farm invitation and a product link before signing in; both must then be
  // found with the member's token.
  await send('PUT', `${farm}/invite-gganbu`, { zumivoInvitorId: farmer._id });
  const itemId = fixtureProducts.longTitle._id;
  const paramsInfo = { zumivoItemId: itemId, zumivoInvitorId: 'friend' };
  await send('POST', '/backend/users/link-usages', { action: 'received', paramsInfo });
  const kakao = { kakaoAccessToken: 'kakao-member' };
  const { data } = await send('POST', '/backend/users/login/app/kakao/v2', kakao);
  const path = `/backend/users/link-received-info?itemId=${itemId}`;
  expect(await send('GET', path, undefined, data.token)).toMatchObject({ data: { paramsInfo } });
  expect(await send('GET', `${farm}/get-gganbu-list`, undefined, data.token)).toMatchObject([
    { _id: farmer._id },
  ]);
});

test("a user can see a friend's order id only after the friend has shared the product", async () => {
  const itemId = fixtureProducts.longTitle._id;
  const orders = [{ status: 'arrived', itemInfo: { itemId }, address: '서울시 어딘가 1' }];
  const phoneNumber = '01044443333';
  const buyer = (await simulate({ do: 'user', phoneNumber, orders })).data;
  const report = (action: string, token: string) => {
    const paramsInfo = { zumivoItemId: itemId, zumivoInvitorId: buyer.user._id };
    return send('POST', '/backend/users/link-usages', { action, paramsInfo }, token);
  };
  const fetchInvitingOrderId = async () =>
    (await send('GET', `/backend/users/link-received-info?itemId=${itemId}`)).data.orderId;

  // The buyer has an order for the product but has not shared it yet, so no order id is shown.
  await report('received', guest.token);
  expect(await fetchInvitingOrderId()).toBeUndefined();
  // A share by the receiving guest does not count; it has to come from the inviter.
  await report('generated', guest.token);
  expect(await fetchInvitingOrderId()).toBeUndefined();
  await report('generated', buyer.token);
  const orderId = await fetchInvitingOrderId();
  expect(orderId).toMatch(/^[0-9a-f]{24}$/);

  // After the deletion, the next owner of the phone number sees the past order's id but not its
  // address, which the exact comparison below ensures.
  await send('DELETE', '/backend/users', undefined, buyer.token);
  const nextOwnerToken = (await simulate({ do: 'user', phoneNumber })).data.token;
  const pastOrders = await send('GET', '/backend/users/past-orders', undefined, nextOwnerToken);
  expect(pastOrders.data).toEqual([{ _id: orderId }]);
});

test('members can change their phone number to a verified number that no other member has', async () => {
  guest = (await simulate({ do: 'user', phoneNumber: member.phoneNumber })).data;
  const change = async (phoneNumber: string) => {
    const { code } = await requestCode(phoneNumber);
    // Tries a wrong code before the right one, both at login and at the update, to show that a
    // single mistake does not spend the code.
    expect((await login({ phoneNumber, verificationNumber: getWrongCode(code) })).status).toBe(400);
    expect((await login({ phoneNumber, verificationNumber: code })).status).toBe(200);
    const update = async (verificationNumber: string) => {
      const body = { newPhoneNumber: phoneNumber, verificationNumber };
      return (await send('PUT', '/backend/users/update/user-phone-number', body)).data.success;
    };
    expect(await update(getWrongCode(code))).toBe(false);
    return update(code);
  };
  // The code is right here, so the refusal means that the number is taken.
  expect(await change('01033334444')).toBe(false);
  expect(await change('01012345678')).toBe(true);
  expect((await fetchUser()).data.phoneNumber).toBe('01012345678');
});

test('rejects an SVG as a profile picture, because it could contain a script', async () => {
  const upload = (type: string) => {
    const body = new FormData();
    // The content is the same SVG in both uploads and only the declared type differs. As a PNG it
    // is accepted, so the image must be served as image/png with nosniff, which keeps browsers
    // from treating it as anything else.
    body.append('image', new File(['<svg onload="steal()"/>'], 'me', { type }));
    const headers = { 'x-access-token': guest.token };
    const path = `${backend.origin}/backend/users/profiles/images`;
    return fetch(path, { method: 'POST', body, headers });
  };
  expect((await upload('image/svg+xml')).status).toBe(400);
  const { data } = await (await upload('image/png')).json();
  const { headers } = await fetch(data.s3Uri);
  expect(headers.get('content-type')).toBe('image/png');
  expect(headers.get('x-content-type-options')).toBe('nosniff');
});
