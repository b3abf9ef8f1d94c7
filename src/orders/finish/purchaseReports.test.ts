/*
 * Checks against a local test backend that a purchase report waits while the session and the
 * loaded user record belong to different users, and goes out once they match again.
 */
import { testBackend } from '../../../backend/startTestBackend';
import { BackendApis } from '../../net/BackendApis';
import type { Order } from '../../net/records/Order';
import { pause } from '../../platform/pause';
import { AuthStore } from '../../stores/AuthStore';
import { OrderStore } from '../../stores/OrderStore';
import { signInForTest } from '../../stores/signInForTest';
import { purchaseReports } from './purchaseReports';

jest.mock('../../platform/backoffDelay', () => ({
  ...jest.requireActual('../../platform/backoffDelay'),
  // A fixed short delay lets the 600 ms pause below span a retry that is due after 300 ms.
  backoffDelay: () => 300,
}));

const backend = testBackend();

test("a report isn't sent with the session of a guest whose record hasn't loaded yet", async () => {
  const path = '/users/daily-check-in-history/log-cashback-purchase';
  const order = { _id: 'order', status: 'pre-shipping' } as Order;
  await signInForTest(backend);
  const memberToken = AuthStore.token;
  const guest = (await BackendApis.registerUserWithoutLogin({}, 'android'))!.data!;
  // The first request gets no response, so the report stays pending; the next rule answers the
  // later one.
  await backend.callLocalApi('rules', { path, drop: true, times: 1 });
  await backend.callLocalApi('rules', { path, body: { status: 200 } });
  OrderStore.setLoadedUserOrdersList([order]);
  await purchaseReports.start([order], () => [['cashback']]);
  await backend.waitForRequests(path);
  // Switches the session to the guest while the member's record is still loaded, so the retry loop
  // must stop here.
  AuthStore.beginSession(guest.token, guest.userId);
  await pause(600);

  AuthStore.setToken(memberToken);
  await purchaseReports.settle();
  const requests = await backend.waitForRequests(path, 2);
  // A retry during the guest's session would put the guest's token into this list.
  const tokens = requests.map(({ headers }) => headers['x-access-token']);
  expect(tokens).toEqual([memberToken, memberToken]);
});
