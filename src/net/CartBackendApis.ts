import { tryRequest } from './discardServerError';
import type { Order } from './records/Order';
import { createServiceClient, jsonHeader } from './service';

const { send } = createServiceClient('backendUrl', { ...jsonHeader, cache: 'no-cache' });

async function requestCart<Body>(method: string, path: string, body?: object) {
  const response = await send(method, path, body);
  const isJson = response.headers.get('Content-Type')?.includes('application/json');
  return { isOk: response.ok, body: isJson ? ((await response.json()) as Body) : undefined };
}

/** Also stands for a cart that couldn't be loaded. */
export const emptyCartTotal = { count: 0, totalPrice: 0, totalQuantity: 0 };
export type BrandWeekCartTotal = typeof emptyCartTotal;

export interface AddToCartResult {
  success?: boolean;
  message?: string;
  /** Only after a lost response: the product may be in the cart. */
  error?: string;
}

/** The cart of the brand week, which is separate from the ordinary cart. */
export const CartBackendApis = {
  async getBrandWeekCartTotal(): Promise<BrandWeekCartTotal> {
    try {
      const { body } = await requestCart<{ data?: BrandWeekCartTotal }>(
        'GET',
        '/carts/chuseok/total',
      );
      return body?.data || emptyCartTotal;
    } catch {
      return emptyCartTotal;
    }
  },
  async addCartItem(order: Partial<Order>): Promise<AddToCartResult> {
    const response = await tryRequest(() =>
      requestCart<AddToCartResult>('POST', '/carts/chuseok/add', { order }),
    );
    if (!response) return { success: false, error: 'No answer' };
    const { isOk, body } = response;
    if (!body) return { success: false, message: 'API not available' };
    return isOk ? body : { success: false, ...body };
  },
};
