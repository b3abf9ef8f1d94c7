/*
 * Serves product lists: catalogs, categories, related products and recommendations. Each starts
 * from the listed products in `database`, which are filtered, ordered and then either cut into
 * pages by `toConnection` or returned as item indexes. Nothing keeps a finished list between
 * requests, so each page is computed anew and has to come out in the same order. For this, the
 * shuffles get a text made from the request, and `database.queryKeysByList` remembers which query
 * keys a user has already sent. The simulations change the stock and the leading products that
 * later requests see.
 */
import type { Database } from '../database/createDatabase';
import type { Product } from '../seeds/Product';
import { pictureUrlsOf } from '../seeds/productList';
import { shuffled } from '../seeds/seededRandom';
import { type ApiRequest, type Feature, requireArray } from '../server/Feature';
import { type Paging, toConnection } from '../server/toConnection';
import { characteristicsOf } from './itemRecords';
import { toProductCard } from './productCards';

/**
 * Products that are awkward to display. Related products, bestsellers and recommendations leave
 * them out, while a catalog shows them after its first regular products.
 */
const isEdgeCase = ({ ageLimited, title }: Product) => ageLimited || title.length > 60;

export function productCatalogFeature(database: Database): Feature {
  // Products of the same medium category come first, then the rest of the same large category.
  // `list` determines the order within both groups, so all pages of one list have to pass the same
  // text.
  function findRelated(product: Product, list: string) {
    const others = database.products
      .getListed()
      .filter((other) => other._id !== product._id && !isEdgeCase(other));
    const isInSameCategory = (other: Product) =>
      other.mediumCategoryId === product.mediumCategoryId;
    const sameDepartment = others.filter(
      (other) => other.largeCategoryId === product.largeCategoryId,
    );
    return [
      ...shuffled(sameDepartment.filter(isInSameCategory), list),
      ...shuffled(
        sameDepartment.filter((other) => !isInSameCategory(other)),
        list,
      ),
    ];
  }

  /** -1 stands for all categories. */
  const findInCategory = (c1: number, c2: number) =>
    database.products
      .getListed()
      .filter(
        ({ largeCategoryId, mediumCategoryId }) =>
          (c1 === -1 || c1 === largeCategoryId) && (c2 === -1 || c2 === mediumCategoryId),
      );

  // Returns the position of the query key among the keys this user has sent for these categories.
  // The keys 'one', 'two', 'one' give 0, 1, 0, so a new key reshuffles the catalog and an old one
  // brings back its order. Requests without a user share one entry.
  function getRefreshCount(c1: number, c2: number, queryKey: string, { user }: ApiRequest) {
    const name = `${user?._id} ${c1} ${c2}`;
    const keys = database.queryKeysByList.get(name) ?? [];
    // Stores the array before the key is added. The map holds the same array, so the `push` below
    // is kept.
    database.queryKeysByList.set(name, keys);
    if (!keys.includes(queryKey)) keys.push(queryKey);
    return keys.indexOf(queryKey);
  }

  // The id contains all three inputs, which lets the `Catalog` node build the same catalog again
  // for further pages.
  function catalog(c1: number, c2: number, queryKey: string, request: ApiRequest) {
    const _id = `${c1}:${c2}:${queryKey}`;
    return {
      _id,
      cards: ({ removeInappropriate, ...paging }: Paging & { removeInappropriate?: boolean }) => {
        // The order depends on the refresh count and not on the key itself, so users with
        // different first keys start with the same order.
        const shuffledProducts = shuffled(
          findInCategory(c1, c2),
          `${c1} ${c2} ${getRefreshCount(c1, c2, queryKey, request)}`,
        );
        const regularProducts = shuffledProducts.filter((product) => !isEdgeCase(product));
        const edgeCases = shuffledProducts.filter(isEdgeCase);
        // Leading products come first, whatever their category. The set keeps the first appearance
        // of a product, so a leading product isn't listed again further down. Without leading
        // products, the edge cases start at index 45 before the insertions below. Places are
        // numbered after the age filter, so they have no gaps.
        const list: { product?: Product; place: number }[] = [
          ...new Set([
            ...database.leadingProducts,
            ...regularProducts.slice(0, 45),
            ...edgeCases,
            ...regularProducts.slice(45),
          ]),
        ]
          .filter(({ ageLimited }) => !(ageLimited && removeInappropriate))
          .map((product, place) => ({ product, place }));
        // Only the catalog of all categories has the event card. Places are already assigned, so
        // the product with place 30 moves to index 31 but keeps its place, and with it its ad
        // status. Index 39 then holds place 38, and the card repeated at index 40 opens the third
        // page of 20.
        if (c1 === -1 && c2 === -1) list.splice(30, 0, { place: -1 });
        // Repeats a card on purpose, to test that the app copes with duplicates.
        if (list.length > 40) list.splice(40, 0, list[39]!);
        // Uses the stored place instead of the current position, so a repeated card is equal to
        // the first one, including its id.
        return toConnection(list, paging, 20, {
          toNode: ({ product, place }) =>
            product
              ? toProductCard(product, _id, place)
              : { __typename: 'EventCatalogCard', _id: `${_id}:event` },
        });
      },
    };
  }

  const category = (level: 'large' | 'medium', categoryId: number) => {
    // A medium category is searched across all large ones, as its id alone is enough to find its
    // products.
    const [c1, c2] = level === 'large' ? [categoryId, -1] : [-1, categoryId];
    const bestsellers = findInCategory(c1!, c2!)
      .filter((product) => !isEdgeCase(product))
      .sort((a, b) => b.totalOrderQuantity - a.totalOrderQuantity);
    return {
      _id: `${level}:${categoryId}`,
      topProducts: (paging: Paging) => toConnection(bestsellers, paging, 20),
    };
  };

  return {
    rest: {
      /** Status 201 means success here. */
      'GET /backend/items/related-item-recommend-skus': ({ query }) => {
        const product = database.products.findById(query.itemId);
        // The related products use the product's own id as the list name, so the order is the same
        // for every user.
        return product
          ? {
              status: 201,
              data: findRelated(product, product._id).map(({ itemIndex }) => itemIndex),
            }
          : { status: 404 };
      },
      'POST /backend/items/recommend-skus/lgbm': ({ body, user }) => {
        // Missing or `null` categories mean all categories. With `adType`, the entries are objects
        // whose `ad` alternates between 0 and 1; without it, they are bare item indexes.
        const { c1, c2, adType, grovioCpcViewedItemIds = [] } = body;
        const viewedIds = new Set<unknown>(requireArray(grovioCpcViewedItemIds));
        const candidates = findInCategory(c1 ?? -1, c2 ?? -1).filter(
          (product) => !viewedIds.has(product._id) && !isEdgeCase(product),
        );
        return {
          status: 2000,
          data: shuffled(candidates, `recommended ${user?._id}`).map(
            ({ itemIndex: index }, place) => (adType ? { ad: place % 2, index } : index),
          ),
        };
      },
    },
    simulations: {
      /** Sets the stock of each variant to `left`. With `variantId`, changes only that variant. */
      stock: ({
        itemId,
        variantId,
        left,
      }: {
        itemId: string;
        variantId?: string;
        left: number;
      }) => {
        // The stock is changed by recording a sale of the difference: a stock of 5 with `left` 2
        // records 3, and a `left` above the stock records a negative amount. An unknown id has no
        // variants, so nothing happens.
        const product = database.products.findById(itemId);
        for (const variant of product?.variants ?? [])
          if (!variantId || variant._id === variantId)
            database.products.recordSale(product!, variant, variant.stock - left);
      },
      lead: ({ itemIds }: { itemIds: string[] }) => {
        // Replaces the previous leading products and keeps the given order. Unknown ids are
        // dropped, and an empty array ends the effect.
        database.leadingProducts = itemIds.flatMap(
          (itemId) => database.products.findById(itemId) ?? [],
        );
      },
    },
    queries: {
      product: ({ _id }: { _id: string }) => database.products.findById(_id),
      legacyCatalog: (
        { c1, c2, queryKey }: { c1: number; c2: number; queryKey: string },
        request,
      ) => catalog(c1, c2, queryKey, request),
      legacyCategory: (ids: { largeCategoryId?: number; mediumCategoryId?: number }) =>
        ids.mediumCategoryId == null
          ? category('large', ids.largeCategoryId ?? -1)
          : category('medium', ids.mediumCategoryId),
    },
    nodes: {
      Product: database.products.findById,
      Catalog: (key, request) => {
        // Splits an id such as '-1:-1:one' into its parts. Only the first two colons separate, so
        // the query key itself may contain colons and, thanks to the `s` flag, line breaks. Other
        // ids give `null`.
        const [, c1, c2, queryKey] = key.match(/^(-?\d+):(-?\d+):(.*)$/s) ?? [];
        return queryKey === undefined ? null : catalog(Number(c1), Number(c2), queryKey, request);
      },
      LegacyCategory: (key) => {
        const [level, categoryId] = key.split(':') as ['large' | 'medium', string];
        return category(level, Number(categoryId));
      },
    },
    fields: {
      Product: {
        mainImageUris: (product: Product, _args: unknown, { origin }) =>
          pictureUrlsOf(product, origin),
        hideSellerInfo: ({ sellerId }: Product) => sellerId === undefined,
        legacyCategory: (product: Product) => ({
          largeCategoryId: product.largeCategoryId,
          mediumCategoryId: product.mediumCategoryId,
          smallCategoryId: product.smallCategoryId,
          minimumCategoryId: product.smallCategoryId,
        }),
        // The fixed values come after the spread, so they win over values of the same name from
        // `characteristicsOf`.
        characteristic: (product: Product) => ({
          ...characteristicsOf(product),
          gifticon: false,
          inviteCouponName: null,
          isRefundFree: false,
          isSuperStar: false,
          needCategoryAssessment: false,
        }),
        relatedCatalogs: (product: Product, { first, after, ...context }: Paging) => {
          // Treats `null` like a missing parameter. Requests for further pages send `null` where the first request
          // sends nothing.
          const contextKey = JSON.stringify(context, (_, value) => value ?? undefined);
          // The name decides both the order and the ids of the cards. `first` and `after` are kept
          // out of it, because otherwise page 2 would belong to a differently shuffled list.
          const list = `related ${product._id} ${contextKey}`;
          return toConnection(findRelated(product, list), { first, after }, 10, {
            toNode: (other, place) => toProductCard(other, list, place),
          });
        },
      },
    },
  };
}
