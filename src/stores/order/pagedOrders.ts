import { BackendApis } from '../../net/BackendApis';
import { onlyRecords } from '../../net/onlyRecords';
import type { Order } from '../../net/records/Order';
import type { ServiceResponse } from '../../net/service';
import { ifSameSession } from '../sync/ifSameSession';
import { loadPage } from '../sync/loadPage';
import { hasProductAndOption } from './mergeOrders';
import { applyOverridesToRows } from './orderOverrides';
import { orderState } from './orderState';
import { withLoadingState } from './withLoadingState';

/** With `offset` 0, reloads the first page. */
const createPageLoader = (
  list: 'loadedUserArrivedOrdersList' | 'loadedUserOrdersCancelList',
  request: (offset: number) => Promise<ServiceResponse<Order[]> | undefined>,
) =>
  withLoadingState(async (offset: number = 0) => {
    let response: ServiceResponse<Order[]> | undefined;
    await loadPage(offset, {
      read: () => orderState[list],
      write: (orders: Order[]) => {
        orderState[list] = orders;
      },
      fetchPage: async (start) => {
        const requestedAt = performance.now();
        response = await ifSameSession(request(start));
        const orders = response?.status === 200 ? onlyRecords(response.data) : undefined;
        return orders && applyOverridesToRows(orders.filter(hasProductAndOption), requestedAt);
      },
    });
    return response;
  });

export const loadUserArrivedOrders = createPageLoader(
  'loadedUserArrivedOrdersList',
  BackendApis.getUserArrivedOrders,
);
export const loadUserOrderCancels = createPageLoader(
  'loadedUserOrdersCancelList',
  BackendApis.getUserOrderCancels,
);
