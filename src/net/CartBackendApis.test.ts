import { testBackend } from '../../backend/startTestBackend';
import { CartBackendApis } from './CartBackendApis';

const backend = testBackend();

const totals = { count: 2, totalPrice: 9000, totalQuantity: 3 };
const none = { count: 0, totalPrice: 0, totalQuantity: 0 };
const html = { 'content-type': 'text/html' };

test.each<[string, object, object, object]>([
  ['a success', { body: { data: totals } }, totals, { data: totals }],
  [
    'a server error with data',
    { status: 500, body: { data: totals } },
    totals,
    { success: false, data: totals },
  ],
  ['a response without data', { body: { success: false } }, none, { success: false }],
  [
    'a response that is not JSON',
    { body: '{"data":{"count":2}}', headers: html },
    none,
    { success: false, message: 'API not available' },
  ],
  ['a lost response', { drop: true }, none, { success: false, error: expect.any(String) }],
])("the cart's methods return a result after %s", async (_, rule, total, added) => {
  await backend.callLocalApi('rules', { path: '/carts/chuseok/*', ...rule });
  expect(await CartBackendApis.getBrandWeekCartTotal()).toEqual(total);
  expect(await CartBackendApis.addCartItem({})).toEqual(added);
});
