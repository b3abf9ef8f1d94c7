import { act, renderHook } from '@testing-library/react-native';
import { testBackend } from '../../backend/startTestBackend';
import { RelayProvider } from '../net/RelayProvider';
import { reportFailure } from '../platform/crashReporter';
import { OrderStore } from '../stores/OrderStore';
import { useMigrateDataToLoginUser } from './useMigrateDataToLoginUser';

jest.mock('../platform/crashReporter', () => ({ reportFailure: jest.fn() }));

const backend = testBackend();

const answer = (migrateWishList: object) =>
  backend.local('rules', { path: '/bff/graphql', body: { data: { migrateWishList } }, times: 1 });

test('moves the wish list once and the cart each time, and reports what the server refuses', async () => {
  const { result } = renderHook(useMigrateDataToLoginUser, { wrapper: RelayProvider });
  const migrate = () => result.current('guest');

  await answer({ __typename: 'MigrationWishListSuccess' });
  await act(() => migrate());
  expect(await backend.local('requests?path=/orders/users')).toEqual([]);
  expect(reportFailure).not.toHaveBeenCalled();

  OrderStore.setCurrentUserOrdersList([{ _id: 'entry' }] as never);
  await answer({ __typename: 'MigrationWishListFailure', reason: 'NOT_YOUR_GUEST' });
  await act(() => Promise.all([migrate(), migrate()]) as never);

  const mutations = await backend.local('requests?path=/bff/graphql');
  expect(mutations.map(({ body }: never) => (body as { variables: object }).variables)).toEqual([
    { originalUserId: 'guest' },
    { originalUserId: 'guest' },
  ]);
  expect(await backend.local('requests?path=/orders/users')).toHaveLength(2);
  expect(reportFailure).toHaveBeenCalledTimes(1);
});
