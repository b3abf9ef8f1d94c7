/*
 * Follows a payment whose result stays unknown until the next start of the app. The test pays
 * without getting a usable response, empties the stores as a restart would, and then lets the
 * backend confirm the order when the pending operations are settled. Spies replace the backend, so
 * the rewards can be counted as calls.
 */
import { BackendApis } from '../net/BackendApis';
import type { Order, OrderStatus } from '../net/records/Order';
import { OrderStore } from '../stores/OrderStore';
import { UserStore } from '../stores/UserStore';
import { settlePendingOperations } from './settlePendingOperations';

const apis = {
  pay: jest.spyOn(BackendApis, 'requestNicepayBillingPay'),
  confirm: jest.spyOn(BackendApis, 'confirmPayableOrders'),
  orders: jest.spyOn(BackendApis, 'getUserOrders'),
  isFirst: jest.spyOn(BackendApis, 'checkWhetherFirstPayed'),
  receive: jest.spyOn(BackendApis, 'setIsReceivedMark'),
  credit: jest.spyOn(BackendApis, 'updateUserEnvelopeMission'),
  rewardFriend: jest.spyOn(BackendApis, 'logLinkRewardOrder'),
};

const order = (status: OrderStatus) =>
  ({
    _id: 'order',
    status,
    itemInfo: {
      itemId: 'apple',
      itemTitle: '꿀사과',
      teamPurchasePrice: 9000,
      characteristicItem: { isZeroWonStoreItem: true },
    },
    selectedOption: {},
  }) as unknown as Order;

test.each<[string, OrderStatus, boolean]>([
  ['gets the same rewards as any other', 'pre-shipping', true],
  ['gets no rewards if the order has been canceled since', 'canceled-pre-shipping', false],
])('a payment that is confirmed late %s', async (_label, status, isRewarded) => {
  // The reset also drops the calls counted in the preceding case. With undefined as the answer,
  // the payment request learns no result and stays pending.
  for (const api of Object.values(apis)) api.mockReset().mockResolvedValue(undefined as never);
  apis.isFirst.mockResolvedValue({ status: 200 });
  UserStore.setRewardLinkInfo({ itemId: 'apple', invitorId: 'friend' });
  UserStore.changeUserInfo({
    isPayedUser: false,
    representativeCardInfo: { paymentMethodId: 'card', bid: 'billing' } as never,
    envelopeMissionInfo: {
      envelopeMissionId: 'mission',
      accumulatedAmount: 100,
      startedAt: new Date(),
    } as never,
  });
  OrderStore.setCurrentUserOrdersList([order('pre-pay')]);
  // Leaves the operation that settlePendingOperations has to pick up below.
  expect(await OrderStore.requestNicepayBillingPay('now')).toBeUndefined();
  // After a restart, the stores contain neither the order nor the friend's link.
  OrderStore.setCurrentUserOrdersList([]);
  UserStore.setRewardLinkInfo({});

  apis.confirm.mockResolvedValue({ status: 200, data: true });
  apis.orders.mockResolvedValue({ status: 200, data: [order(status)] });
  await settlePendingOperations();
  // The handler for late purchases starts applyPurchaseEffects without awaiting it, so the rewards
  // may still be under way when settling resolves.
  await new Promise((resolve) => setTimeout(resolve));
  expect(UserStore.userInfo.isPayedUser).toBe(isRewarded);
  // A canceled order must not even cause the check for a first purchase.
  for (const api of [apis.receive, apis.credit, apis.isFirst, apis.rewardFriend])
    expect(api).toHaveBeenCalledTimes(isRewarded ? 1 : 0);
});
