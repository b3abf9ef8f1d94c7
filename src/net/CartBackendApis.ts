import { forgetIdempotencyKeys, type IdempotencyKey, sendIdempotent } from './idempotencyKeys';
import type { Order } from './records/Order';
import { createServiceClient, jsonHeader } from './service';

const { send } = createServiceClient('backendUrl', { ...jsonHeader, cache: 'no-cache' });

async function requestCart<Body>(method: string, path: string, body?: object, id?: IdempotencyKey) {
  const response = await send(method, path, body, id);
  const isJson = response.headers.get('Content-Type')?.includes('application/json');
  return { isOk: response.ok, body: isJson ? ((await response.json()) as Body) : undefined };
}

export const emptyCartTotal = { count: 0, totalPrice: 0, totalQuantity: 0 };
type BrandWeekCartTotal = typeof emptyCartTotal;

export interface AddToCartResult {
  success?: boolean;
  message?: string;
  error?: string;
}

const addToCart = (order: Partial<Order>, id: IdempotencyKey) =>
  requestCart<AddToCartResult>('POST', '/carts/chuseok/add', { order }, id);

/** The cart of the brand week, which is separate from the ordinary cart. */
export const CartBackendApis = {
  async getBrandWeekCartTotal(): Promise<BrandWeekCartTotal> {
    try {
      const { body } = await requestCart<{ data?: BrandWeekCartTotal }>(
        'GET',
        '/carts/chuseok/total',
      );
      // Forgets the idempotency keys, so that adding a removed product again doesn't count as a retry.
      if (body?.data) forgetIdempotencyKeys();
      return body?.data || emptyCartTotal;
    } catch {
      return emptyCartTotal;
    }
  },
  async addCartItem(order: Partial<Order>): Promise<AddToCartResult> {
    const response = await sendIdempotent(addToCart, order);
    if (!response) return { success: false, error: 'No answer' };
    const { isOk, body } = response;
    if (!body) return { success: false, message: 'API not available' };
    return isOk ? body : { success: false, ...body };
  },
};
