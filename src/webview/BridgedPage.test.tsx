/*
 * Runs `BridgedPage` inside a test navigator and drives its web view by hand. `goTo` simulates
 * navigations, since the mocked view doesn't navigate by itself, and the handlers of `webView()`
 * simulate failures. The tests cover the back key, retries, the loading overlay, messages, the
 * session token and commands in the URL. `Host` reads mocks and `onLost` from module variables, so
 * `beforeEach` resets them and a test that needs another value sets it before rendering.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { Vibration } from 'react-native';
import { AppConfig } from '../config/AppConfig';
import { BridgedPage } from './BridgedPage';
import { renderHostInTest } from './renderHostInTest';
import { useWebPage } from './useWebPage';

const address = `${AppConfig.webUrl}/event`;
const onBackKey = jest.fn();
const runCommand = jest.fn();
/**
 * Left `undefined`, a retry may load the page again. With a callback, a retry beyond the first
 * document calls it instead.
 */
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
/**
 * The title of the error message, "couldn't load the page". The button "다시 시도" below means "try
 * again".
 */
const failure = () => screen.queryByText('페이지를 불러오지 못했어요');

beforeEach(() => {
  jest.useFakeTimers();
  runCommand.mockClear();
  onLost = undefined;
  // Undoes the `true` that the retry test sets, which would otherwise swallow the back key in
  // later tests.
  onBackKey.mockReturnValue(false);
});
afterEach(() => jest.useRealTimers());

test('the back key goes back inside the page before it closes the screen', () => {
  const page = renderHostInTest('WebScreen', Host, {});
  page.goTo(address);
  // The second argument says that the page has history. `goBackInPage` also needs a document other
  // than the first one, because `Host` passes `commands`.
  page.goTo(`${address}/next`, true);
  page.pressBack();
  expect(page.view.goBack).toHaveBeenCalledTimes(1);
  expect(page.screens()).toEqual(['Home', 'List', 'WebScreen']);
  // Simulates the result of `goBack`. The page is at its first document again, so the next press
  // closes the screen.
  page.goTo(address);
  page.pressBack();
  expect(page.screens()).toEqual(['Home', 'List']);
});

test.each<[string, (page: ReturnType<typeof renderHostInTest>) => void]>([
  [
    'responds with an error',
    ({ webView }) => {
      webView().onHttpError({ nativeEvent: { statusCode: 500, url: address } });
      // Simulates the web view, which calls `onLoad` even for an error response.
      webView().onLoad({ nativeEvent: { url: address } });
    },
  ],
  ["can't be reached", ({ webView }) => webView().onError({ nativeEvent: {} })],
  ['never responds', () => jest.advanceTimersByTime(20_000)],
])('offers a retry for a page that %s', (_label, fail) => {
  // Would normally block the back key. The screen must still close at the end, because `onBackKey`
  // is skipped after a failure.
  onBackKey.mockReturnValue(true);
  const page = renderHostInTest('WebScreen', Host, {});
  act(() => fail(page));
  expect(failure()).toBeTruthy();

  fireEvent.press(screen.getByText('다시 시도'));
  expect(failure()).toBeNull();
  // Fails a second time, to show that the retry started a fresh load that can fail in the same
  // way.
  act(() => fail(page));
  page.pressBack();
  expect(page.screens()).toEqual(['Home', 'List']);
});

test('a retry keeps the history of the page', () => {
  const page = renderHostInTest('WebScreen', Host, {});
  page.goTo(address);
  page.goTo(`${address}/next`, true);
  act(() => page.webView().onError({ nativeEvent: {} }));
  fireEvent.press(screen.getByText('다시 시도'));
  expect(page.view.reload).toHaveBeenCalledTimes(1);
  // `open` would have changed the source to "/next" and created a new web view. An unchanged
  // source shows that only `reload` ran.
  expect(page.webView().source.uri).toBe(address);
});

test('does not reload a page that may have charged the user', () => {
  const lostMock = jest.fn();
  onLost = lostMock;
  const page = renderHostInTest('WebScreen', Host, {});
  page.goTo(address);
  act(() => page.webView().onError({ nativeEvent: {} }));
  fireEvent.press(screen.getByText('다시 시도'));
  // The page is still at its first document, so the retry opens it again and doesn't count as
  // lost.
  expect(lostMock).not.toHaveBeenCalled();
  // The document now differs from the first one, so a reload could repeat a payment and the retry
  // has to call `onLost`.
  page.goTo(`${address}/charge`, true);
  act(() => page.webView().onError({ nativeEvent: {} }));
  fireEvent.press(screen.getByText('다시 시도'));
  expect(lostMock).toHaveBeenCalledTimes(1);
  expect(page.view.reload).not.toHaveBeenCalled();
  // A killed web process takes a separate path: `onProcessKilled` calls `onLost` directly, without
  // a press on the retry button.
  act(() => page.webView().onRenderProcessGone({ nativeEvent: {} }));
  expect(lostMock).toHaveBeenCalledTimes(2);
  expect(screen.UNSAFE_queryByType('WebView' as never)).toBeNull();
});

test('removes the loading overlay from a slow page after a timeout', () => {
  const page = renderHostInTest('WebScreen', Host, {});
  page.goTo(address);
  const isCovered = () => screen.queryByLabelText('처리 중') !== null;
  expect(isCovered()).toBe(true);
  act(() => jest.advanceTimersByTime(20_000));
  // The page was reached here, unlike in the "never responds" case, so the same 20 seconds remove
  // the overlay without showing an error.
  expect([isCovered(), failure()]).toEqual([false, null]);
});

test('vibrates only if a message of the page requests it', async () => {
  const vibrate = jest.spyOn(Vibration, 'vibrate');
  const page = renderHostInTest('WebScreen', Host, {});
  page.goTo(address);
  // A message without `haptic` comes first, to show that receiving a message isn't enough to
  // vibrate.
  await page.sendMessage({ type: 'ready' });
  expect(vibrate).not.toHaveBeenCalled();
  await page.sendMessage({ type: 'ready', haptic: true });
  expect(vibrate).toHaveBeenCalledTimes(1);
});

test("pages can't use the web view's own geolocation", () => {
  expect(renderHostInTest('WebScreen', Host, {}).webView().geolocationEnabled).toBe(false);
});

test('a retry does not send the session token to a foreign page', () => {
  const page = renderHostInTest('WebScreen', Host, {});
  expect(page.webView().source.headers).toEqual({ Authorization: 'secret' });
  // Has no history, so the retry goes through `open`, which builds a new source from the current
  // URL instead of calling `reload`.
  page.goTo('https://elsewhere.example/');
  act(() => page.webView().onError({ nativeEvent: {} }));
  fireEvent.press(screen.getByText('다시 시도'));
  // `Authorization` was the only header, so removing it for the foreign origin leaves an empty
  // object.
  expect(page.webView().source).toEqual({ uri: 'https://elsewhere.example/', headers: {} });
});

/**
 * Contains the marker "#do" from `Host`, so a navigation to it can run the command.
 */
const command = `${address}#do`;
const foreign = 'https://elsewhere.example/';
type Step = Parameters<ReturnType<typeof renderHostInTest>['goTo']>;
/**
 * Marks a step as going back: after that, a page has an entry to go forward to.
 */
const back = { canGoForward: true };

// Each case lists the `goTo` calls that follow the first load and how often the command may run.
// Going back to a command's URL looks much like sending it again, so the cases differ mainly in
// history flags and in where the page came from.
test.each<[string, Step[], number]>([
  ['runs a command that the page adds to its URL', [[command]], 1],
  ['runs a command twice if the page sends it twice', [[command], [command]], 2],
  [
    'runs a new command after the page has gone back',
    [[`${address}#a`], [address, false, back], [command]],
    1,
  ],
  [
    "doesn't run a command in the URL that opens a page",
    [[command, true, { isNewDocument: true }]],
    0,
  ],
  ["doesn't run a command in a link from a foreign page", [[foreign], [command, true]], 0],
  [
    "doesn't run a command from a foreign page if a script rewrites the URL",
    [[foreign], [command, true], [command, true]],
    0,
  ],
  [
    "doesn't repeat a command if a foreign page goes back to our page",
    [[command], [foreign, true], [command, true, { ...back, isNewDocument: false }]],
    1,
  ],
  [
    "doesn't repeat a command if the page goes back and rewrites the URL",
    [[command], [`${address}#a`, true], [command, true, back], [command, true, back]],
    1,
  ],
  [
    "doesn't repeat a command if the page goes back to it",
    [[command], [`${address}#a`, true], [command, true, back]],
    1,
  ],
  [
    "doesn't repeat a command if the page sends it twice and then goes back",
    [[command], [command, true], [command, true, back]],
    2,
  ],
])('%s', (_label, steps, times) => {
  const page = renderHostInTest('WebScreen', Host, {});
  // Opens our own page first, so that the steps start from an allowed document without a command.
  page.goTo(address);
  for (const step of steps) page.goTo(...step);
  // Compares the full list of calls, so it checks both the number of runs and the URL that each
  // one received.
  expect(runCommand.mock.calls).toEqual(Array(times).fill([command]));
});
