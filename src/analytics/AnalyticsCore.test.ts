import { testBackend } from '../../backend/startTestBackend';
import { reportFailure } from '../platform/crashReporter';
import { AuthStore } from '../stores/AuthStore';
import { setUpRequestSession } from '../stores/setUpRequestSession';
import { AnalyticsCore } from './AnalyticsCore';
import { AppSessionCore } from './AppSessionCore';

jest.mock('../platform/crashReporter');
jest.mock('../platform/device', () => ({
  osVersion: () => '34',
  userAgent: async () => 'web view of a phone',
}));

const backend = testBackend();
beforeAll(setUpRequestSession);
beforeEach(() => fetch(`${backend.origin}/__local/reset`, { method: 'POST' }));

// biome-ignore lint/suspicious/noExplicitAny: each test knows the fields of its logs
const logs = (count: number): Promise<any[]> => backend.waitForRequests('/api/v1/logs', count);

const route = {
  key: 'Home-1',
  name: 'Home',
  params: { previous_screen_name: 'Cart', previous_screen_component: 'banner' },
};
const user = { userId: 'user-1', userProperties: { isLoggedIn: false } };

test('sends queued events after `setUserProperty`', async () => {
  const core = new AnalyticsCore(new AppSessionCore());
  await core.logEvent({ type: 'pageview', payload: { tab: '홈' } }, { route });
  await core.logEvent({ type: 'cart', serviceName: 'farm' }, { route });
  core.setUserProperty(user);

  const sent = await logs(2);
  // The two events may arrive in either order.
  if (sent[0].body.eventType === 'cart') sent.reverse();
  const [first, second, ...rest] = sent;
  expect(rest).toEqual([]);
  expect(first.headers).toMatchObject({
    'content-type': 'application/json;charset=UTF-8',
    'x-event-type': 'pageview',
    'x-access-token': '',
  });
  expect(first.body).toEqual({
    serviceName: 'zumivo',
    eventProperties: { tab: '홈' },
    clientEventTime: expect.any(Number),
    userId: 'user-1',
    screenName: 'Home',
    previousScreenName: 'Cart',
    previousScreenComponent: 'banner',
    deviceType: 'android',
    userAgent: 'web view of a phone',
    eventId: expect.stringMatching(/./),
    eventType: 'pageview',
    osName: 'android',
    osVersion: '34',
    sessionId: await core.getSessionId(),
    screenId: 'Home-1',
    versionName: '8.6.0',
    userProperties: { isLoggedIn: false },
  });
  expect(second.body).toMatchObject({ serviceName: 'farm', eventType: 'cart' });
  expect(second.body.eventId).not.toBe(first.body.eventId);
});

test('queues events after a sign-out until the next user is set', async () => {
  const core = new AnalyticsCore(new AppSessionCore());
  core.setUserProperty(user);
  core.clear();
  await core.logEvent({ type: 'pageview' }, { route });
  expect(await logs(0)).toEqual([]);
  core.setUserProperty({ userId: 'user-2', userProperties: { isLoggedIn: true } });
  core.updateUserProperty({ size: 'S' });
  const [{ body }] = await logs(1);
  expect(body).toMatchObject({ userId: 'user-2' });
  await core.logEvent({ type: 'cart' }, { route });
  expect((await logs(2)).at(-1).body.userProperties).toEqual({ isLoggedIn: true, size: 'S' });
});

test('neither logs nor failure reports contain the session token or names from a URL', async () => {
  AuthStore.setToken('secret+1');
  const core = new AnalyticsCore(new AppSessionCore());
  core.setUserProperty(user);
  const rule = { path: '/api/v1/logs', status: 500, times: 1 };
  await fetch(`${backend.origin}/__local/rules`, {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify(rule),
  });
  const payload = {
    eventPageMapping: { redirectUrl: 'http://localhost/event/?token=secret%2B1&a=1' },
    seen: ['secret+1', 3],
    // The token of a previous session.
    from: 'http://localhost/event/?a=1&token=former#top',
    url: 'http://localhost/event/?pageName=day&checkInInvitorName=%EA%B9%80&name=%EC%9D%B4',
  };
  const ofPage = { ...route, key: 'http://localhost/event/?token=secret%2B1' };
  await core.logEvent({ type: 'pageview', payload }, { route: ofPage });

  const [request] = await logs(1);
  expect(request.headers['x-access-token']).toBe('secret+1');
  const expected = {
    eventPageMapping: { redirectUrl: 'http://localhost/event/?token=&a=1' },
    seen: ['', 3],
    from: 'http://localhost/event/?a=1&token=#top',
    url: 'http://localhost/event/?pageName=day&checkInInvitorName=&name=',
  };
  expect(request.body.eventProperties).toEqual(expected);
  expect(request.body.screenId).toBe('http://localhost/event/?token=');
  expect(reportFailure).toHaveBeenCalledWith(expect.any(Error), { eventType: 'pageview' });
  AuthStore.setToken('');
});
