/*
 * Checks a whole cart before payment and returns one verified purchase for each order, in the
 * order sent. Each order first passes `verifyOrder` alone; then come the rules that only the cart
 * as a whole can break: the points balance, values that may occur once, and stock.
 */
import type { Order as SentOrder } from '../../src/net/records/Order';
import type { Database } from '../database/createDatabase';
import type { Order } from '../database/OrderRepository';
import type { User } from '../server/User';
import { PurchaseError } from './PurchaseError';
import { verifyOrder } from './verifyOrder';

type VerifiedOrder = ReturnType<typeof verifyOrder> & { order: Order };

/** Values that must differ between the orders of one payment, each with its error message. */
const uniquePerPayment: [refusal: string, taken: (purchase: VerifiedOrder) => unknown][] = [
  ['같은 주문을 두 번 결제할 수 없어요.', ({ order }) => order],
  ['쿠폰 한 장은 한 주문에만 사용할 수 있어요.', ({ coupon }) => coupon],
  ['농작물은 한 번에 하나만 수확할 수 있어요.', ({ product }) => product.isGrovioItem || undefined],
  ['이미 참여한 팀구매예요.', ({ team }) => team?._id],
  ['첫 구매 상품은 1번만 구매가 가능해요!', ({ isFirstPurchase }) => isFirstPurchase || undefined],
];

export function verifyCart(database: Database, user: User, sent: SentOrder[]) {
  const purchases = sent.map((each) => {
    const order = database.orders.findForUser(user, each._id);
    // Also refuses orders that aren't found for this user, as their status is `undefined`.
    if (order?.status !== 'pre-pay')
      throw new PurchaseError('이미 결제되었거나 취소된 주문이에요.');
    return { order, sent: each, ...verifyOrder(database, user, each) };
  });
  const points = purchases.reduce((sum, each) => sum + each.points, 0);
  if (points > 0 && points > database.points.getBalance(user))
    throw new PurchaseError('포인트가 부족해요.');
  for (const [message, getUniqueValue] of uniquePerPayment) {
    // Missing values are dropped, so two orders without a coupon don't count as duplicates. The
    // flags use `|| undefined` for the same reason.
    const all = purchases.flatMap((each) => getUniqueValue(each) ?? []);
    if (new Set(all).size < all.length) throw new PurchaseError(message);
  }
  for (const { variant } of purchases) {
    // With a stock of 5, two orders of 3 each pass alone, but together they need 6 and are
    // refused.
    const sameVariantOrders = purchases.filter((each) => each.variant === variant);
    if (sameVariantOrders.reduce((sum, { quantity }) => sum + quantity, 0) > variant.stock)
      throw new PurchaseError('선택하신 옵션의 재고가 부족해요.');
  }
  return purchases;
}
