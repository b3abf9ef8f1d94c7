import { act, fireEvent, renderHook, screen } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { AppState } from 'react-native';
import type { WebViewProps as SystemProps } from 'react-native-webview';
import { openScreen, renderMainStack } from '../navigation/screensInTest';
import { appStateInTest } from '../platform/appStateInTest';
import type { WebViewProps } from '../platform/WebView';
import { BaseWebView } from '../ui/screens/BaseWebView';
import { PlainPage } from './PlainPage';
import { ScriptPage, scriptFailedMessage } from './ScriptPage';
import { usePageLoad } from './usePageLoad';

const webView = (): WebViewProps => screen.UNSAFE_getByType('WebView' as never).props;
const script = <ScriptPage source={{ html: '<script></script>' }} />;

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test.each<[string, ReactElement, (page: WebViewProps) => void]>([
  [
    'a page that fails to load',
    <PlainPage url="https://shop.example/terms" key="" />,
    (page) => page.onError!({ nativeEvent: {} } as never),
  ],
  [
    'a page that crashes',
    <PlainPage url="https://shop.example/terms" key="" />,
    (page: SystemProps) => page.onRenderProcessGone!({ nativeEvent: { didCrash: true } } as never),
  ],
  [
    'a `ScriptPage` that fails to load',
    script,
    (page) => page.onError!({ nativeEvent: {} } as never),
  ],
  [
    'a script that fails to load',
    script,
    (page) => page.onMessage!({ nativeEvent: { data: scriptFailedMessage } } as never),
  ],
  ['a script that never finishes loading', script, () => jest.advanceTimersByTime(20_000)],
])('offers a retry for %s', async (_label, page, fail) => {
  await openScreen({ Page: () => page });
  act(() => fail(webView()));
  fireEvent.press(screen.getByText('다시 시도'));
  expect(screen.queryByText('다시 시도')).toBeNull();
  expect(webView().source).toBeTruthy();
});

test.each([
  ['goes back to the previous page', true],
  ['offers a retry if there is no previous page', false],
])("if the web view loads a banking app's URL as a page, it %s", (_label, canGoBack) => {
  const goBack = jest.fn();
  const address = 'https://shop.example/terms';
  renderMainStack({ Page: () => <PlainPage url={address} /> }, [{ name: 'Page' }], {
    createNodeMock: ({ type }) => (type === ('WebView' as never) ? { goBack } : null),
  });
  act(() => {
    const { onError, onLoad, onLoadStart } = webView();
    const failed = { url: 'intent://pay#Intent;end', canGoBack: false };
    onLoad!({ nativeEvent: failed } as never);
    onError!({ nativeEvent: failed, preventDefault() {} } as never);
    // The web view must not go back yet, because it would skip a page.
    expect(goBack).not.toHaveBeenCalled();
    onLoadStart!({ nativeEvent: { ...failed, canGoBack } } as never);
  });
  expect(goBack).toHaveBeenCalledTimes(canGoBack ? 1 : 0);
  const retry = screen.queryByText('다시 시도');
  expect(Boolean(retry)).toBe(!canGoBack);
  if (retry) fireEvent.press(retry);
  expect(webView().source).toEqual({ uri: address });
});

test('after an HTTP error, a retry shows the page', () => {
  const url = 'https://shop.example/terms';
  const { result } = renderHook(() => usePageLoad(url));
  const load = (statusCode?: number) =>
    act(() => {
      const { onLoadStart, onHttpError, onLoad } = result.current.events;
      onLoadStart!({ nativeEvent: { url } } as never);
      if (statusCode) onHttpError!({ nativeEvent: { statusCode, url } } as never);
      onLoad!({ nativeEvent: { url } } as never);
    });
  load(503);
  expect(result.current.state).toBe('failed');
  act(() => result.current.restart());
  load();
  expect(result.current.state).toBe('shown');
});

test.each<[string, ReactElement, WebViewProps['source']]>([
  [
    'a page at its latest URL',
    <PlainPage url="https://shop.example/terms" key="" />,
    { uri: 'https://shop.example/next' },
  ],
  ["a seller's HTML", <BaseWebView key="" source={{ html: '사과' }} />, { html: '사과' }],
])('reopens %s after the system has killed it in the background', async (_label, page, source) => {
  const changeAppState = appStateInTest();
  await openScreen({ Page: () => page });
  act(() =>
    webView().onLoadStart?.({ nativeEvent: { url: 'https://shop.example/next' } } as never),
  );
  AppState.currentState = 'background';
  act(() => (webView() as SystemProps).onRenderProcessGone!({ nativeEvent: {} } as never));
  // The page stays closed until the user returns to the app.
  expect(screen.UNSAFE_queryByType('WebView' as never)).toBeNull();
  AppState.currentState = 'active';
  act(() => changeAppState('active'));
  expect(webView().source).toEqual(source);
});
