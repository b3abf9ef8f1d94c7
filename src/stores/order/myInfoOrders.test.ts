import { BackendApis } from '../../net/BackendApis';
import type { Order } from '../../net/records/Order';
import { OrderStore } from '../OrderStore';
import { MY_ORDER_FILTER_STATUS } from './myOrderFilters';
import { optionText } from './optionText';

const request = jest.spyOn(BackendApis, 'fetchUserOrdersInfoForMyInfo');
const page = (...data: string[]) => ({ status: 200, data });

test('loads the orders that match the selected filter, page by page', async () => {
  request
    .mockResolvedValueOnce(page('a', { _id: 'without a product' } as never, 'b'))
    .mockResolvedValueOnce(page('c'));
  await OrderStore.loadUserOrdersInfoForMyInfo(1);
  await OrderStore.loadUserOrdersInfoForMyInfo(2, true);
  expect(request).toHaveBeenLastCalledWith({ period: 91, status: 'all', page: 2 });
  expect(OrderStore.loadedMyInfoOrdersList).toEqual(['a', 'b', 'c']);

  // The first request for page 3 fails. The second one returns an empty page, which marks the end of the list.
  request.mockResolvedValueOnce(undefined).mockResolvedValueOnce(page());
  await OrderStore.loadUserOrdersInfoForMyInfo(3, true);
  expect(OrderStore.myInfoOrderListParams.hasMoreData).toBe(true);
  await OrderStore.loadUserOrdersInfoForMyInfo(3, true);
  await OrderStore.loadUserOrdersInfoForMyInfo(4, true);
  expect(request).toHaveBeenCalledTimes(4);
  expect(OrderStore.loadedMyInfoOrdersList).toEqual(['a', 'b', 'c']);

  // The user selects another status while a page is loading.
  OrderStore.resetMyInfoOrderListParams();
  let resolvePage = (_page: ReturnType<typeof page>) => {};
  request.mockReturnValueOnce(
    new Promise((resolve) => {
      resolvePage = resolve;
    }),
  );
  const staleLoad = OrderStore.loadUserOrdersInfoForMyInfo(1);
  OrderStore.setMyInfoOrderListParams({
    ...OrderStore.myInfoOrderListParams,
    status: MY_ORDER_FILTER_STATUS[2],
  });
  request.mockResolvedValueOnce(page('shipping'));
  const next = OrderStore.loadUserOrdersInfoForMyInfo(1);
  expect(OrderStore.loadedMyInfoOrdersList).toEqual([]);
  await next;
  expect(request).toHaveBeenLastCalledWith({ period: 91, status: 'shipping', page: 1 });
  resolvePage(page('all'));
  await staleLoad;
  expect(OrderStore.loadedMyInfoOrdersList).toEqual(['shipping']);

  request.mockResolvedValueOnce(undefined);
  await OrderStore.loadUserOrdersInfoForMyInfo(1);
  expect(OrderStore.loadedMyInfoOrdersList).toEqual([]);
});

test('shows a fallback text for an order without option values', async () => {
  const order = {
    _id: 'a',
    itemInfo: { optionsInfo: { optionNames: ['색상'] } },
  };
  request.mockResolvedValueOnce(page(order as never));
  await OrderStore.loadUserOrdersInfoForMyInfo(1);
  const [row] = OrderStore.loadedMyInfoOrdersList as Order[];
  expect(optionText(row!)).toBe('옵션 정보를 확인할 수 없습니다');
});

test('skips no order if an order was canceled before the next page loads', async () => {
  let group = Array.from({ length: 6 }, (_, index) => ({ _id: String(index), itemInfo: {} }));
  request.mockImplementation(async ({ page: requestedPage }) => {
    const data = group.slice(2 * requestedPage - 2, 2 * requestedPage);
    return { status: 200, data: (data.length ? ['today', ...data] : []) as never };
  });
  const listed = () =>
    OrderStore.loadedMyInfoOrdersList.map((row) => (typeof row === 'string' ? row : row._id));
  await OrderStore.loadUserOrdersInfoForMyInfo(1);
  await OrderStore.loadUserOrdersInfoForMyInfo(2, true);
  OrderStore.updateOrderStatus({ ...group[0], status: 'canceled-pre-shipping' } as never);
  group = group.slice(1);

  request.mockResolvedValueOnce(undefined);
  expect(await OrderStore.loadUserOrdersInfoForMyInfo(3, true)).toBe(false);
  // Changes an order during the request, so that the app sends the request again.
  request.mockImplementationOnce(async () => {
    OrderStore.updateOrderInLists('1', {});
    return page();
  });
  await OrderStore.loadUserOrdersInfoForMyInfo(3, true);
  expect(listed()).toEqual(['today', '0', '1', '2', '3', '4', '5']);
  await OrderStore.loadUserOrdersInfoForMyInfo(4, true);
  expect(OrderStore.myInfoOrderListParams.hasMoreData).toBe(false);
});

test('drops a page that arrives after the list was reloaded', async () => {
  OrderStore.resetMyInfoOrderListParams();
  request.mockImplementation(async ({ page: requestedPage }) => ({
    status: 200,
    data: [{ _id: `order ${requestedPage}`, itemInfo: {} }] as never,
  }));
  await OrderStore.loadUserOrdersInfoForMyInfo(1);
  await OrderStore.loadUserOrdersInfoForMyInfo(2, true);
  let resolvePage = () => {};
  request.mockReturnValueOnce(
    new Promise((resolve) => {
      resolvePage = () => resolve(page('late'));
    }),
  );
  const staleLoad = OrderStore.loadUserOrdersInfoForMyInfo(3, true);
  await OrderStore.loadUserOrdersInfoForMyInfo(1);
  OrderStore.updateOrderInLists('order 1', {});
  resolvePage();
  await staleLoad;
  expect(OrderStore.loadedMyInfoOrdersList).toMatchObject([{ _id: 'order 1' }]);
});
