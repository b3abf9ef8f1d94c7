/*
 * Checks who gets into the screen and what its leave dialogs do. The admission tests render the
 * screen directly and stub the toggle request, while the dialog tests go through `openService`,
 * send a page message, press a button, and then compare the messages, the recorded departures and
 * the open screens.
 */
import { act } from '@testing-library/react-native';
import { BackendApis } from '../net/BackendApis';
import * as serviceBackends from '../net/miniServiceBackends';
import { alert } from '../platform/dialogs';
import { answerDialog } from '../platform/pressInTest';
import { UserStore } from '../stores/UserStore';
import { renderHostInTest } from '../webview/renderHostInTest';
import { KeshoScreen } from './KeshoScreen';
import { openService } from './serviceInTest';

test.each([
  ['guests', { needsLogin: true }, '로그인이 필요한 서비스에요'],
  ['users without access', {}, '지금은 서비스를 이용하실 수 없어요'],
])('shows %s an alert and closes the screen', async (_label, user, notice) => {
  UserStore.changeUserInfo(user);
  // With the store emptied and the request answering with an empty list, no toggle can admit the
  // user, so the login state alone decides which alert appears.
  UserStore.setToggles([]);
  jest.spyOn(BackendApis, 'getCurrentToggles').mockResolvedValue({ status: 200, data: [] });
  const page = renderHostInTest('KeshoScreen', KeshoScreen, {});
  await act(async () => {});
  expect(jest.mocked(alert).mock.calls.map(([title]) => title)).toEqual([notice]);
  expect(page.screens()).toEqual(['Home', 'List']);
});

test('waits for the feature toggles if the screen opens before they have loaded', async () => {
  // Kept before the store is emptied, so that the stubbed request can deliver the same toggles
  // late.
  const data = UserStore.toggles;
  UserStore.setToggles([]);
  jest.spyOn(BackendApis, 'getCurrentToggles').mockResolvedValue({ status: 200, data });
  const page = renderHostInTest('KeshoScreen', KeshoScreen, {});
  await act(async () => {});
  expect(alert).not.toHaveBeenCalled();
  expect(page.webView().source.uri).toContain('token=secret');
});

test.each([
  ['askRefillAndClose', '채우기', [{ type: 'openEmptyShelf' }], 0],
  ['askRefillAndClose', '종료', [], 1],
  ['alertLowStockClose', '채우기', [], 0],
  ['close', '종료', [], 1],
])(
  'shows a dialog for the message %s, and handles its button "%s"',
  async (type, buttonText, expectedMessages, leaveCount) => {
    const recordLeftAt = jest
      .spyOn(serviceBackends.KeshoBackendApis, 'recordLeftAt')
      .mockResolvedValue(undefined as never);
    const page = openService('KeshoScreen', KeshoScreen);
    await page.sendMessage({ type });
    await answerDialog(buttonText);
    expect(page.receivedMessages).toEqual(expectedMessages);
    expect(recordLeftAt).toHaveBeenCalledTimes(leaveCount);
    // Three screens are open while the service is shown. The button that records a departure also
    // closes the service, which leaves two.
    expect(page.screens()).toHaveLength(leaveCount ? 2 : 3);
  },
);
