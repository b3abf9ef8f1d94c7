/*
 * Checks how the payment screen for web orders waits for the service to record a payment, and
 * which dialog ends each case. `show` opens the screen above an empty `Page`, and `finish`
 * imitates the gateway by asking the web view to load its result address. The polling then runs on
 * fake timers, which `advanceSeconds` moves forward, while `purchaseLogRequest` decides what the
 * service answers. Dialogs are mocked, so their titles tell how the payment ended.
 */
import { StackActions } from '@react-navigation/native';
import { act, screen } from '@testing-library/react-native';
import { DeviceEventEmitter } from 'react-native';
import { navigationRef } from '../../navigation/navigationRef';
import { openScreen } from '../../navigation/screensInTest';
import { BackendApis } from '../../net/BackendApis';
import { alert } from '../../platform/dialogs';
import { pause } from '../../platform/pause';
import { answerDialog } from '../../platform/pressInTest';
import { gatewayResultUrl } from '../../webview/gateway/gatewayHtml';
import { KakaoPayScreenForWebPay } from './KakaoPayScreenForWebPay';

jest.mock('../../platform/dialogs', () => ({ alert: jest.fn() }));

const purchaseLogRequest = jest.spyOn(BackendApis, 'getToonKakaoPayPurchaseLog');
const log = jest.spyOn(BackendApis, 'registerUserErrorLog');
/**
 * The name contains brackets and spaces on purpose: the first test expects the gateway to receive
 * `다음화아침1`.
 */
const order = { serviceType: 'wempa', orderId: 'o', name: '[다음 화] 아침 <1>', amount: 300 };

const show = (params?: object) =>
  openScreen({ Page: null, KakaoPayScreenForWebPay }, 'KakaoPayScreenForWebPay', { params });
const webView = () => screen.UNSAFE_getByType('WebView' as never).props;
/**
 * The handler must return `false`, because the result address is a signal to the app and not a
 * page to load.
 */
const finish = (result: string) =>
  act(async () => {
    expect(webView().onShouldStartLoadWithRequest({ url: `${gatewayResultUrl}?${result}` })).toBe(
      false,
    );
  });
/**
 * The async variant also runs promise callbacks between timers. Each poll awaits a response before
 * it schedules the next one, so the synchronous variant would get stuck.
 */
const advanceSeconds = (seconds: number) =>
  act(() => jest.advanceTimersByTimeAsync(seconds * 1000));
const titles = () => jest.mocked(alert).mock.calls.map(([title]) => title);

beforeEach(() => {
  jest.clearAllMocks();
  jest.useFakeTimers();
  log.mockResolvedValue(undefined);
  // `clearAllMocks` forgets calls but keeps implementations, so this line also replaces the answer
  // that the previous test has set. `pre-pay` means that polling goes on.
  purchaseLogRequest.mockResolvedValue({ status: 200, data: { status: 'pre-pay' } });
});
afterEach(() => jest.useRealTimers());

test('polls until the service has recorded the payment, then returns to the page', async () => {
  await show(order);
  expect(webView().source.html).toContain('"name":"다음화아침1"');
  await finish('imp_success=true&imp_uid=paid');
  // A lost response, a server error and a 401 must not end the polling. Together with the
  // `pre-pay` answer right after `finish` and the final `arrived`, this makes 1 + 3 + 1 = 5
  // requests.
  for (const response of [undefined, { status: 500 }, { status: 401 }])
    purchaseLogRequest.mockResolvedValueOnce(response);
  await advanceSeconds(3);
  expect(screen.getByText('결제 진행중입니다...')).toBeTruthy();
  purchaseLogRequest.mockResolvedValue({ status: 200, data: { status: 'arrived' } });
  await advanceSeconds(1);
  expect(purchaseLogRequest.mock.calls).toEqual(Array(5).fill(['paid', 'o']));
  expect(titles()).toEqual(['결제 완료']);
  await answerDialog('확인');
  expect(navigationRef.getCurrentRoute()?.name).toBe('Page');
});

test('keeps polling after a long time in the background, even if the first response is then lost', async () => {
  // The first request takes 120 seconds, longer than the minute after which polling normally
  // stops, and yields `undefined` like a lost response. The second is lost too, so only a third
  // attempt can find the payment.
  purchaseLogRequest
    .mockImplementationOnce(async () => void (await pause(120_000)))
    .mockResolvedValueOnce(undefined)
    .mockResolvedValue({ status: 200, data: { status: 'arrived' } });
  await show(order);
  await finish('imp_success=true&imp_uid=paid');
  await advanceSeconds(125);
  expect(titles()).toEqual(['결제 완료']);
});

test("the back key doesn't offer to stop a payment while the app waits for the service to record it", async () => {
  // Opened later, because the latest listener for the back key is called first.
  await openScreen({ Page: null, KakaoPayScreenForWebPay });
  await act(async () =>
    navigationRef.dispatch(StackActions.push('KakaoPayScreenForWebPay', { params: order })),
  );
  // A promise that never settles keeps the screen in its processing state.
  purchaseLogRequest.mockReturnValue(new Promise(() => {}));
  await finish('imp_success=true&imp_uid=paid');
  await act(async () => DeviceEventEmitter.emit('hardwareBackPress'));
  expect(titles()).toEqual([]);
  expect(navigationRef.getCurrentRoute()?.name).toBe('KakaoPayScreenForWebPay');
});

// Fast answers reach the limit of 16 attempts. With 15 seconds for each answer, 4 × 15 = 60
// seconds use up the minute after 4 attempts. Advancing 75 seconds leaves room for the pauses
// between attempts in both cases.
test.each([
  ['16 attempts', 0, 16],
  ["a minute if the service doesn't respond", 15, 4],
])('stops polling after %s', async (_label, timeoutSeconds, attempts) => {
  purchaseLogRequest.mockImplementation(async () => void (await pause(timeoutSeconds * 1000)));
  await show(order);
  await finish('imp_success=true&imp_uid=paid');
  await advanceSeconds(75);
  expect(purchaseLogRequest).toHaveBeenCalledTimes(attempts);
  expect(titles()).toEqual(['결제 시간 초과']);
  // A timeout isn't logged as a failure, because the user may have paid.
  expect(log).not.toHaveBeenCalled();
});

// The last column counts the requests: a refusal by the gateway skips polling, and a refusal by
// the service ends it after the first answer.
test.each([
  ['the gateway refuses the payment', 'imp_success=false', 0],
  ['the service refuses the payment', 'imp_success=true&imp_uid=paid', 1],
])('shows and logs an error when %s', async (_label, result, questions) => {
  purchaseLogRequest.mockResolvedValue({ status: 200, data: { status: 'refused' } });
  await show(order);
  await finish(result);
  expect(purchaseLogRequest).toHaveBeenCalledTimes(questions);
  expect(titles()).toEqual(['카카오페이 결제 알림']);
  expect(log).toHaveBeenCalledTimes(1);
});

test('stops polling once the user has left', async () => {
  await show(order);
  await finish('imp_success=true&imp_uid=paid');
  act(() => navigationRef.goBack());
  await advanceSeconds(60);
  // The one request was sent before the user left. A minute later there is no further one, and no
  // dialog appears over the other page.
  expect(purchaseLogRequest).toHaveBeenCalledTimes(1);
  expect(alert).not.toHaveBeenCalled();
});

// Both cases must end at the message without creating a web view, so no payment can start.
test.each([
  ['without an order', undefined],
  ['for an unknown service', { ...order, serviceType: 'other' }],
])("doesn't open a payment %s", (_label, params) => {
  show(params as never);
  expect(screen.getByText(/확인되지 않은 서비스입니다/)).toBeTruthy();
  expect(screen.UNSAFE_queryByType('WebView' as never)).toBeNull();
});
