import type { Product } from '../backend/seeds/Product';
import type { Backend } from './test';

const day = 24 * 60 * 60 * 1000;

/** Returns a delivered order. To give it to a test user, pass it to `backend.signIn` in `orders`. */
export async function createDeliveredOrder(
  { origin }: Backend,
  { _id, sellerId, variants }: Product,
) {
  const { data: item } = await (await fetch(`${origin}/backend/items/${_id}`)).json();
  return {
    status: 'arrived',
    payedAt: new Date(Date.now() - 3 * day).toISOString(),
    itemInfo: { ...item, itemImageUri: item.mainImageUris[0], sellerId },
    selectedOption: { _id: variants[0]!._id, 0: 0 },
    categoryInfo: item.categoryInfo,
  };
}
