/*
 * Checks how the eight form fields become the arguments of the two gateways' requests, and that a
 * success returns no message.
 */
import { BackendApis } from '../../net/BackendApis';
import type { Order } from '../../net/records/Order';
import { OrderStore } from '../../stores/OrderStore';
import { registerCard } from './registerCard';

test('sends the card data to the selected gateway', async () => {
  const nicePay = jest.spyOn(BackendApis, 'registerNicePayBilling');
  nicePay.mockResolvedValue({ ResultCode: 'F100' });
  const tossPay = jest.spyOn(BackendApis, 'registerTossPayBilling');
  tossPay.mockResolvedValue({ authenticatedAt: 'now' });
  OrderStore.setCurrentUserOrdersList([{ _id: 'first' }, { _id: 'second' }] as Order[]);
  const form = ['5409', '1234', '5678', '4321', '12', '30', '77', '790502'];
  // The four number fields are joined, and the order differs from the form: year before month,
  // birth date before password.
  const card = ['5409123456784321', '30', '12', '790502', '77'];

  expect(await registerCard('nice-pay', form)).toBeUndefined();
  // During checkout the ids of the orders are joined with a plus sign.
  expect(nicePay).toHaveBeenLastCalledWith('first+second', ...card);
  await registerCard('nice-pay', form, 'myInfo');
  // With the origin `myInfo` the cart is ignored, although it still holds both orders.
  expect(nicePay).toHaveBeenLastCalledWith('registerNicepayBilling', ...card);
  expect(await registerCard('toss-pay', form)).toBeUndefined();
  expect(tossPay).toHaveBeenLastCalledWith(...card);
});
