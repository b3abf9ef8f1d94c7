/*
 * Simulates a card registration whose response never arrives, and checks where the user ends up.
 * The test feeds the result URL straight into the web view's navigation handler. From there the
 * screen calls the backend, gets no response and reloads the user, whose cards then decide between
 * the payment methods and an alert.
 */
import { screen } from '@testing-library/react-native';
import { AppConfig } from '../../config/AppConfig';
import { openScreen, waitForScreen } from '../../navigation/screensInTest';
import { BackendApis } from '../../net/BackendApis';
import type { UserInfo } from '../../net/records/UserInfo';
import { alert } from '../../platform/dialogs';
import { UserStore } from '../../stores/UserStore';
import { PaypleScreen } from './PaypleScreen';

// Replaces the dialogs with a mock, so that the alert's arguments can be read below.
jest.mock('../../platform/dialogs', () => ({ alert: jest.fn() }));
// `undefined` stands for a lost response, in contrast to a response with an error status, which
// the screen reports as a definite failure.
jest.spyOn(BackendApis, 'registerPaypleBilling').mockResolvedValue(undefined);
const load = jest.spyOn(UserStore, 'loadUserInfo');

const card = { cardFirstNumbers: '5409', cardLastNumbers: '4321' };
const result = 'rst=success&pid=payer&cardNum=5409****4321&cardName=card';

test.each([
  ['opens the payment methods if the backend has the card', [card], 'Payment', undefined],
  [
    "reports an unknown outcome if the backend doesn't have the card",
    [],
    'PaypleScreen',
    '카드가 등록되었는지 확인하지 못했어요. 잠시 후 다시 시도해주세요.',
  ],
])(
  'when the response to a card registration is lost, %s',
  async (_label, cardsInfo, route, alertText) => {
    // The reload is where the card can turn up: its first and last four digits match the masked
    // `cardNum` in `result`.
    load.mockImplementation(async () => {
      UserStore.changeUserInfo({ cardsInfo } as Partial<UserInfo>);
      return [200];
    });
    await openScreen({ Payment: null, PaypleScreen }, 'PaypleScreen');
    const { onNavigationStateChange } = screen.UNSAFE_getByType('WebView' as never).props;
    onNavigationStateChange({ url: `${AppConfig.backendUrl}/empty?${result}`, canGoBack: false });
    await waitForScreen(route);
    // Index 1 is the alert's message. In the first row `undefined` means that no alert was shown.
    expect(jest.mocked(alert).mock.lastCall?.[1]).toBe(alertText);
  },
);
