import type { Order } from './records/Order';
import { jsonHeader, service } from './service';

const json = service('backendUrl', { ...jsonHeader, cache: 'no-cache' });

export interface BrandWeekCartTotal {
  count: number;
  totalPrice: number;
  totalQuantity: number;
}

/** The cart of the brand week, which the backend keeps beside the ordinary one. */
export const CartBackendApis = {
  getBrandWeekCartTotal: () => json.get<BrandWeekCartTotal>('/carts/chuseok/total'),
  addCartItem: (order: Partial<Order>) =>
    json.post<never, { success?: boolean }>('/carts/chuseok/add', { order }),
};
