import { BackendApis } from '../net/BackendApis';
import type { Order } from '../net/records/Order';
import { OrderStore } from '../stores/OrderStore';
import { UserStore } from '../stores/UserStore';
import { buy } from './buy';
import type { Purchase } from './Purchase';

const entry = (_id: string) =>
  ({ _id, itemInfo: { itemId: _id }, selectedOption: { 0: 0 }, quantity: 1 }) as Order;

test.each([
  ['stands in another order', ['second', 'first'], /간편 로그인/],
  ['holds another product', ['first', 'other'], /아직 결제되지 않았어요/],
  ['is empty', [], /아직 결제되지 않았어요/],
])('whoever pays while the cart %s reads what keeps them', async (_how, ids, text) => {
  // The first thing that keeps anybody who may buy all this.
  UserStore.changeUserInfo({ needsLogin: true });
  OrderStore.setFinishedLoadingUserOrders(true);
  OrderStore.setCurrentUserOrdersList([entry('first'), entry('second')]);
  OrderStore.registerAnew();
  jest.spyOn(BackendApis, 'registerOrders').mockImplementation(async (orders) => {
    OrderStore.setCurrentUserOrdersList(ids.map(entry));
    return { status: 2000, data: [...orders] };
  });
  const orderIds = ['first', 'second'];
  const stop = await buy({ amount: 1000, orderIds, choices: '' }, () => 0)({} as Purchase);
  expect(stop?.[1]).toMatch(text);
});
