/*
 * Builds one search visit and lays out what the user sees during it: the header, the landing page
 * before a search, the result area and the suggestions. A `SearchVisit` kept in state for the
 * whole mount carries the query, the result and the history, and the children work on that same
 * object. Searches started from the header, the landing page, the results or the suggestions go
 * through one `onPressSearch` callback, which hands them to the visit. Once the visit has a result
 * or has failed, the landing page is unmounted.
 */
import { observer } from 'mobx-react-lite';
import { useCallback, useEffect, useMemo, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { GrovioPurchaseRewardIndicateButton } from '../missions/GrovioPurchaseRewardIndicateButton';
import { ShortsPurchaseRewardIndicateButton } from '../missions/serviceRewards';
import { usePreventGrovioAbusing } from '../missions/usePreventGrovioAbusing';
import { useRouteParams } from '../navigation/useRouteParams';
import { UserStore } from '../stores/UserStore';
import { ColorPalette } from '../ui/ColorPalette';
import { SectionBoundary } from '../ui/screens/SectionBoundary';
import { useRecentlyViewedProducts } from '../wishes/RecentViewedProductsLoader';
import { AlternativeQueries } from './AlternativeQueries';
import { AutoCompleteList } from './AutoCompleteList';
import { completeSearchMission } from './completeSearchMission';
import { getSearchAttribution } from './getSearchAttribution';
import type { SearchPressHandler } from './QueryType';
import { RecommendedQueries } from './RecommendedQueries';
import { ResultArea } from './ResultArea';
import { SearchHeader } from './SearchHeader';
import { SearchLanding } from './SearchLanding';
import type { SearchVariant } from './SearchVariant';
import { SearchVisit } from './SearchVisit';
import { useGetRepurchaseItems } from './useGetRepurchaseItems';
import { useSignUpOffer } from './useSignUpOffer';

/** The content of both search screens. */
export const SearchBody = observer(function SearchBody({ variant }: { variant: SearchVariant }) {
  const params = useRouteParams('SearchScreen');
  const { grovioEnteringComponent, shortsEnteringComponent } = params;
  // Worked out once for each mount. Route params that change later leave the attribution, and the
  // visit built from it, as they were.
  const [context] = useState(() => getSearchAttribution(params));
  // The initializer function keeps a re-render from creating a second visit, which would lose the
  // query and the result on screen.
  const [visit] = useState(
    () =>
      new SearchVisit({
        searchQuery: variant.searchQuery,
        isFrom: context.resultIsFrom,
        // Closes over the params of the first render, because the visit is never rebuilt.
        onSearched: () => completeSearchMission(params),
      }),
  );
  // Read during render, so that this observer renders again when the user changes and the effect
  // below sees the new `userId`.
  const { userId, isGuest } = UserStore;
  // biome-ignore lint/correctness/useExhaustiveDependencies: reloads for another user, who has another history
  useEffect(() => {
    visit.history.load();
  }, [visit, userId]);
  // Has only a cleanup. `visit` keeps its identity, so the cleanup runs when the screen unmounts.
  useEffect(() => {
    return () => {
      visit.close();
      // The flag lives in a store that outlives this screen. Without the reset, safe search would
      // still be off on the next visit.
      UserStore.setIsSafeSearchOff(false);
    };
  }, [visit]);
  // Hooks must run on every render, so the condition goes in as an argument instead of around the
  // call.
  usePreventGrovioAbusing(Boolean(grovioEnteringComponent));

  // Depends on `visit` alone and so keeps its identity across renders. Otherwise the `recommended`
  // memo below would be rebuilt each time.
  const onPressSearch = useCallback<SearchPressHandler>(
    (query, queryType) => {
      Keyboard.dismiss();
      visit.onPressSearch(query, queryType);
    },
    [visit],
  );

  const viewedProducts = useRecentlyViewedProducts();
  const { data: repurchaseItems } = useGetRepurchaseItems();
  // The two parts go to different places: `banner` becomes the list header of the results, and
  // `sheet` is rendered last, after the rest of the screen.
  const { banner, sheet } = useSignUpOffer(isGuest, visit.sessionQueries);
  const { popularQueries } = visit.history;
  const { hasNumberedLabels } = variant;
  // One element serves two places, the landing page and the offer in the result area. Without
  // popular queries it is null, so neither gets an empty section.
  const recommended = useMemo(
    () =>
      popularQueries.length ? (
        <RecommendedQueries
          hasNumberedLabels={hasNumberedLabels}
          onPress={(query) => onPressSearch(query, 'popular')}
          queries={popularQueries}
        />
      ) : null,
    [popularQueries, hasNumberedLabels, onPressSearch],
  );

  return (
    <View style={styles.screen}>
      <SearchHeader onPressSearch={onPressSearch} variant={variant} visit={visit} />
      <View style={styles.rest}>
        <AlternativeQueries onPressSearch={onPressSearch} visit={visit} />
        <View style={styles.rest}>
          {!visit.result && !visit.hasFailed && (
            <SectionBoundary>
              <SearchLanding
                context={context}
                handleDelete={visit.handleDelete}
                history={visit.history}
                onPressSearch={onPressSearch}
                onRetry={() => {
                  // The landing page offers a retry when the viewed products have failed. The same
                  // tap reloads the history too.
                  viewedProducts.retry();
                  visit.history.load();
                }}
                recommended={recommended}
                repurchaseItems={repurchaseItems}
                variant={variant}
                viewedProducts={viewedProducts}
              />
            </SectionBoundary>
          )}
          <ResultArea
            isFrom={context.resultIsFrom}
            ListHeaderComponent={banner}
            offer={recommended}
            onPressSearch={onPressSearch}
            variant={variant}
            visit={visit}
          />
          {grovioEnteringComponent && <GrovioPurchaseRewardIndicateButton />}
          {shortsEnteringComponent && <ShortsPurchaseRewardIndicateButton />}
        </View>
        <AutoCompleteList onPressSearch={onPressSearch} visit={visit} />
      </View>
      {sheet}
    </View>
  );
});

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.white },
  rest: { flex: 1 },
});
