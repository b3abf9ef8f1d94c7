import { addBreadcrumb, captureException } from '@sentry/react-native';
import { testBackend } from '../../backend/startTestBackend';
import { AppConfig } from '../config/AppConfig';
import { alert } from '../platform/dialogs';
import { BackendApis } from './BackendApis';
import { fetchWrapper } from './fetchWrapper';
import { provideRequestSession } from './requestSession';
import { createServiceClient } from './service';

jest.mock('../platform/dialogs');

const backend = testBackend();
let token: string;
let staffUserId: string | undefined;
let isNew = false;
const showMaintenance = jest.fn();

beforeAll(() => {
  provideRequestSession({
    token: () => token,
    isNew: () => isNew,
    staffUserId: () => staffUserId,
    signOut: async () => {
      token = '';
    },
    showMaintenance,
  });
});
beforeEach(() => {
  token = 'session';
  staffUserId = undefined;
  isNew = false;
  jest.clearAllMocks();
});

const addRule = (path: string, status: number, body?: unknown, headers?: object) =>
  backend.callLocalApi('rules', { path, status, body, headers });
const headersAt = async (path: string) =>
  (await backend.callLocalApi(`requests?path=${path}`)).map(
    (request: { headers: object }) => request.headers,
  );

test('a request contains the headers of the session', async () => {
  const path = '/items/deals/half-day-deal';
  AppConfig.halfDayDealAccessToken = 'for everybody';
  await BackendApis.getHalfDealItems();
  staffUserId = 'staff';
  await BackendApis.getHalfDealItems();
  token = '';
  await BackendApis.getHalfDealItems();

  const [userHeaders, staffHeaders, guestHeaders] = await headersAt(path);
  const version = { 'x-app-codepush-version': AppConfig.codePushVersion };
  expect(userHeaders).toMatchObject({ 'x-access-token': 'session', ...version });
  expect(userHeaders).not.toHaveProperty('x-user-id');
  expect(staffHeaders).toMatchObject({
    'x-access-token': 'session',
    'x-user-id': 'staff',
    ...version,
  });
  expect(guestHeaders).toMatchObject({ 'x-access-token': 'for everybody' });
  expect(guestHeaders).not.toHaveProperty('x-app-codepush-version');
});

test('several 401 responses sign the user out only once', async () => {
  await addRule('/users/coupons', 401, { status: 401 });
  const responses = await Promise.all([BackendApis.getUserCoupons(), BackendApis.getUserCoupons()]);
  expect(responses).toEqual([{ status: 401 }, { status: 401 }]);
  expect(token).toBe('');
  expect(alert).toHaveBeenCalledTimes(1);
  expect(jest.mocked(alert).mock.lastCall![0]).toMatch('인증이 만료되어 로그아웃되었습니다.');
});

test('retries a GET request after a 401 response if the session is new', async () => {
  isNew = true;
  const path = '/users/coupons';
  await backend.callLocalApi('rules', { method: 'GET', path, status: 401, times: 1 });
  await backend.callLocalApi('rules', { method: 'GET', path, body: { status: 200, data: [] } });
  expect(await BackendApis.getUserCoupons()).toEqual({ status: 200, data: [] });
  expect(await headersAt(path)).toHaveLength(2);
  // A POST request isn't retried, and the user stays signed in.
  backend.allowErrors(path);
  await BackendApis.registerUserCoupon({ discountType: 'amount', value: 1000 }, new Date(), {
    value: 'id',
  });
  expect(await headersAt(path)).toHaveLength(3);
  expect(token).toBe('session');
  expect(alert).not.toHaveBeenCalled();
});

test.each([
  'shortLinkUrl',
  'zumivoAdsUrl',
  'priceBackendUrl',
  'grovioBackendUrl',
  'kakaoApiUrl',
  'backendUrl/../links',
])('ignores 401 and maintenance responses from %s', async (origin) => {
  const [base, ...path] = origin.split('/');
  const sendRequest = () =>
    fetchWrapper([AppConfig[base as 'backendUrl'], ...path, 'asked'].join('/')).then(
      ({ status }) => status,
    );
  await addRule('/asked', 401);
  expect(await sendRequest()).toBe(401);
  await backend.callLocalApi('reset', {});
  await addRule('/asked', 503, { mode: 'maintenance', html: '' });
  expect(await sendRequest()).toBe(503);
  expect(token).toBe('session');
  expect(alert).not.toHaveBeenCalled();
  expect(showMaintenance).not.toHaveBeenCalled();
});

test('a 401 signs the user out only if the request had the current token', async () => {
  await addRule('/v2/user/me', 401, { code: -401 });
  expect(await BackendApis.getKakaoProfile('expired at Kakao')).toBeUndefined();
  const [headers] = await headersAt('/v2/user/me');
  expect(headers).toMatchObject({ authorization: 'Bearer expired at Kakao' });
  expect(headers).not.toHaveProperty('x-access-token');

  await addRule('/users/faqs', 401);
  await createServiceClient('backendUrl', {}, false).get('/users/faqs');
  expect(token).toBe('session');

  await addRule('/users/coupons', 401);
  const staleRequest = BackendApis.getUserCoupons();
  token = 'member';
  await staleRequest;
  expect(token).toBe('member');
  expect(alert).not.toHaveBeenCalled();
});

test('shows the maintenance page during maintenance', async () => {
  const html = '<p>점검 중</p>';
  const sendRequest = () => fetchWrapper(`${AppConfig.backendUrl}/users/faqs`);

  await addRule('/users/faqs', 503, { mode: 'maintenance', html });
  await expect(sendRequest()).rejects.toThrow('maintenance mode');
  expect(await BackendApis.getFAQs()).toBeUndefined();
  expect(showMaintenance).toHaveBeenCalledTimes(2);
  expect(showMaintenance).toHaveBeenCalledWith(html);

  await backend.callLocalApi('reset', {});
  await addRule('/users/faqs', 503, { html }, { 'X-Maintenance-Mode': 'true' });
  await expect(sendRequest()).rejects.toThrow('maintenance mode');
  expect(showMaintenance).toHaveBeenCalledTimes(3);

  await backend.callLocalApi('reset', {});
  await addRule('/users/faqs', 503, { status: 503 }, { 'X-Maintenance-Mode': 'TRUE' });
  expect(await BackendApis.getFAQs()).toEqual({ status: 503 });
  expect(showMaintenance).toHaveBeenCalledTimes(3);
});

test.each([
  ['an error from the backend is returned', 400, { status: 400 }, { status: 400 }],
  ['an error from a proxy is dropped', 502, { message: 'Bad gateway' }, undefined],
  ['a success without a status gets status 200', 200, { data: [] }, { status: 200, data: [] }],
  ['null entries are removed from a list', 200, { data: [null, {}] }, { status: 200, data: [{}] }],
])('%s', async (_label, status, body, expected) => {
  await addRule('/users/faqs', status, body);
  expect(await BackendApis.getFAQs()).toEqual(expected);
});

test("reports an error if the user's data fails to load", async () => {
  await backend.callLocalApi('rules', { path: '/legacy/api/v1/users/me', drop: true });
  expect(await BackendApis.loadUserInfo()).toBeUndefined();
  expect(addBreadcrumb).toHaveBeenCalledWith({
    level: 'error',
    data: {
      error: expect.anything(),
      url: `${AppConfig.accountBackendUrl}/legacy/api/v1/users/me`,
    },
  });
  expect(captureException).toHaveBeenCalledTimes(1);
});
