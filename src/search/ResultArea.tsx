/*
 * Covers its parent with the results of the current search. The loader suspends into the loading
 * cover, reports to the visit once it completes, and on an error gives way to a view with a retry.
 * The visit holds the state; this component keeps none.
 */
import { observer } from 'mobx-react-lite';
import { type ComponentProps, useCallback } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { ColorPalette } from '../ui/ColorPalette';
import { ListStateView } from '../ui/lists/ListStateView';
import { ErrorBoundary } from '../ui/screens/ErrorBoundary';
import { UnthrottledSuspense } from '../ui/screens/UnthrottledSuspense';
import type { QueryType, SearchPressHandler } from './QueryType';
import { SearchResultsLoader } from './SearchResultsLoader';
import type { SearchVariant } from './SearchVariant';
import type { SearchVisit } from './SearchVisit';

type LoaderProps = ComponentProps<typeof SearchResultsLoader>;

interface Props extends Pick<LoaderProps, 'ListHeaderComponent' | 'offer'> {
  visit: SearchVisit;
  variant: SearchVariant;
  isFrom: string;
  onPressSearch: SearchPressHandler;
}

/** Shows the search results in place of the landing page. */
export const ResultArea = observer(function ResultArea({
  visit,
  variant,
  isFrom,
  onPressSearch,
  ListHeaderComponent,
  offer,
}: Props) {
  const { search, isSearching, result, hasFailed } = visit;
  // Bound to the search it was made for, so a completion is reported along with that search. The
  // hook has to stay above the early return, which would otherwise change the number of hooks
  // between renders.
  const onComplete = useCallback<LoaderProps['onComplete']>(
    (isEmpty, metaData) => search && visit.onComplete(search, isEmpty, metaData),
    [visit, search],
  );
  // A failed search counts too, or the view with the retry would vanish along with the results.
  if (!search || !(isSearching || result || hasFailed)) return null;
  // A retry repeats the search with the same query and type. The queryKey remounts the boundary
  // for a new search, so an earlier error doesn't linger.
  const { query, queryKey, queryType } = search.variables;
  return (
    <View style={StyleSheet.absoluteFill}>
      <ErrorBoundary
        fallback={
          <ListStateView
            count={0}
            hasFailed
            isLoading={false}
            onRetry={() => onPressSearch(query, queryType as QueryType)}
          />
        }
        // Resets the error boundary for each search.
        key={queryKey}
        onError={visit.onFailure}
      >
        <UnthrottledSuspense fallback={<LoadingCover />}>
          <SearchResultsLoader
            isFrom={isFrom}
            ListHeaderComponent={ListHeaderComponent}
            offer={offer}
            onComplete={onComplete}
            query={query}
            queryRef={search}
            searchQuery={variant.searchQuery}
          />
        </UnthrottledSuspense>
      </ErrorBoundary>
    </View>
  );
});

/**
 * Partly transparent, so what lies behind shows through while the results load.
 */
const LoadingCover = () => (
  <View accessibilityLabel="검색 중" style={styles.cover}>
    <ActivityIndicator color={ColorPalette.red} size="small" />
  </View>
);

const styles = StyleSheet.create({
  cover: { flex: 1, paddingTop: 200, backgroundColor: 'rgba(255, 255, 255, 0.7)' },
});
