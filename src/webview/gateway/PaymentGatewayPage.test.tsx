import { render, screen } from '@testing-library/react-native';
import { openOutside } from '../../platform/links';
import { resultAddress } from './gatewayDocument';
import { PaymentGatewayPage } from './PaymentGatewayPage';

jest.mock('../../platform/links', () => ({ openOutside: jest.fn(async () => {}) }));

test('the gateway leads through the applications of banks to one result', () => {
  const onResult = jest.fn();
  const request = { amount: 9000, name: '</script>사과' };
  render(<PaymentGatewayPage onResult={onResult} request={request} service="request_pay" />);
  const { source, onShouldStartLoadWithRequest } = screen.UNSAFE_getByType(
    'WebView' as never,
  ).props;
  expect(source.html).toContain('"amount":9000');
  expect(source.html).not.toContain('</script>사과');
  const mayLoad = (url: string) => onShouldStartLoadWithRequest({ url });
  expect(mayLoad('https://gateway.example/card')).toBe(true);
  const bank = 'intent://pay?x=1#Intent;scheme=bankapp;end';
  expect(mayLoad(bank)).toBe(false);
  expect(jest.mocked(openOutside).mock.calls).toEqual([[bank, expect.any(Function)]]);
  for (const id of ['first', 'second'])
    expect(mayLoad(`${resultAddress}?imp_uid=${id}&imp_success=true`)).toBe(false);
  expect(onResult.mock.calls).toEqual([[{ imp_uid: 'first', imp_success: 'true' }]]);
});
