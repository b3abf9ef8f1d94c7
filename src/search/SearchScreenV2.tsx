/*
 * Loads the brand deals with GraphQL, turns them into tiles and hands them to `SearchBody`
 * together with the search query and the other differences of this variant. `BrandDealsLoader`
 * renders nothing and reports its data through `setDeals`. Until `deals` is set the body isn't
 * mounted. An empty list counts as loaded, so a failure and a missing list both still open the
 * search.
 */
import { useLayoutEffect, useMemo, useState } from 'react';
import { graphql } from 'react-relay';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { useIsCartPhaseOneOpened } from '../stores/experiments/useVariloGateway';
import { ErrorBoundary } from '../ui/screens/ErrorBoundary';
import { useFetchKey } from '../ui/screens/SectionBoundary';
import { useLazyLoadQuery } from '../ui/screens/UnthrottledSuspense';
import type {
  SearchScreenV2_BrandDealsV2Query,
  SearchScreenV2_BrandDealsV2Query$data,
} from './__generated__/SearchScreenV2_BrandDealsV2Query.graphql';
import type { BrandDeal } from './BrandDealTiles';
import { SearchBody } from './SearchBody';
import { SearchClearIcon } from './SearchClearIcon';

/**
 * `SearchVisit` fills in these variables when a search starts. `onComplete` reads `queryKey` back
 * from them to match a result with its related queries.
 */
const searchQuery = graphql`
  query SearchScreenV2Query(
    $searchId: String
    $codePushVersion: String!
    $isFrom: String!
    $queryType: String!
    $query: String!
    $queryKey: String!
    $sortingType: String
    $filterTypes: [String!]
  ) {
    legacySearch(
      searchId: $searchId
      codePushVersion: $codePushVersion
      isFrom: $isFrom
      queryType: $queryType
      query: $query
      queryKey: $queryKey
      sortingType: $sortingType
      filterTypes: $filterTypes
    ) {
      _id
      searchId
      metaData {
        original_query
        refined_query
        fixTypo
      }
      ...SearchResult_product
    }
  }
`;

/**
 * Without null, because the loader replaces a missing list with an empty one.
 */
type BrandDeals = NonNullable<SearchScreenV2_BrandDealsV2Query$data['dealsV2']>;

/** A tap on a brand deal opens a web page, unlike in `SearchScreen`. */
export function SearchScreenV2() {
  const hasCart = useIsCartPhaseOneOpened();
  const navigation = useAppNavigation();
  const [deals, setDeals] = useState<BrandDeals>();

  // The index keeps keys unique if an id occurs twice: `a` at positions 0 and 2 gives `a-0` and
  // `a-2`. A deal without an id at position 1 gets `brand-deal-1`.
  const brandDeals = useMemo(
    () =>
      deals?.map(
        ({ _id, title, imageUrl }, index): BrandDeal => ({
          key: _id ? `${_id}-${index}` : `brand-deal-${index}`,
          name: title,
          imageUri: imageUrl,
          onPress: () =>
            navigation.navigate('WebviewScreen', {
              webviewPrefixType: 'shop',
              url: '/deals/brand-deal',
              title: '오늘의 브랜드딜',
              id: _id,
              enteringComponent: 'BrandDealSearchScreen',
              isFrom: 'BrandDealSearchScreen',
              journeyBlock: 'BrandDealSearchScreen',
            }),
        }),
      ),
    [deals, navigation],
  );

  // The error boundary surrounds only the loader. Around `SearchBody` as well, it would take the
  // search down with the deals.
  return (
    <>
      <ErrorBoundary onError={() => setDeals([])}>
        <BrandDealsLoader onLoaded={setDeals} />
      </ErrorBoundary>
      {brandDeals && (
        <SearchBody
          variant={{
            searchQuery,
            brandDeals,
            clearIcon: <SearchClearIcon size={18} />,
            hasCart,
            hasNumberedLabels: false,
          }}
        />
      )}
    </>
  );
}

/** A separate component, so that the screen also opens if the brand deals fail to load. */
function BrandDealsLoader({ onLoaded }: { onLoaded: (deals: BrandDeals) => void }) {
  // Relay runs the query again when the fetch key changes.
  const { dealsV2 } = useLazyLoadQuery<SearchScreenV2_BrandDealsV2Query>(
    graphql`
      query SearchScreenV2_BrandDealsV2Query($dealType: String!, $sort: DealSort) {
        dealsV2(dealType: $dealType, sort: $sort) {
          _id
          title
          imageUrl
        }
      }
    `,
    { dealType: 'BRAND_DEAL' },
    { fetchKey: useFetchKey() },
  );
  // A parent's state must not be set during rendering. A layout effect runs before the screen is
  // painted, and `setDeals` keeps its identity, so this repeats only when the data changes.
  useLayoutEffect(() => onLoaded(dealsV2 ?? []), [dealsV2, onLoaded]);
  return null;
}
