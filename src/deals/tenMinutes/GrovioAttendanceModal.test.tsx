import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { testBackend } from '../../../backend/startTestBackend';
import { openScreen } from '../../navigation/screensInTest';
import { alert } from '../../platform/dialogs';
import { signInForTest } from '../../stores/signInForTest';
import { GrovioAttendanceModal } from './GrovioAttendanceModal';

jest.mock('../../platform/dialogs', () => ({ alert: jest.fn() }));

const backend = testBackend();

test('a tap on "알림 받기" closes the modal only after the choice was saved', async () => {
  await signInForTest(backend);
  const path = '/users/tenmindeal-grovio-attendance-notification-settings';
  await backend.callLocalApi('rules', { path, status: 500, times: 2 });
  const onClose = jest.fn();
  await openScreen({ Home: () => <GrovioAttendanceModal onClose={onClose} visible /> });
  const agree = await screen.findByText('알림 받기');
  fireEvent.press(agree);
  await waitFor(() => expect(alert).toHaveBeenCalledTimes(1));
  expect(onClose).not.toHaveBeenCalled();
  fireEvent.press(agree);
  await waitFor(() => expect(onClose).toHaveBeenCalledTimes(1));
  const [, request] = await backend.waitForRequests(path, 2);
  expect(request!.body).toEqual({ tenMinDealGrovioAttendanceNotificationSettings: true });
});
