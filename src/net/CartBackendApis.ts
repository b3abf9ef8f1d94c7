import type { Order } from './records/Order';
import { jsonHeader, service } from './service';

const { send } = service('backendUrl', { ...jsonHeader, cache: 'no-cache' });

async function askCart<Body>(method: string, path: string, body?: object) {
  const response = await send(method, path, body);
  const isJson = response.headers.get('Content-Type')?.includes('application/json');
  return { isOk: response.ok, answer: isJson ? ((await response.json()) as Body) : undefined };
}

export const emptyCart = { count: 0, totalPrice: 0, totalQuantity: 0 };
type BrandWeekCartTotal = typeof emptyCart;

export interface AddedCartItem {
  success?: boolean;
  message?: string;
  error?: string;
}

/** The cart of the brand week, which the backend keeps beside the ordinary one. A failure is an answer, too. */
export const CartBackendApis = {
  async getBrandWeekCartTotal(): Promise<BrandWeekCartTotal> {
    try {
      const { answer } = await askCart<{ data?: BrandWeekCartTotal }>(
        'GET',
        '/carts/chuseok/total',
      );
      return answer?.data || emptyCart;
    } catch {
      return emptyCart;
    }
  },
  async addCartItem(order: Partial<Order>): Promise<AddedCartItem> {
    try {
      const { isOk, answer } = await askCart<AddedCartItem>('POST', '/carts/chuseok/add', {
        order,
      });
      if (!answer) return { success: false, message: 'API not available' };
      return isOk ? answer : { success: false, ...answer };
    } catch (error) {
      return { success: false, error: error instanceof Error ? error.message : String(error) };
    }
  },
};
