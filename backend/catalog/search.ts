/*
 * Answers product searches, suggests queries and keeps a search history per user. A search first
 * records the query and then computes its result from an id that contains the query, so a later
 * page can be computed from that id without adding to the history. The index is built once, on
 * first use, and shared by the search, the suggestions and the associated queries. The histories
 * live in `searches`, newest first, and are replaced by new arrays instead of being changed in
 * place.
 */
import type { Database } from '../database/createDatabase';
import { isSoldWithoutDeal } from '../deals/dealDefinitions';
import { pictureUrlsOf } from '../seeds/productList';
import { type Feature, requireUser } from '../server/Feature';
import { type Paging, toConnection } from '../server/toConnection';
import type { User } from '../server/User';
import { toProductCard } from './productCards';
import { createSearchIndex, mediumAndLargeCategoryNames, normalizeText } from './searchIndex';

/**
 * Splits at spaces, except before '간식', so '고양이 간식' stays one query.
 */
const recommendedQueries =
  '꿀사과 원피스 에어프라이어 물티슈 닭가슴살 차렵이불 텀블러 고양이 간식 선크림'.split(
    / (?!간식)/,
  );

export function searchFeature({ orders, products, searches }: Database): Feature {
  let searchIndex: ReturnType<typeof createSearchIndex> | undefined;
  /** Lazy, because creating the index is slow and most tests don't search. */
  const getSearchIndex = () =>
    (searchIndex ??= createSearchIndex(products.all.filter(isSoldWithoutDeal)));
  const getHistory = (user?: User) => searches.get(user?._id ?? '') ?? [];

  /**
   * Returns the search result with this id. The id contains the query, so requests for further pages only need the id.
   */
  function findResult(_id: string) {
    // An id such as 'key 0 red dress' gives the flag '0' and the query 'red dress'. The key ends
    // at the first space, so it can't contain one, while the query may contain spaces and line
    // breaks.
    const [, isExact, query] = _id.match(/^\S* ([01]) (.*)$/s) ?? [];
    if (query === undefined) return null;
    const { find, refine } = getSearchIndex();
    const literalMatches = find(query);
    // The spelling is corrected only if the query finds nothing as typed and the user hasn't
    // insisted on it. If the corrected query finds nothing either, `fixTypo` stays `false`
    // although `refined_query` differs.
    const refinedQuery = literalMatches.length || isExact === '1' ? query : refine(query);
    const matches = refinedQuery === query ? literalMatches : find(refinedQuery);
    return {
      _id,
      searchId: _id.split(' ')[0],
      metaData: {
        original_query: query,
        refined_query: refinedQuery,
        fixTypo: refinedQuery !== query && matches.length > 0,
      },
      cards: (paging: Paging) =>
        toConnection(matches, paging, 20, {
          toNode: (product, position) => toProductCard(product, _id, position),
        }),
    };
  }

  return {
    queries: {
      legacySearch: (
        { query, queryKey, queryType }: Record<'query' | 'queryKey' | 'queryType', string>,
        { user },
      ) => {
        // A repeated query moves to the front instead of appearing twice. Blank queries aren't
        // recorded, but queries without results are.
        if (user && query.trim())
          searches.set(user._id, [query, ...getHistory(user).filter((each) => each !== query)]);
        return findResult(`${queryKey} ${queryType === 'originalQuery' ? 1 : 0} ${query}`);
      },
    },
    nodes: { SearchResult: findResult },
    rest: {
      'GET /backend/keyword/autocomplete': ({ query, user }) => {
        const normalizedQuery = normalizeText(query.q ?? '');
        if (!normalizedQuery) return [];
        const pastQueries = getHistory(user).filter((each) =>
          normalizeText(each).includes(normalizedQuery),
        );
        // Leaves out names found in the user's matching history, so that no text is suggested both
        // as history and as keyword.
        const suggestions = [...getSearchIndex().names].filter(
          (name) => normalizeText(name).includes(normalizedQuery) && !pastQueries.includes(name),
        );
        // Names with a word that begins with the query are listed first. The added space lets the
        // first word count too: 'pan' fits 'frying pan' but not 'japan'.
        const startsWord = (name: string) => ` ${name}`.includes(` ${query.q}`);
        return [
          ...pastQueries.slice(0, 3).map((name) => ({ name, type: 'history' })),
          ...[...suggestions.filter(startsWord), ...suggestions.filter((name) => !startsWord(name))]
            .slice(0, 8)
            .map((name) => ({ name, type: 'keyword' })),
        ];
      },
      'GET /backend/items/associated-search-query': ({ query }) => {
        if (!query.q) return { data: recommendedQueries };
        // The associated words are the names of the found products and of their medium categories.
        // Only the text before the first space is used, so 'A/B C' adds 'A' and 'B'. Each
        // product's medium category has to exist in the category tree.
        const words = getSearchIndex()
          .find(query.q)
          .flatMap(({ name, mediumCategoryId }) => [
            name,
            ...mediumAndLargeCategoryNames.get(mediumCategoryId)!.split(' ')[0]!.split('/'),
          ]);
        const related = [...new Set(words)].filter((each) => each !== query.q);
        return { data: related.slice(0, 10) };
      },
      'GET /backend/items/recent-search': ({ user }) => ({
        data: getHistory(user).slice(0, 20),
      }),
      'PUT /backend/items/delete/search-history': (request) => {
        const { queryToDelete, type } = request.body;
        // Any type other than 'deleteEntireQuery' removes just the one query, and a query that
        // isn't in the history changes nothing.
        const remaining =
          type === 'deleteEntireQuery'
            ? []
            : getHistory(request.user).filter((each) => each !== queryToDelete);
        searches.set(requireUser(request)._id, remaining);
        return { status: 200 };
      },
      'GET /backend/users/search-place-holder': () => ({
        status: 200,
        data: `'${recommendedQueries[0]}' 검색해 보세요`,
      }),
      'GET /backend/orders/repurchase-recommended-products': (request) => {
        const start = Number(request.query.loadNum ?? 0);
        // The set lists a product once even if it was ordered several times, as long as `findById`
        // returns the same object each time.
        const purchasedProducts = new Set(
          orders
            .forUser(requireUser(request))
            .filter(({ status }) => status === 'arrived' || status === 'reviewed')
            .map(({ itemInfo }) => products.findById(itemInfo.itemId)),
        );
        // Orders can refer to products that `findById` doesn't return. They are removed before
        // counting, so that `nextPage` is right: with 45 products it is 20, then 40, then 0 for
        // the end.
        const all = [...purchasedProducts].filter((product) => product !== undefined);
        return {
          data: all.slice(start, start + 20).map((product) => ({
            _id: product._id,
            mainImageUris: pictureUrlsOf(product, request.origin),
          })),
          nextPage: all.length > start + 20 ? start + 20 : 0,
          tabIndex: 0,
        };
      },
    },
  };
}
