/*
 * Loads search suggestions, recent queries and matching users, and deletes entries of the search
 * history. Most reads go through `dataOf` or `orElse`, so their callers don't get the usual
 * response object, while the deletion and the placeholder return it unchanged. `SearchRequest`
 * describes a product search, which `getItemSearchResults` in `unusedEndpoints.ts` carries out.
 */
import { createServiceClient, dataOf, jsonHeader, orElse } from '../service';
import type { UserWithFriendStatus } from './friends';

const { get, put } = createServiceClient('backendUrl');

export interface SearchRequest {
  query: string;
  isFrom?: string;
  num?: number;
  /** `medium` is ignored if `small` is set. */
  category?: { small?: number; medium?: number };
  searchId?: string;
  queryType?: string | null;
  sortingType?: string;
  filterType?: readonly string[] | '' | null;
}

export const search = {
  getAssociatedSearchQuery: (q = '') =>
    dataOf(get<string[]>('/items/associated-search-query', { q })),
  getRecentQueries: () => dataOf(get<string[]>('/items/recent-search')),
  // Both types require `queryToDelete`, so callers must pass a string even to clear the entire
  // history.
  deleteSearchHistory: (queryToDelete: string, type: 'deleteSelectedQuery' | 'deleteEntireQuery') =>
    put('/items/delete/search-history', { queryToDelete, type }),
  // The answer is a bare list without `data`, hence `never` as the first type argument. A failure
  // gives an empty list, which looks the same as no suggestions.
  getAutocompleteQuery: (q: string) =>
    orElse(get<never, { name: string; type: string }[]>('/keyword/autocomplete', { q }), []),
  /** Without a type, the backend expects the text "null". */
  getSearchPlaceHolder: (placeholderType: string | null = null) =>
    createServiceClient('backendUrl', jsonHeader).get<string>('/users/search-place-holder', {
      placeholderType,
    }),

  getUserSearchResults: (query: string, num: number) =>
    dataOf(
      get<(UserWithFriendStatus & { phoneNumber?: string })[]>('/users/search-results', {
        query,
        num,
      }),
    ),
};
