/*
 * Checks that one person, identified by the same name and birth date, cannot freely verify two
 * accounts. Each run creates an account with its own phone number, passes the certification page,
 * looks up the result and submits it, then reads the farm game. The first account claims the
 * identity, so the calls must stay in this order.
 */
import { testBackend } from '../startTestBackend';

const backend = testBackend();

test.each([
  ['may harvest a crop that was planted before November 2023', '2023-10-31', 202, true],
  ['may not harvest a crop that was planted later', '2023-11-01', 203, undefined],
])("a person's second account %s", async (...row) => {
  // The skipped first item is the label that fills %s in the test name.
  const [, createdAt, status, isExempt] = row;
  const verify = async (phone: string, member: object) => {
    const { token } = await backend.simulate('user', { phoneNumber: phone, ...member });
    const call = (method: string, path: string, body?: object) =>
      backend.call(method, path, body, token);
    const formFields = { answer: 'yes', name: '김서연', birth: '1990-01-01', phone };
    const query = new URLSearchParams({
      ...formFields,
      m_redirect_url: `${backend.origin}/back`,
    });
    const page = await (await fetch(`${backend.origin}/gateway/certify/end?${query}`)).text();
    const [, impUid] = /imp_uid=(\w+)/.exec(page)!;
    const found = await call('GET', `/backend/users/self-authentication?impUid=${impUid}`);
    // The handler ignores isNotAbusing: the second row sends true as well and still gets 203.
    const body = { AuthResponse: found.data.response, isNotAbusing: true };
    const answer = await call('PUT', '/backend/users/authenticated-info', body);
    const game = await call('GET', '/grovio-backend/games/get-grovio-userdata');
    return { status: answer.status, isExempt: game.data.authenticateException };
  };
  expect((await verify('01012340001', {})).status).toBe(200);
  const farm = { _id: 'farm', itemType: 'potato', createdAt };
  expect(await verify('01012340002', { farm })).toEqual({ status, isExempt });
});
