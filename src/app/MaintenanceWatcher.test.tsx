import { QueryClientProvider, useQuery } from '@tanstack/react-query';
import { act, render, screen, waitFor } from '@testing-library/react-native';
import { Text } from 'react-native';
import { testBackend } from '../../backend/startTestBackend';
import * as appRuntime from '../platform/appRuntime';
import { appStateInTest } from '../platform/appStateInTest';
import { WindowInTest } from '../platform/WindowInTest';
import { AuthStore } from '../stores/AuthStore';
import { displayMaintenanceMode } from '../stores/displayMaintenanceMode';
import { queryClient } from '../stores/queryClient';
import { UserStore } from '../stores/UserStore';
import { MaintenanceWatcher } from './MaintenanceWatcher';

const backend = testBackend();

test('after maintenance, refetches only the queries that have no data', async () => {
  const changeAppState = appStateInTest();
  UserStore.setUserId('665f1c2ab3d4e5f601234567');
  let refuseLate = () => {};
  const responses = {
    coupons: jest.fn(async () => '쿠폰 3장'),
    orders: jest.fn(async () => '주문 2건').mockRejectedValueOnce(new Error('refused')),
    reviews: jest
      .fn(async () => '리뷰 1개')
      .mockImplementationOnce(
        () =>
          new Promise((_resolve, reject) => {
            refuseLate = () => reject(new Error('refused'));
          }),
      ),
  };
  const List = ({ name }: { name: keyof typeof responses }) => {
    const { data, isError } = useQuery({ queryKey: [name], queryFn: responses[name] });
    return <Text>{isError ? `${name} 다시 시도` : data}</Text>;
  };
  render(
    <WindowInTest>
      <QueryClientProvider client={queryClient}>
        <List name="coupons" />
        <List name="orders" />
        <List name="reviews" />
        <MaintenanceWatcher />
      </QueryClientProvider>
    </WindowInTest>,
  );
  await screen.findByText('orders 다시 시도');
  act(() => displayMaintenanceMode('<p>점검 중</p>'));
  screen.getByLabelText('점검 안내');

  await act(async () => {
    changeAppState('background');
    changeAppState('active');
  });
  await screen.findByText('주문 2건');
  expect(screen.queryByLabelText('점검 안내')).toBeNull();
  await act(async () => refuseLate());
  await screen.findByText('리뷰 1개');
  expect(responses.coupons).toHaveBeenCalledTimes(1);
});

test('restarts the app only after the account backend is available again', async () => {
  const changeAppState = appStateInTest();
  const restart = jest.spyOn(appRuntime, 'restartApp').mockResolvedValue();
  const { token } = await backend.simulate('user');
  AuthStore.beginSession(token);
  const path = '/legacy/api/v1/users/me';
  await backend.callLocalApi('rules', {
    path,
    status: 503,
    body: { mode: 'maintenance', html: '' },
  });
  render(
    <WindowInTest>
      <MaintenanceWatcher />
    </WindowInTest>,
  );
  act(() => displayMaintenanceMode('<p>점검 중</p>'));
  const returnToApp = () =>
    act(async () => {
      changeAppState('background');
      changeAppState('active');
    });
  await returnToApp();
  await act(() => backend.waitForRequests(path));
  screen.getByLabelText('점검 안내');
  expect(restart).not.toHaveBeenCalled();
  await backend.clearRules();
  await returnToApp();
  await waitFor(() => expect(restart).toHaveBeenCalledTimes(1));
});
