import { fireEvent, screen } from '@testing-library/react-native';
import { testBackend } from '../../../backend/startTestBackend';
import { openScreen } from '../../navigation/openScreen';
import { AuthStore } from '../../stores/AuthStore';
import { connectRequests } from '../../stores/connectRequests';
import { UserStore } from '../../stores/UserStore';
import { TotalItemReviewScreen } from './TotalItemReviewScreen';

const backend = testBackend();
beforeAll(connectRequests);

test('the retry of the orders brings the figures above them, too', async () => {
  const { data } = await backend.local('act', { do: 'user', phoneNumber: '01088889999' });
  AuthStore.setToken(data.token);
  await UserStore.loadUserInfo();
  await backend.local('rules', { path: '/users/*', status: 500 });
  await openScreen({ TotalItemReviewScreen });
  const retry = await screen.findByText('다시 시도');
  expect(screen.getAllByText('-')).toHaveLength(2);
  await backend.call('DELETE', '/__local/rules');
  fireEvent.press(retry);
  expect(await screen.findByText('1')).toBeTruthy();
  expect(screen.queryByText('-')).toBeNull();
});
