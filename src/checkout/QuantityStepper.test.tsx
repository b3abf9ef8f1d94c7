/*
 * Drives the stepper through its accessibility labels and reads the result back from OrderStore
 * and ToastStore. Both tests put two items in the cart, so a change that lands on the wrong index
 * or order shows up.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { observer } from 'mobx-react-lite';
import { OrderStore } from '../stores/OrderStore';
import { ToastStore } from '../stores/ToastStore';
import { QuantityStepper } from './QuantityStepper';

/**
 * Reads the list as an observer, so that each press starts from the quantity which the press
 * before it stored.
 */
const Cart = observer(() =>
  OrderStore.currentUserOrdersList.map((item, index) => (
    <QuantityStepper index={index} item={item} key={item._id} />
  )),
);

test.each([
  ['the purchase limit of the product', { purchaseLimits: 3 }, 9, 3, /가능한 최대 수량/],
  ['the remaining stock', { purchaseLimits: 3 }, 2, 2, /현재 재고/],
  ['ten if the product has no limit', {}, 99, 10, /1회 주문/],
  [
    'one for an item of the free store',
    { characteristicItem: { freeStoreItem: true } },
    9,
    1,
    undefined,
  ],
])('limits the quantity to %s', (_label, itemInfo, stockNumber, maxQuantity, notice) => {
  const cartItem = (_id: string, quantity: number) =>
    ({
      _id,
      quantity,
      itemInfo: { itemId: _id, ...itemInfo },
      selectedOption: { stockNumber },
    }) as never;
  OrderStore.setCurrentUserOrdersList([cartItem('first', 1), cartItem('second', 1)]);
  render(<Cart />);
  // Twelve presses exceed the highest cap: from 1, nine presses reach 10 and the last three are
  // refused.
  for (let presses = 0; presses < 12; presses++)
    fireEvent.press(screen.getAllByLabelText('수량 늘리기')[1]!);
  expect(OrderStore.currentUserOrdersList.map(({ quantity }) => quantity)).toEqual([
    1,
    maxQuantity,
  ]);
  // The free store case has no notice, because that refusal opens an alert rather than a toast.
  if (notice) expect(ToastStore.toasts[0]?.content).toMatch(notice);
});

test('a coupon for two pieces is deselected when the quantity drops to one', () => {
  const cartItem = (_id: string) => ({ _id, quantity: 2, itemInfo: {} }) as never;
  OrderStore.setCurrentUserOrdersList([cartItem('first'), cartItem('second')]);
  const condition = { type: 'bySeller', subType: 'multiPurchase' };
  OrderStore.setSelectedCouponInfo({ _id: 'coupon', orderId: 'first', condition } as never);
  render(<Cart />);
  // The coupon belongs to 'first', so lowering 'second' from 2 to 1 keeps it.
  fireEvent.press(screen.getAllByLabelText('수량 줄이기')[1]!);
  expect(OrderStore.selectedCouponInfo._id).toBe('coupon');
  fireEvent.press(screen.getAllByLabelText('수량 줄이기')[0]!);
  expect(OrderStore.selectedCouponInfo).toEqual({});
});
