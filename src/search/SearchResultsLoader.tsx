/*
 * Reads the response of a preloaded search and passes its parts to `SearchResult`. The loader
 * unpacks only the id and the metadata, while the products stay behind a fragment reference that
 * `SearchResult` reads itself.
 */
import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import type { GraphQLTaggedNode } from 'relay-runtime';
import { ColorPalette } from '../ui/ColorPalette';
import { usePreloadedQuery } from '../ui/screens/UnthrottledSuspense';
import type { SearchScreenQuery } from './__generated__/SearchScreenQuery.graphql';
import { SearchResult } from './SearchResult';
import type { PreloadedSearch } from './SearchVisit';

interface Props
  extends Pick<
    ComponentProps<typeof SearchResult>,
    'query' | 'ListHeaderComponent' | 'offer' | 'onComplete'
  > {
  /**
   * Has to be the query that `queryRef` was loaded with. The type doesn't show which fields it
   * selects, so each query passed here must select `legacySearch` in the same shape as
   * `SearchScreenQuery`.
   */
  searchQuery: GraphQLTaggedNode;
  queryRef: PreloadedSearch;
  isFrom: string;
}

/** Suspends until the response arrives. */
export function SearchResultsLoader({ searchQuery, queryRef, isFrom, ...props }: Props) {
  const { legacySearch } = usePreloadedQuery<SearchScreenQuery>(searchQuery, queryRef);
  // A null result is treated as a failure and not as an empty search, so the nearest error
  // boundary handles it instead of the message that nothing was found.
  if (!legacySearch) throw new Error('The response contains no search result.');
  return (
    <View style={styles.area}>
      <SearchResult
        {...props}
        excludeAdItem={false}
        isFromSearch={isFrom}
        metaData={legacySearch.metaData}
        searchId={legacySearch.searchId}
        searchResult={legacySearch}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  area: { flex: 1, paddingTop: 8, backgroundColor: ColorPalette.white },
});
