/*
 * Fills `OrderStore` with orders that differ in product and status, then opens the section for one
 * product without orders and for one with them. Relay and the refetch are replaced, so the test
 * needs no backend.
 */
import { screen } from '@testing-library/react-native';
import { navigationRef } from '../../navigation/navigationRef';
import { openScreen } from '../../navigation/screensInTest';
import type { Order } from '../../net/records/Order';
import { press } from '../../platform/pressInTest';
import { OrderStore } from '../../stores/OrderStore';
import { ProductDetailScreenMyTeamDealSection } from './ProductDetailScreenMyTeamDealSection';

jest.mock('react-relay', () => ({
  ...jest.requireActual('react-relay'),
  // Returns the reference itself as the data, so a plain object with an `_id` can serve as the
  // product.
  useFragment: (_document: unknown, record: unknown) => record,
}));

test("shows only the user's incomplete teams for the product, and a tap opens the order list", async () => {
  // The time of these teams is over, so no countdown runs.
  const createdAt = new Date(0).toISOString();
  // The team has one member and a threshold of `missingCount + 1`, so exactly `missingCount`
  // members are missing.
  const order = (itemId: string, status: Order['status'], missingCount: number) =>
    ({
      _id: `${itemId} ${status}`,
      status,
      itemInfo: { itemId },
      teamDealInfo: {
        membersInfo: [{ userName: '나' }],
        teamDealThreshold: missingCount + 1,
        createdAt,
      },
    }) as Order;
  // Each order has its own missing count, so the text 2명 proves that the first one is shown and
  // the others aren't.
  const orders = [
    order('apple', 'team-gathering', 2),
    order('apple', 'pre-shipping', 3),
    order('pear', 'team-gathering', 4),
  ];
  const refetchOrders = jest
    .spyOn(OrderStore, 'refetchUserOrdersList')
    .mockResolvedValue(undefined as never);
  OrderStore.setLoadedUserOrdersList(orders);
  const open = (_id: string) => {
    const sectionProps = { productRef: { _id } } as never as Parameters<
      typeof ProductDetailScreenMyTeamDealSection
    >[0];
    return openScreen({
      Page: () => <ProductDetailScreenMyTeamDealSection {...sectionProps} />,
      MyOrderListScreen: null,
    });
  };
  // No order belongs to this product, so gaining focus must not cause a request.
  await open('plum');
  expect(refetchOrders).not.toHaveBeenCalled();
  screen.unmount();
  await open('apple');
  expect(refetchOrders).toHaveBeenCalledTimes(1);
  expect(screen.getAllByText(/^\d명$/).map(({ props }) => props.children)).toEqual(['2명']);
  // This label appears because the team's time is over. A running team would show 공유하기.
  await press('다시도전');
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'MyOrderListScreen',
    params: { status: 'preparing' },
  });
});
