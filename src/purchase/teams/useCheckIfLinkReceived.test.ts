/*
 * Checks in which order `useCheckIfLinkReceived` reports its states while the backend's answer is
 * pending, late or overruled by earlier orders. Both tests hold back the answer with a promise
 * that they resolve themselves.
 */
import { act, renderHook } from '@testing-library/react-native';
import { BackendApis } from '../../net/BackendApis';
import type { Order } from '../../net/records/Order';
import { briefTimeoutMs } from '../../platform/safeTimeOut';
import { OrderStore } from '../../stores/OrderStore';
import { useCheckIfLinkReceived } from './useCheckIfLinkReceived';

// The second test installs fake timers, which must not leak into other tests.
afterEach(() => jest.useRealTimers());

test("`isLinkCheckDone` is false until the friend's link has been checked", async () => {
  // Set by the promise below, so the test chooses the moment at which the backend answers.
  let resolveResponse: (value: object) => void = () => {};
  jest
    .spyOn(BackendApis, 'getLinkReceivedInfo')
    .mockReturnValue(new Promise<never>((resolve) => (resolveResponse = resolve as never)));
  const { result, rerender } = await renderHook(
    ({ inviter }: { inviter?: string }) => useCheckIfLinkReceived('apple', inviter),
    { initialProps: {} },
  );
  // Without an inviter there is nothing to check, so purchases don't have to wait.
  expect(result.current.isLinkCheckDone).toBe(true);

  await rerender({ inviter: 'friend' });
  expect(result.current.isLinkCheckDone).toBe(false);
  // There is no `zumivoInvitorId` in `paramsInfo`, so the hook takes the inviter from `invitorId`.
  const data = { orderId: 'order', paramsInfo: { invitorId: 'friend' } };
  await act(async () => resolveResponse({ status: 2000, data }));
  expect(result.current).toEqual({
    isLinkCheckDone: true,
    linkInvitorId: 'friend',
    invitedOrderId: 'order',
    isInitialTeamDealLinkInvited: true,
  });

  // Users who have ordered before get no discount, even if their orders load late.
  act(() => OrderStore.setLoadedUserOrdersList([{ _id: 'earlier', status: 'arrived' } as Order]));
  // The hook runs outside an `observer` here, so it reads the orders again only when it is
  // rendered again.
  await rerender({ inviter: 'friend' });
  expect(result.current.isInitialTeamDealLinkInvited).toBe(false);
});

test('lets the user buy without the discount if the link check takes too long', async () => {
  // Must come before the hook is rendered, because the hook starts its timeout in an effect.
  jest.useFakeTimers();
  let resolveResponse: (value: object) => void = () => {};
  jest
    .spyOn(BackendApis, 'getLinkReceivedInfo')
    .mockReturnValue(new Promise<never>((resolve) => (resolveResponse = resolve as never)));
  const { result } = await renderHook(() => useCheckIfLinkReceived('apple', 'friend'));
  expect(result.current.isLinkCheckDone).toBe(false);
  await act(async () => jest.advanceTimersByTime(briefTimeoutMs));
  const expectedCheck = { isLinkCheckDone: true, linkInvitorId: 'friend' };
  expect(result.current).toMatchObject({ ...expectedCheck, isInitialTeamDealLinkInvited: false });
  // An answer after the timeout still replaces the fallback and grants the discount. It names no
  // inviter, so `linkInvitorId` stays `friend`.
  await act(async () => resolveResponse({ status: 2000, data: { orderId: 'order' } }));
  expect(result.current).toMatchObject({ ...expectedCheck, isInitialTeamDealLinkInvited: true });
});
