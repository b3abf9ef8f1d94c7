/*
 * Supplies `SearchBody` with one variant of the search screen: its GraphQL query, its brand deals
 * and the look of its header. The brand deals pass through three states, and the landing page
 * relies on them to decide whether it should go on waiting.
 */
import { useMemo } from 'react';
import { graphql } from 'react-relay';
import { useGetBrandDealTypeHeader } from '../catalog/useGetBrandDealTypeHeader';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { ImageManager } from '../ui/pictures/ImageManager';
import type { BrandDeal } from './BrandDealTiles';
import { SearchBody } from './SearchBody';

/**
 * Spreads `SearchResult_product` without arguments, so the first page has the fragment's default
 * of 20 cards. The metadata and `searchId` are selected here because `SearchResultsLoader` reads
 * them outside the fragment.
 */
const searchQuery = graphql`
  query SearchScreenQuery(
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
 * Has a fixed identity, so the memo below isn't recomputed on each render after a failure.
 */
const noBrands: never[] = [];

/** A tap on a brand deal opens a native screen, unlike in `SearchScreenV2`. */
export function SearchScreen() {
  const navigation = useAppNavigation();
  const { data, failureReason } = useGetBrandDealTypeHeader();
  // Undefined while loading, so the landing page waits. After a failure it is an empty array,
  // which ends the wait without any deals. Data comes first, so deals that arrive after a failure
  // are still used.
  const brands = data ?? (failureReason ? noBrands : undefined);
  const brandDeals = useMemo(
    () =>
      brands?.map(
        ({ _id, brandName, brandImageUri }): BrandDeal => ({
          key: _id,
          name: brandName,
          imageUri: brandImageUri,
          // Opens the screen at the tapped deal, whose `_id` is also the key of its tile.
          onPress: () =>
            navigation.navigate('BrandDealScreen', {
              initialBrandDealId: _id,
              enteringComponent: 'BrandDealSearchScreen',
              isFrom: 'BrandDealSearchScreen',
              journeyBlock: 'BrandDealSearchScreen',
            }),
        }),
      ),
    [brands, navigation],
  );
  return (
    <SearchBody
      variant={{
        searchQuery,
        brandDeals,
        clearIcon: <ImageManager size={16} source="DeleteLight" />,
        hasCart: false,
        hasNumberedLabels: true,
      }}
    />
  );
}
