import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { TypedVerticalListWithHeaderV3 } from '../catalog/TypedVerticalListWithHeaderV3';
import { useRouteParams } from '../navigation/useRouteParams';
import { BrandDealSection } from './BrandDealSection';
import type { PressSearch } from './QueryType';
import { RecentQueries } from './RecentQueries';
import type { SearchHistory } from './SearchHistory';
import type { SearchVariant } from './SearchVariant';
import { isSummerSale, type SearchContext } from './searchContext';
import type { useGetRepurchaseItems } from './useGetRepurchaseItems';

interface Props {
  history: SearchHistory;
  variant: SearchVariant;
  context: SearchContext;
  onPressSearch: PressSearch;
  repurchaseItems: ReturnType<typeof useGetRepurchaseItems>['data'];
  recommended: ReactNode;
}

/** What helps the user to a query, or to a product without one. */
export const SearchLanding = observer(function SearchLanding({
  history,
  variant,
  context,
  onPressSearch,
  repurchaseItems,
  recommended,
}: Props) {
  const params = useRouteParams('SearchScreen');
  const { recentQueries, handleDelete } = history;
  return (
    <TypedVerticalListWithHeaderV3
      data={[]}
      keyboardShouldPersistTaps="handled"
      ListHeaderComponent={
        <View>
          {recentQueries.length > 0 && (
            <RecentQueries
              handleDelete={handleDelete}
              onPress={(query) => onPressSearch(query, 'history')}
              queries={recentQueries}
            />
          )}
          {!isSummerSale(params) && (
            <BrandDealSection
              deals={variant.brandDeals}
              hasNumberedLabels={variant.hasNumberedLabels}
              repurchaseEnteringComponent={context.repurchaseEnteringComponent}
              repurchaseItems={repurchaseItems}
            />
          )}
          {recommended}
        </View>
      }
    />
  );
});
