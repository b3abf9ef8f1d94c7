/*
 * Runs the hook with the real floating cart store but a mocked poll of the cart. Each row sends
 * one message and compares a list of short event words with the expected list. The defaults
 * describe a message that is accepted, and a row overrides only what it needs.
 */
import { act, renderHook } from '@testing-library/react-native';
import { AppConfig } from '../../config/AppConfig';
import type { WebViewMessageEvent } from '../../platform/WebView';
import { BrandWeekStore, useBrandWeekStore } from './useBrandWeekStore';
import { useWebViewCartSync } from './useWebViewCartSync';

const mockCount = jest.fn();
// Jest moves this call above the imports, and its factory may refer to outer variables only if
// their names begin with `mock`. The inner arrow function reads `mockCount` when the poll is
// called, after it has been initialized.
jest.mock('./useBrandWeekCart', () => ({ pollCartCount: () => mockCount() }));

const promotion = `${AppConfig.shopUrl}/deals/brand-week?tab=2`;
const show = '{"type":"BRAND_WEEK_SHOW_CART","extra":1}';

test.each<[string, string, object, string[]]>([
  ['shows the floating cart if a message asks for it', show, {}, ['shown', 'heard']],
  [
    'updates the count after a message about an added product',
    '{"type":"BRAND_WEEK_ADD_TO_CART"}',
    {},
    ['counted', 'heard'],
  ],
  ['ignores a message of an unknown type', '{"type":"toString"}', {}, []],
  ['ignores a message that is not an object', 'null', {}, []],
  ['reports a message that is not JSON', 'hello', {}, ['failed SyntaxError']],
  ['ignores a message while another page is open', show, { url: `${AppConfig.shopUrl}/deals` }, []],
  ['ignores a message from a page without a URL', show, { url: undefined }, []],
  [
    'ignores a message from a foreign frame',
    show,
    { sender: 'https://elsewhere.test/deals/brand-week' },
    [],
  ],
  ['ignores a message while the hook is disabled', show, { enabled: false }, []],
])('%s', async (_, data, { sender = promotion, ...options }: { sender?: string }, expected) => {
  // The store outlives a single test, so a cart shown by one row would still be visible in the
  // next.
  BrandWeekStore.resetFloatingCartState();
  const events: string[] = [];
  mockCount.mockImplementation(() => events.push('counted'));
  // Both hooks run in one component, so `result.current.cart` reflects the store after the message
  // has been handled.
  const { result } = await renderHook(() => ({
    cart: useBrandWeekStore().isFloatingCartVisible,
    sync: useWebViewCartSync({
      url: promotion,
      onSuccess: (message) => events.push(`heard ${JSON.stringify(message)}`),
      onError: ({ name }) => events.push(`failed ${name}`),
      ...options,
    }),
  }));
  await act(async () =>
    result.current.sync.handleMessage({
      nativeEvent: { data, url: sender },
    } as WebViewMessageEvent),
  );
  // Visibility is read only at the end, so `shown` is put first in the list, whatever the real
  // order was.
  if (result.current.cart) events.unshift('shown');
  // `heard` stands for the complete message, including members such as `extra`. The comparison
  // works because the test data is written exactly as `JSON.stringify` would write it.
  expect(events).toEqual(expected.map((each) => (each === 'heard' ? `heard ${data}` : each)));
});
