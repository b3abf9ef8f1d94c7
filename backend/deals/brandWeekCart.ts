import type { Order } from '../../src/net/records/Order';
import type { Books } from '../books/createBooks';
import { productTiles } from '../catalogue/productTiles';
import { hostedPage } from '../pages/hostedPage';
import { listOfUser, opening } from '../pages/shopPageScripts';
import { wantedOrder } from '../payments/wantedOrder';
import { Content, type Feature, userOf } from '../server/Backend';

/** The cart that belongs to the brand week alone, and its page on the shop site. */
export const brandWeekCart = (books: Books): Feature => {
  const { brandWeekCarts, clock, products } = books;
  const linesOf = (userId: string) => brandWeekCarts.get(userId) ?? [];
  return {
    rest: {
      'GET /backend/carts/chuseok/total': (call) => {
        const lines = linesOf(userOf(call)._id);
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
        const user = userOf(call);
        const order = wantedOrder(books, user, call.body.order ?? {}) as Order;
        const { selectedOption, itemInfo, quantity = 0, totalPrice } = order;
        const isForSale = products
          .with(itemInfo.itemId)
          ?.variants.some(({ _id }) => _id === selectedOption?._id);
        if (!isForSale || !(quantity > 0) || !(Number(totalPrice) >= 0)) return { success: false };
        brandWeekCarts.set(user._id, [...linesOf(user._id), order]);
        return { success: true };
      },
      'GET /shop/deals/brand-week/cart': () =>
        hostedPage(
          '브랜드위크 장바구니',
          `${opening('Brand_Week_Cart')}<h1>브랜드위크 장바구니</h1>${listOfUser}`,
        ),
      'GET /shop/deals/brand-week/cart/list': (call) => {
        const chosen = linesOf(userOf(call)._id).flatMap(
          ({ itemInfo }) => products.with(itemInfo.itemId) ?? [],
        );
        const html = chosen.length
          ? productTiles([...new Set(chosen)], call.origin, clock.now())
          : '아직 담은 상품이 없어요.';
        return new Content('text/html; charset=utf-8', html);
      },
    },
  };
};
