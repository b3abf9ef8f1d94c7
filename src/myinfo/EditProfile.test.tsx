/*
 * Opens the real form against a backend that drops the name request, and checks both halves of the
 * outcome: the form closes first, and the failure dialog follows.
 */
import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { testBackend } from '../../backend/startTestBackend';
import { openScreen, waitForScreen } from '../navigation/screensInTest';
import { alert } from '../platform/dialogs';
import { press } from '../platform/pressInTest';
import * as timeouts from '../platform/safeTimeOut';
import { signInForTest } from '../stores/signInForTest';
import { EditProfile } from './EditProfile';

// Replaces the dialog with a mock, so the test can see the late message after the form is gone.
jest.mock('../platform/dialogs', () => ({ alert: jest.fn() }));

const backend = testBackend();

test("the form closes even if the response is slow, and the user later learns that the name wasn't saved", async () => {
  const path = '/users/profiles/names';
  await signInForTest(backend);
  await backend.callLocalApi('rules', { path, drop: true });
  await openScreen({ EditProfile, MainBottomTabNavigator: null });
  fireEvent.changeText(screen.getByLabelText('이름'), '새이름');
  // Makes the wait end at once, as if the time were up. `saveName` has already been called by then
  // and goes on in the background, which is how the dialog still appears.
  jest.spyOn(timeouts, 'safeTimeOut').mockResolvedValueOnce(undefined);
  await press('완료');
  await waitForScreen('MainBottomTabNavigator');
  await waitFor(() =>
    expect(alert).toHaveBeenCalledWith('', expect.stringContaining('이름 변경에 실패')),
  );
});
