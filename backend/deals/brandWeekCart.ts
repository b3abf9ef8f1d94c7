import type { Order } from '../../src/net/records/Order';
import type { Database } from '../books/createDatabase';
import { productTiles } from '../catalogue/productTiles';
import { htmlPage } from '../pages/htmlPage';
import { openProductScript, userListHtml } from '../pages/shopPageScripts';
import { sanitizeOrder } from '../payments/sanitizeOrder';
import { type Feature, RawResponse, requireUser } from '../server/Backend';

/** The cart that belongs to the brand week alone, and its page on the shop site. */
export const brandWeekCart = (books: Database): Feature => {
  const { brandWeekCarts, clock, products } = books;
  const linesOf = (userId: string) => brandWeekCarts.get(userId) ?? [];
  return {
    rest: {
      'GET /backend/carts/chuseok/total': (call) => {
        const lines = linesOf(requireUser(call)._id);
        return {
          status: 200,
          data: {
            count: lines.length,
            totalPrice: lines.reduce((sum, { totalPrice = 0 }) => sum + totalPrice, 0),
            totalQuantity: lines.reduce((sum, { quantity = 0 }) => sum + quantity, 0),
          },
        };
      },
      'POST /backend/carts/chuseok/add': (call) => {
        const user = requireUser(call);
        const order = sanitizeOrder(books, user, call.body.order ?? {}) as Order;
        const { selectedOption, itemInfo, quantity = 0, totalPrice } = order;
        const isForSale = products
          .with(itemInfo.itemId)
          ?.variants.some(({ _id }) => _id === selectedOption?._id);
        if (!isForSale || !(quantity > 0) || !(Number(totalPrice) >= 0)) return { success: false };
        brandWeekCarts.set(user._id, [...linesOf(user._id), order]);
        return { success: true };
      },
      'GET /shop/deals/brand-week/cart': () =>
        htmlPage(
          '브랜드위크 장바구니',
          `${openProductScript('Brand_Week_Cart')}<h1>브랜드위크 장바구니</h1>${userListHtml}`,
        ),
      'GET /shop/deals/brand-week/cart/list': (call) => {
        const chosen = linesOf(requireUser(call)._id).flatMap(
          ({ itemInfo }) => products.with(itemInfo.itemId) ?? [],
        );
        const html = chosen.length
          ? productTiles([...new Set(chosen)], call.origin, clock.now())
          : '아직 담은 상품이 없어요.';
        return new RawResponse('text/html; charset=utf-8', html);
      },
    },
  };
};
