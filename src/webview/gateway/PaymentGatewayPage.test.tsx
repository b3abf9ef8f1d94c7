import { act, render, screen } from '@testing-library/react-native';
import { openOutside } from '../../platform/links';
import { gatewayResultUrl } from './gatewayHtml';
import { PaymentGatewayPage } from './PaymentGatewayPage';

jest.mock('../../platform/links', () => ({ openOutside: jest.fn(async () => {}) }));

const injectJavaScript = jest.fn();
const onResult = jest.fn();
const onLost = jest.fn();
const webView = () => screen.UNSAFE_getByType('WebView' as never).props;
beforeEach(() => {
  jest.clearAllMocks();
  const request = { amount: 9000, name: '</script>사과' };
  render(
    <PaymentGatewayPage
      onLost={onLost}
      onResult={onResult}
      request={request}
      service="request_pay"
    />,
    { createNodeMock: () => ({ injectJavaScript }) },
  );
});

test('reports the result only once', () => {
  const { source, onShouldStartLoadWithRequest } = webView();
  expect(source.html).toContain('"amount":9000');
  expect(source.html).not.toContain('</script>사과');
  const mayLoad = (url: string) => onShouldStartLoadWithRequest({ url });
  expect(mayLoad('https://gateway.example/card')).toBe(true);
  const bank = 'intent://pay?x=1#Intent;scheme=bankapp;end';
  expect(mayLoad(bank)).toBe(false);
  const [[address, openPage] = []] = jest.mocked(openOutside).mock.calls;
  expect(address).toBe(bank);
  // Without the banking app, the payment continues in the same web view.
  openPage!('https://gateway.example/"bank');
  expect(injectJavaScript.mock.lastCall?.[0]).toContain('"https://gateway.example/\\"bank"');
  for (const id of ['first', 'second'])
    expect(mayLoad(`${gatewayResultUrl}?imp_uid=${id}&imp_success=true`)).toBe(false);
  expect(onResult.mock.calls).toEqual([[{ imp_uid: 'first', imp_success: 'true' }]]);
});

test("reports a failure if the gateway's script fails to load", () => {
  const { source, onShouldStartLoadWithRequest } = webView();
  const scripts = [...source.html.matchAll(/<script>(.*?)<\/script>/gs)].map(([, code]) => code);
  const location = { replace: (url: string) => onShouldStartLoadWithRequest({ url }) };
  new Function('location', 'window', scripts.join('\n'))(location, {});
  expect(onResult.mock.calls).toMatchObject([[{ imp_success: 'false' }]]);
});

test.each([
  ['fails to load', 'onError', 1],
  ['is killed by the system', 'onRenderProcessGone', 0],
])(
  'calls onLost instead of repeating the payment if the page %s',
  (_label, event, expectedCalls) => {
    act(() => webView()[event]({ nativeEvent: {} }));
    expect(onLost).toHaveBeenCalledTimes(1);
    expect(screen.UNSAFE_queryAllByType('WebView' as never)).toHaveLength(expectedCalls);
  },
);
