import { screen } from '@testing-library/react-native';
import { testBackend } from '../../backend/startTestBackend';
import { openScreen } from '../navigation/openScreen';
import { AuthStore } from '../stores/AuthStore';
import { connectRequests } from '../stores/connectRequests';
import { OrderStore } from '../stores/OrderStore';
import { PurchaseTabGroup } from './PurchaseTabGroup';

const backend = testBackend();
beforeAll(connectRequests);

const patience = { timeout: 10_000 };
const open = () => openScreen({ MyInfo: PurchaseTabGroup });

test('only what the server has counted has a number', async () => {
  const { data } = await backend.local('act', { do: 'user' });
  AuthStore.setToken(data.token);
  await backend.local('rules', { path: '/orders', status: 500 });
  await OrderStore.loadUserOrdersList();
  await open();
  expect(await screen.findByLabelText('문의 0건', {}, patience)).toBeTruthy();
  expect(screen.getByLabelText('주문/배송')).toBeTruthy();
  screen.unmount();

  await backend.call('DELETE', '/__local/rules');
  await backend.local('rules', { path: '/orders', body: { status: 200, data: [] } });
  await open();
  expect(await screen.findByLabelText('주문/배송 0건', {}, patience)).toBeTruthy();
});
