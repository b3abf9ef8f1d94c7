import { fireEvent, screen } from '@testing-library/react-native';
import { testBackend } from '../../../backend/startTestBackend';
import { openScreen } from '../../navigation/openScreen';
import { signInForTest } from '../../stores/signInForTest';
import { TotalItemReviewScreen } from './TotalItemReviewScreen';

const backend = testBackend();

test('the retry of the orders brings the figures above them, too', async () => {
  await signInForTest(backend, { phoneNumber: '01088889999' });
  await backend.local('rules', { path: '/users/*', status: 500 });
  await openScreen({ TotalItemReviewScreen });
  const retry = await screen.findByText('다시 시도');
  expect(screen.getAllByText('-')).toHaveLength(2);
  await backend.call('DELETE', '/__local/rules');
  fireEvent.press(retry);
  expect(await screen.findByText('1')).toBeTruthy();
  expect(screen.queryByText('-')).toBeNull();
});
