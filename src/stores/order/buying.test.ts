import { ruralAreaShippingFeeInfo } from '../../../backend/orders/shipping';
import type { Product } from '../../../backend/seeds/Product';
import { products } from '../../../backend/seeds/productList';
import { testBackend } from '../../../backend/startTestBackend';
import { BackendApis } from '../../net/BackendApis';
import type { Order } from '../../net/records/Order';
import { OrderStore } from '../OrderStore';
import { signInForTest } from '../signInForTest';
import { getAmountToPay } from './getAmountToPay';

const backend = testBackend();

const [first, second] = products.filter(
  ({ deal, soldOut, variants }) => !deal && !soldOut && variants[0]!.individualPurchasePrice > 9000,
);
const entryOf = ({ _id, variants }: Product, quantity: number, isTeamDeal = false) =>
  ({
    itemInfo: { itemId: _id, itemTitle: '', shippingInfo: { ruralAreaShippingFeeInfo } },
    selectedOption: variants[0],
    quantity,
    isTeamDeal,
  }) as never as Order;

function priceCart() {
  OrderStore.currentUserOrdersList.forEach((_entry, index) => {
    OrderStore.setItemShippingFeeByIndex(OrderStore.itemShippingFeeByIndex(index), index);
    OrderStore.setItemTotalPriceByIndex(OrderStore.itemTotalPriceByIndex(index), index);
  });
}

test('charges the price of the cart once, even if the response is lost', async () => {
  backend.allowErrors('/orders/tosspay-requests');
  // This member lives on an island and pays with Toss.
  await signInForTest(backend, { phoneNumber: '01033334444' });
  const coupon = (await BackendApis.getUserWelcomeCoupon())!.data!;
  OrderStore.setCurrentUserOrdersList([entryOf(first!, 2), entryOf(second!, 1, true)]);
  await OrderStore.registerOrders();
  const [orderId] = OrderStore.currentUserOrdersList.map(({ _id }) => _id!);
  OrderStore.setSelectedCouponInfo({ ...coupon, orderId: orderId!, orderIndex: 0 });
  priceCart();
  const prices = [first, second].map((product) => product!.variants[0]!);
  expect(getAmountToPay(OrderStore.currentUserOrdersList)).toBe(
    prices[0]!.individualPurchasePrice * 2 - 2000 + prices[1]!.teamPurchasePrice + 2 * 3000,
  );

  await backend.callLocalApi('rules', { path: '/orders/tosspay-requests', lose: true, times: 1 });
  const result = await OrderStore.requestTosspayBillingPay(new Date());
  expect(OrderStore.isPaid(result)).toBe(true);
  expect(OrderStore.loadedUserOrdersList.map(({ status }) => status).sort()).toEqual([
    'pre-shipping',
    'team-gathering',
  ]);
  expect(await OrderStore.checkCartPayment()).toBe('paid');
  const payedAt = (paid: typeof result) =>
    paid?.data?.ordersListProcessed?.map((order) => order.payedAt);
  expect(payedAt(await OrderStore.requestTosspayBillingPay(new Date()))).toEqual(payedAt(result));
});
