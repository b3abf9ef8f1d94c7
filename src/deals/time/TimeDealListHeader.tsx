/*
 * Stacks the sections above the list of hourly deals: the time deal display, viewed products that
 * are cheaper now, and the brand deals. `enteringComponent` passes down through all of them, and
 * the lower two add a suffix to it, so that each row can be told apart later. The visited and
 * brand rows load their own data, and the brand row removes itself when it has no brands to show.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { entryPointOf } from '../../navigation/entryPoint';
import { ListStateView } from '../../ui/lists/ListStateView';
import { listStatePropsOf } from '../../ui/lists/PagedList';
import { SectionBoundary } from '../../ui/screens/SectionBoundary';
import { Heading } from '../../ui/text/Heading';
import { LazyRenderInView } from '../../ui/visibility/LazyRenderInView';
import { VisibilityProvider } from '../../ui/visibility/VisibilityProvider';
import { BrandDealTypeHeader } from '../brand/BrandDealTypeHeader';
import { useNewBrandDealQueries } from '../brand/useNewBrandDealQueries';
import { TimeDealDisplay } from '../display/TimeDealDisplay';
import { DealItemHorizontalList } from './DealItemHorizontalList';
import { VisitedTimeDealSection } from './VisitedTimeDealSection';

interface Props {
  enteringComponent: string;
  isFrom: string;
  /**
   * When false, the section of visited products isn't mounted, so its query isn't sent either.
   */
  isValidHour: boolean;
}

/** More deals, displayed above the list of hourly deals. */
export const TimeDealListHeader = memo(function TimeDealListHeader({
  enteringComponent,
  isFrom,
  isValidHour,
}: Props) {
  return (
    <VisibilityProvider>
      <SectionBoundary>
        <TimeDealDisplay enteringComponent={enteringComponent} isFrom={isFrom} />
      </SectionBoundary>
      {isValidHour && (
        <LazyRenderInView
          forceRender
          once
          render={({ inView }) => (
            <VisitedTimeDealSection
              enteringComponent={`${enteringComponent}_visitedTimeDealItems`}
              isFrom={`VisitedTimeDealHorizontal(${enteringComponent})`}
              isViewable={inView}
            />
          )}
        />
      )}
      <BrandDealRow enteringComponent={enteringComponent} />
    </VisibilityProvider>
  );
});

function BrandDealRow({ enteringComponent }: Pick<Props, 'enteringComponent'>) {
  // Only users who come from the 'Grovio' service ask for the 'grovio' priority; for others the
  // option stays undefined.
  const deals = useNewBrandDealQueries({
    priorityScreen: entryPointOf(enteringComponent).service === 'Grovio' ? 'grovio' : undefined,
  });
  const { brandDealTypeHeader: brands, newBrandDealItems: items } = deals;
  const hasFailed = deals.pages.state === 'failed';
  // Without `brands`, the row stays during loading and goes away only after a failure. With
  // `brands`, an empty list hides it, but a failure doesn't.
  if (brands ? !brands.length : hasFailed) return null;
  // The products follow the same pattern, but here only the lower part changes: an empty list, or
  // a failure without items, shows the list state under the brand tabs, so another brand can still
  // be chosen.
  return (
    <View style={styles.brands}>
      <Heading style={styles.title} text="오늘의 브랜드딜" />
      <BrandDealTypeHeader
        activeId={deals.activeBrandDealId}
        brandDealTypeHeader={brands}
        setActiveId={deals.setActiveBrandDealId}
      />
      {(items ? !items.length : hasFailed) ? (
        <ListStateView
          {...listStatePropsOf(deals.pages)}
          emptyText="오늘은 준비된 상품이 모두 팔렸어요."
        />
      ) : (
        <DealItemHorizontalList
          dealType="brandDeal"
          enteringComponent={`${enteringComponent}_brandDeal`}
          flatListRef={deals.flatListRef as never}
          isFrom={`BrandDealHorizontal(${enteringComponent})`}
          isViewable
          items={items}
          remainingTimeDisplayed={false}
          viewStyle={styles.row}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  brands: { marginTop: 20, marginBottom: 12 },
  title: { marginLeft: 16 },
  row: { marginLeft: 16 },
});
