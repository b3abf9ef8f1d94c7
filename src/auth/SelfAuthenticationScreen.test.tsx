/*
 * Checks what happens after the gateway reports a result: one verification, its message, and then
 * the step that the verification asks for. The page in the web view is not loaded; the tests call
 * the URL handler of the `WebView` directly.
 */
import { act, screen, waitFor } from '@testing-library/react-native';
import { getScreenNames, renderMainStack } from '../navigation/screensInTest';
import { press } from '../platform/pressInTest';
import { gatewayResultUrl } from '../webview/gateway/gatewayHtml';
import { SelfAuthenticationScreen } from './SelfAuthenticationScreen';
import * as identity from './verifyIdentity';

const verify = jest.spyOn(identity, 'verifyIdentity');
const onSuccess = jest.fn();
/**
 * Screens under the tested one, so that going back one or two screens gives different stacks.
 */
const screensBelow = ['Home', 'Harvest', 'Product'];

// Each row holds the next step, the expected number of `onSuccess` calls and the screens that
// remain. "backTwice" removes both Self and Product.
test.each([
  ['calls onSuccess', 'onSuccess', 1, ['Home', 'Harvest', 'Product', 'Self']],
  ['goes back one screen', 'back', 0, ['Home', 'Harvest', 'Product']],
  ['goes back two screens', 'backTwice', 0, ['Home', 'Harvest']],
] as const)(
  'continues with the step that the verification result requires: %s',
  async (_label, next, times, remainingScreens) => {
    verify.mockResolvedValue({ message: '인증 결과', next });
    renderMainStack({ Home: null, Harvest: null, Product: null, Self: SelfAuthenticationScreen }, [
      ...screensBelow.map((name) => ({ name })),
      { name: 'Self', params: { onSuccess, benefitType: 'grovio' } },
    ]);
    const { onShouldStartLoadWithRequest } = screen.UNSAFE_getByType('WebView' as never).props;
    // Opens the result URL twice, because the gateway may do the same.
    for (const result of ['a', 'b'])
      await act(async () =>
        onShouldStartLoadWithRequest({ url: `${gatewayResultUrl}?success=true&imp_uid=${result}` }),
      );
    // Only result "a" may arrive here; the second URL must not start another verification.
    expect(verify.mock.calls).toEqual([
      [{ success: 'true', imp_uid: 'a' }, expect.objectContaining({ benefitType: 'grovio' })],
    ]);
    screen.getByText('인증 결과');
    await press('확인');
    await waitFor(() => expect(getScreenNames()).toEqual(remainingScreens));
    expect(onSuccess).toHaveBeenCalledTimes(times);
  },
);
