import { act, fireEvent, screen } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { openScreen } from '../navigation/openScreen';
import type { WebViewProps } from '../platform/WebView';
import { PlainPage } from './PlainPage';
import { ScriptPage, scriptFailure } from './ScriptPage';

const webView = (): WebViewProps => screen.UNSAFE_getByType('WebView' as never).props;
const script = <ScriptPage source={{ html: '<script></script>' }} />;

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test.each<[string, ReactElement, (page: WebViewProps) => void]>([
  [
    'A page',
    <PlainPage address="https://shop.example/terms" key="" />,
    (page) => page.onError!({ nativeEvent: {} } as never),
  ],
  ['A page around a script', script, (page) => page.onError!({} as never)],
  [
    'A script',
    script,
    (page) => page.onMessage!({ nativeEvent: { data: scriptFailure } } as never),
  ],
  ['A script without an end', script, () => jest.advanceTimersByTime(20_000)],
])('%s that does not come can be tried again', async (_what, page, fail) => {
  await openScreen({ Page: () => page });
  act(() => fail(webView()));
  fireEvent.press(screen.getByText('다시 시도'));
  expect(screen.queryByText('다시 시도')).toBeNull();
  expect(webView().source).toBeTruthy();
});
