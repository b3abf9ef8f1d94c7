/*
 * Checks what the video page hears from the app: reloads after purchases, and focus changes when
 * another screen covers it. A further test makes the page ask for contacts while the permission is
 * denied, and expects an explanation from the app.
 */
import { StackActions } from '@react-navigation/native';
import { act, waitFor } from '@testing-library/react-native';
import { navigationRef } from '../navigation/navigationRef';
import { alert } from '../platform/dialogs';
import { checkPermission, requestPermission } from '../platform/permissions';
import { UserStore } from '../stores/UserStore';
import { ShortsScreen } from './ShortsScreen';
import { openService } from './serviceInTest';

test('reloads the page after each purchase', async () => {
  // A purchase before the page opened must not reload the page.
  UserStore.setShortsReload(true);
  const page = openService('ShortsScreen', ShortsScreen);
  for (const times of [1, 2]) {
    // Sets the flag to `true` again in the second round, which must also reach the page: one
    // reload message after the first purchase, two after the second.
    await act(async () => UserStore.setShortsReload(true));
    expect(page.receivedMessages).toEqual(Array(times).fill({ reload: true }));
  }
});

test("if the permission is denied, explains why the page needs the user's contacts", async () => {
  jest.mocked(checkPermission).mockResolvedValue('denied');
  jest.mocked(requestPermission).mockResolvedValue('denied');
  const page = openService('ShortsScreen', ShortsScreen);
  // The page asks by changing the hash of its own URL, not by sending a message.
  page.goTo(`${page.uri}#uploadContacts`);
  const expectedText = expect.stringContaining('접근 허용');
  await waitFor(() => expect(alert).toHaveBeenCalledWith('', expectedText, expect.anything()));
});

test('notifies the page when another screen covers it, and when the user returns', async () => {
  const page = openService('ShortsScreen', ShortsScreen);
  await page.sendMessage({ type: 'ready' });
  // A push keeps the video screen mounted underneath, so it can still send the focus change.
  act(() => navigationRef.dispatch(StackActions.push('ProductDetailScreen')));
  expect(page.receivedMessages.at(-1)).toEqual({ isFocused: false });
  act(() => navigationRef.goBack());
  expect(page.receivedMessages.at(-1)).toEqual({ isFocused: true });
});
