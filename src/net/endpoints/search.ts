import { AppConfig } from '../../config/AppConfig';
import { type Answer, dataOf, jsonHeader, orElse, service } from '../service';
import type { Acquaintance } from './friends';

const { get, put } = service('backendUrl');

export interface SearchRequest {
  query: string;
  isFrom?: string;
  num?: number;
  /** The smaller category goes before the larger one. */
  category?: { small?: number; medium?: number };
  searchId?: string;
  queryType?: string | null;
  sortingType?: string;
  filterType?: readonly string[] | '' | null;
}

export const search = {
  /** Without a text there is nothing to ask for. */
  async getItemSearchResults({
    query,
    isFrom = '',
    num = 0,
    category = {},
    searchId = '',
    queryType = null,
    sortingType = '',
    filterType = '',
  }: SearchRequest): Promise<Answer | undefined> {
    if (!query) return undefined;
    const { codePushVersion } = AppConfig;
    const asked = new URLSearchParams({
      query,
      num: String(num),
      searchId,
      codePushVersion,
      queryType: String(queryType),
      isFrom,
    });
    if (sortingType) asked.set('sortingType', sortingType);
    if (filterType) asked.set('filterTypes', JSON.stringify(filterType));
    if (typeof category.small === 'number') asked.set('smallCategoryId', String(category.small));
    else if (typeof category.medium === 'number')
      asked.set('mediumCategoryId', String(category.medium));
    return get('/items/search-results', asked);
  },
  getItemSearchResultsBySeller: (
    query: string,
    num: number,
    searchId: string | undefined,
    sellerId: string,
  ) => get('/items/search-results/seller', { query, num, searchId: searchId ?? '', sellerId }),
  getItemBestSearchResults: () => get('/items/search-results/popular'),
  getAssociatedSearchQuery: (q = '') =>
    dataOf(get<string[]>('/items/associated-search-query', { q })),
  getCommercePromotedSearchKeywords: (type = '') =>
    dataOf(get('/items/commerce-promoted-search-keyword', { type })),
  getRecentQueries: () => dataOf(get<string[]>('/items/recent-search')),
  deleteSearchHistory: (queryToDelete: string, type: 'deleteSelectedQuery' | 'deleteEntireQuery') =>
    put('/items/delete/search-history', { queryToDelete, type }),
  getAutocompleteQuery: (q: string) =>
    orElse(get<never, { name: string; type: string }[]>('/keyword/autocomplete', { q }), []),
  /** Without a type the word "null" stands in the address. */
  getSearchPlaceHolder: (placeholderType: string | null = null) =>
    service('backendUrl', jsonHeader).get<string>('/users/search-place-holder', {
      placeholderType,
    }),

  // Users
  getUserAutocompleteResults: (query: string) => dataOf(get('/users/autocompletes', { query })),
  getUserSearchResults: (query: string, num: number) =>
    dataOf(
      get<(Acquaintance & { phoneNumber?: string })[]>('/users/search-results', { query, num }),
    ),
};
