/*
 * Keeps a separate cart of orders for each user and serves it as totals, an endpoint for adding
 * and an HTML page. Adding appends a sanitized order to `brandWeekCarts`, and the total and list
 * handlers read the same entry by user id. The page handler reads no user data; the list handler
 * does, and returns only the tiles or a text for an empty cart.
 */
import type { Order } from '../../src/net/records/Order';
import { renderProductTiles } from '../catalog/productTiles';
import type { Database } from '../database/createDatabase';
import { createHtmlResponse } from '../pages/createHtmlResponse';
import { privateListHtml, renderOpenProductScript } from '../pages/shopPageScripts';
import { sanitizeOrder } from '../payments/sanitizeOrder';
import { type Feature, RawResponse, requireUser } from '../server/Feature';

export const brandWeekCartFeature = (database: Database): Feature => {
  const { brandWeekCarts, clock, products } = database;
  const getCart = (userId: string) => brandWeekCarts.get(userId) ?? [];
  return {
    rest: {
      'GET /backend/carts/chuseok/total': (request) => {
        const cartOrders = getCart(requireUser(request)._id);
        return {
          status: 200,
          data: {
            count: cartOrders.length,
            totalPrice: cartOrders.reduce((sum, { totalPrice = 0 }) => sum + totalPrice, 0),
            totalQuantity: cartOrders.reduce((sum, { quantity = 0 }) => sum + quantity, 0),
          },
        };
      },
      'POST /backend/carts/chuseok/add': (request) => {
        const user = requireUser(request);
        const order = sanitizeOrder(database, user, request.body.order ?? {}) as Order;
        const { selectedOption, itemInfo, quantity = 0, totalPrice } = order;
        // The option must belong to this very product, so an unknown product, a missing option or
        // an option of another product ends in a refusal.
        const isForSale = products
          .findById(itemInfo.itemId)
          ?.variants.some(({ _id }) => _id === selectedOption?._id);
        // The negated comparisons also reject NaN, which `quantity <= 0` would let through. A
        // missing total price becomes NaN and is refused, while a total of 0 is accepted.
        if (!isForSale || !(quantity > 0) || !(Number(totalPrice) >= 0)) return { success: false };
        // Orders aren't merged: adding the same option twice leaves two entries, and both count in
        // the totals.
        brandWeekCarts.set(user._id, [...getCart(user._id), order]);
        return { success: true };
      },
      'GET /shop/deals/brand-week/cart': () =>
        createHtmlResponse(
          '브랜드위크 장바구니',
          `${renderOpenProductScript('Brand_Week_Cart')}<h1>브랜드위크 장바구니</h1>${privateListHtml}`,
        ),
      'GET /shop/deals/brand-week/cart/list': (request) => {
        // Returning an empty array makes `flatMap` drop an order whose product isn't found.
        const cartProducts = getCart(requireUser(request)._id).flatMap(
          ({ itemInfo }) => products.findById(itemInfo.itemId) ?? [],
        );
        // The set compares objects, so a product in several orders gets one tile as long as
        // `findById` returns the same object each time.
        const html = cartProducts.length
          ? renderProductTiles([...new Set(cartProducts)], request.origin, clock.now())
          : '아직 담은 상품이 없어요.';
        return new RawResponse('text/html; charset=utf-8', html);
      },
    },
  };
};
