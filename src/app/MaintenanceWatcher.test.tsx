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

test('what was refused during maintenance, or still is as it ends, is asked for anew; what is there stays', async () => {
  const tellState = appStateInTest();
  UserStore.setUserId('665f1c2ab3d4e5f601234567');
  let refuseLate = () => {};
  const answers = {
    coupons: jest.fn(async () => '쿠폰 3장'),
    orders: jest.fn(async () => '주문 2건').mockRejectedValueOnce(new Error('refused')),
    reviews: jest
      .fn(async () => '리뷰 1개')
      .mockImplementationOnce(
        () =>
          new Promise((_done, fail) => {
            refuseLate = () => fail(new Error('refused'));
          }),
      ),
  };
  const List = ({ name }: { name: keyof typeof answers }) => {
    const { data, isError } = useQuery({ queryKey: [name], queryFn: answers[name] });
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
    tellState('background');
    tellState('active');
  });
  await screen.findByText('주문 2건');
  expect(screen.queryByLabelText('점검 안내')).toBeNull();
  await act(async () => refuseLate());
  await screen.findByText('리뷰 1개');
  expect(answers.coupons).toHaveBeenCalledTimes(1);
});

test('a start that the accounts alone have refused is not repeated until they answer', async () => {
  const tellState = appStateInTest();
  const restart = jest.spyOn(appRuntime, 'restartApp').mockResolvedValue();
  const { token } = await backend.act('user');
  AuthStore.begin(token);
  const path = '/legacy/api/v1/users/me';
  await backend.local('rules', { path, status: 503, body: { mode: 'maintenance', html: '' } });
  render(
    <WindowInTest>
      <MaintenanceWatcher />
    </WindowInTest>,
  );
  act(() => displayMaintenanceMode('<p>점검 중</p>'));
  const comeBack = () =>
    act(async () => {
      tellState('background');
      tellState('active');
    });
  await comeBack();
  await act(() => backend.heard(path));
  screen.getByLabelText('점검 안내');
  expect(restart).not.toHaveBeenCalled();
  await backend.clearRules();
  await comeBack();
  await waitFor(() => expect(restart).toHaveBeenCalledTimes(1));
});
