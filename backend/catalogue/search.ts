import type { Database } from '../books/createDatabase';
import { isSoldOutsideDeal } from '../deals/dealDefinitions';
import { picturesOf } from '../seeds/productList';
import { type Feature, requireUser } from '../server/Backend';
import { type Paging, toConnection } from '../server/toConnection';
import type { User } from '../server/User';
import { cardOf } from './productCards';
import { categoryNames, createSearchIndex, normalizeText } from './searchIndex';

const recommended =
  '꿀사과 원피스 에어프라이어 물티슈 닭가슴살 차렵이불 텀블러 고양이 간식 선크림'.split(
    / (?!간식)/,
  );

export function search({ orders, products, searches }: Database): Feature {
  let made: ReturnType<typeof createSearchIndex> | undefined;
  /** Takes half as long as opening the shop, and most tests open one to search for nothing. */
  const index = () => (made ??= createSearchIndex(products.all.filter(isSoldOutsideDeal)));
  const historyOf = (user?: User) => searches.get(user?._id ?? '') ?? [];

  /** The id holds the whole search, so that further pages find it again. */
  function result(_id: string) {
    const [, isExact, query] = _id.match(/^\S* ([01]) (.*)$/s) ?? [];
    if (query === undefined) return null;
    const { find, refine } = index();
    const asTyped = find(query);
    const refined = asTyped.length || isExact === '1' ? query : refine(query);
    const found = refined === query ? asTyped : find(refined);
    return {
      _id,
      searchId: _id.split(' ')[0],
      metaData: {
        original_query: query,
        refined_query: refined,
        fixTypo: refined !== query && found.length > 0,
      },
      cards: (paging: Paging) =>
        toConnection(found, paging, 20, {
          nodeOf: (product, place) => cardOf(product, _id, place),
        }),
    };
  }

  return {
    queries: {
      legacySearch: (
        { query, queryKey, queryType }: Record<'query' | 'queryKey' | 'queryType', string>,
        { user },
      ) => {
        if (user && query.trim())
          searches.set(user._id, [query, ...historyOf(user).filter((each) => each !== query)]);
        return result(`${queryKey} ${queryType === 'originalQuery' ? 1 : 0} ${query}`);
      },
    },
    nodes: { SearchResult: result },
    rest: {
      'GET /backend/keyword/autocomplete': ({ query, user }) => {
        const typed = normalizeText(query.q ?? '');
        if (!typed) return [];
        const own = historyOf(user).filter((each) => normalizeText(each).includes(typed));
        const others = [...index().names].filter(
          (name) => normalizeText(name).includes(typed) && !own.includes(name),
        );
        // A word is typed from its beginning.
        const begins = (name: string) => ` ${name}`.includes(` ${query.q}`);
        return [
          ...own.slice(0, 3).map((name) => ({ name, type: 'history' })),
          ...[...others.filter(begins), ...others.filter((name) => !begins(name))]
            .slice(0, 8)
            .map((name) => ({ name, type: 'keyword' })),
        ];
      },
      /** Without a text: what the shop recommends. */
      'GET /backend/items/associated-search-query': ({ query }) => {
        if (!query.q) return { data: recommended };
        const words = index()
          .find(query.q)
          .flatMap(({ name, mediumCategoryId }) => [
            name,
            ...categoryNames.get(mediumCategoryId)!.split(' ')[0]!.split('/'),
          ]);
        const related = [...new Set(words)].filter((each) => each !== query.q);
        return { data: related.slice(0, 10) };
      },
      'GET /backend/items/recent-search': ({ user }) => ({
        data: historyOf(user).slice(0, 20),
      }),
      'PUT /backend/items/delete/search-history': (call) => {
        const { queryToDelete, type } = call.body;
        const kept =
          type === 'deleteEntireQuery'
            ? []
            : historyOf(call.user).filter((each) => each !== queryToDelete);
        searches.set(requireUser(call)._id, kept);
        return { status: 200 };
      },
      'GET /backend/users/search-place-holder': () => ({
        status: 200,
        data: `'${recommended[0]}' 검색해 보세요`,
      }),
      /** Whatever came home to the buyer may be wanted again. */
      'GET /backend/orders/repurchase-recommended-products': (call) => {
        const start = Number(call.query.loadNum ?? 0);
        const bought = new Set(
          orders
            .of(requireUser(call))
            .filter(({ status }) => status === 'arrived' || status === 'reviewed')
            .map(({ itemInfo }) => products.with(itemInfo.itemId)),
        );
        const all = [...bought].filter((product) => product !== undefined);
        return {
          data: all.slice(start, start + 20).map((product) => ({
            _id: product._id,
            mainImageUris: picturesOf(product, call.origin),
          })),
          nextPage: all.length > start + 20 ? start + 20 : 0,
          tabIndex: 0,
        };
      },
    },
  };
}
