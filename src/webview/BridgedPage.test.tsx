import { act, fireEvent, screen } from '@testing-library/react-native';
import { Vibration } from 'react-native';
import { AppConfig } from '../config/AppConfig';
import { BridgedPage } from './BridgedPage';
import { renderHostInTest } from './renderHostInTest';
import { useWebPage } from './useWebPage';

const address = `${AppConfig.webUrl}/event`;
const onBackKey = jest.fn();
const runCommand = jest.fn();
let onLost: (() => void) | undefined;
const Host = () => (
  <BridgedPage
    url={address}
    commands={[{ marker: '#do', run: (_none, address) => runCommand(address) }]}
    headers={{ Authorization: 'secret' }}
    messages={{}}
    onBackKey={onBackKey}
    onLost={onLost}
    page={useWebPage()}
  />
);
const failure = () => screen.queryByText('페이지를 불러오지 못했어요');

beforeEach(() => {
  jest.useFakeTimers();
  runCommand.mockClear();
  onLost = undefined;
  onBackKey.mockReturnValue(false);
});
afterEach(() => jest.useRealTimers());

test('the back key goes back inside the page, then closes its screen and nothing below', () => {
  const page = renderHostInTest('WebScreen', Host, {});
  page.goTo(address);
  page.goTo(`${address}/next`, true);
  page.pressBack();
  expect(page.view.goBack).toHaveBeenCalledTimes(1);
  expect(page.screens()).toEqual(['Home', 'List', 'WebScreen']);
  page.goTo(address);
  page.pressBack();
  expect(page.screens()).toEqual(['Home', 'List']);
});

test.each<[string, (page: ReturnType<typeof renderHostInTest>) => void]>([
  [
    'answers an error',
    ({ webView }) => {
      webView().onHttpError({ nativeEvent: { statusCode: 500, url: address } });
      // What it has answered is no page.
      webView().onLoad({ nativeEvent: { url: address } });
    },
  ],
  ['cannot be reached', ({ webView }) => webView().onError({ nativeEvent: {} })],
  ['never answers', () => jest.advanceTimersByTime(20_000)],
])('a page that %s can be tried again, and left although it wanted the key', (_label, fail) => {
  onBackKey.mockReturnValue(true);
  const page = renderHostInTest('WebScreen', Host, {});
  act(() => fail(page));
  expect(failure()).toBeTruthy();

  fireEvent.press(screen.getByText('다시 시도'));
  expect(failure()).toBeNull();
  act(() => fail(page));
  page.pressBack();
  expect(page.screens()).toEqual(['Home', 'List']);
});

test('a page that has moved on is loaded again where it is, with the way back', () => {
  const page = renderHostInTest('WebScreen', Host, {});
  page.goTo(address);
  page.goTo(`${address}/next`, true);
  act(() => page.webView().onError({ nativeEvent: {} }));
  fireEvent.press(screen.getByText('다시 시도'));
  expect(page.view.reload).toHaveBeenCalledTimes(1);
  expect(page.webView().source.uri).toBe(address);
});

test('a page that may have charged its visitor is never loaded again by itself, nor where it is', () => {
  const lostMock = jest.fn();
  onLost = lostMock;
  const page = renderHostInTest('WebScreen', Host, {});
  page.goTo(address);
  act(() => page.webView().onError({ nativeEvent: {} }));
  fireEvent.press(screen.getByText('다시 시도'));
  expect(lostMock).not.toHaveBeenCalled();
  page.goTo(`${address}/charge`, true);
  act(() => page.webView().onError({ nativeEvent: {} }));
  fireEvent.press(screen.getByText('다시 시도'));
  expect(lostMock).toHaveBeenCalledTimes(1);
  expect(page.view.reload).not.toHaveBeenCalled();
  act(() => page.webView().onRenderProcessGone({ nativeEvent: {} }));
  expect(lostMock).toHaveBeenCalledTimes(2);
  expect(screen.UNSAFE_queryByType('WebView' as never)).toBeNull();
});

test('a page that comes slowly is shown as far as it is there', () => {
  const page = renderHostInTest('WebScreen', Host, {});
  page.goTo(address);
  const isCovered = () => screen.queryByLabelText('처리 중') !== null;
  expect(isCovered()).toBe(true);
  act(() => jest.advanceTimersByTime(20_000));
  expect([isCovered(), failure()]).toEqual([false, null]);
});

test('the phone is felt when a page asks for that, and then alone', async () => {
  const vibrate = jest.spyOn(Vibration, 'vibrate');
  const page = renderHostInTest('WebScreen', Host, {});
  page.goTo(address);
  await page.sendMessage({ type: 'ready' });
  expect(vibrate).not.toHaveBeenCalled();
  await page.sendMessage({ type: 'ready', haptic: true });
  expect(vibrate).toHaveBeenCalledTimes(1);
});

test('no page learns the position by itself', () => {
  expect(renderHostInTest('WebScreen', Host, {}).webView().geolocationEnabled).toBe(false);
});

test('a foreign page to which a page of ours has led is tried again without the session', () => {
  const page = renderHostInTest('WebScreen', Host, {});
  expect(page.webView().source.headers).toEqual({ Authorization: 'secret' });
  page.goTo('https://elsewhere.example/');
  act(() => page.webView().onError({ nativeEvent: {} }));
  fireEvent.press(screen.getByText('다시 시도'));
  expect(page.webView().source).toEqual({ uri: 'https://elsewhere.example/', headers: {} });
});

const command = `${address}#do`;
const foreign = 'https://elsewhere.example/';
type Step = Parameters<ReturnType<typeof renderHostInTest>['goTo']>;
const back = { canGoForward: true };

test.each<[string, Step[], number]>([
  ['its own address', [[command]], 1],
  ['its own address, and does so again', [[command], [command]], 2],
  ['its own address after a step back', [[`${address}#a`], [address, false, back], [command]], 1],
  ['nothing, but opens with a command', [[command, true, { isNewDocument: true }]], 0],
  ['nothing: a foreign page has led there', [[foreign], [command, true]], 0],
  [
    'nothing: a foreign page has led there, and its script writes the address into the history anew',
    [[foreign], [command, true], [command, true]],
    0,
  ],
  [
    'nothing: a foreign page has gone back, and the phone has kept the document',
    [[command], [foreign, true], [command, true, { ...back, isNewDocument: false }]],
    1,
  ],
  [
    'nothing, but goes back to a command and writes it into the history anew',
    [[command], [`${address}#a`, true], [command, true, back], [command, true, back]],
    1,
  ],
  [
    'nothing, but goes back to a command',
    [[command], [`${address}#a`, true], [command, true, back]],
    1,
  ],
  [
    'nothing, but goes back to the same command',
    [[command], [command, true], [command, true, back]],
    2,
  ],
])('a page that changes %s', (_label, steps, times) => {
  const page = renderHostInTest('WebScreen', Host, {});
  page.goTo(address);
  for (const step of steps) page.goTo(...step);
  expect(runCommand.mock.calls).toEqual(Array(times).fill([command]));
});
