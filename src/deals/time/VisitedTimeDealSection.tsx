import { StyleSheet, View } from 'react-native';
import { HorizontalProductRow } from '../../catalog/HorizontalProductRow';
import { Heading } from '../../ui/Heading';
import { LoaderSlot } from '../../ui/lists/LoaderSlot';
import { useFirstProducts } from '../../ui/lists/useFirstProducts';
import { useLoadedProductState } from '../../ui/lists/useLoadedState';
import type { CatalogLoadState } from '../../ui/lists/usePages';
import { VisitedTimeDealItem, VisitedTimeDealItemSkeleton } from './VisitedTimeDealItem';
import { type VisitedTimeDeal, VisitedTimeDealLoader } from './VisitedTimeDealLoader';

interface Props {
  enteringComponent: string;
  isFrom: string;
  isViewable: boolean;
}

const most = 12;

/** What the buyer has looked at and can have cheaper in this hour. Without any there is no row. */
export function VisitedTimeDealSection({ enteringComponent, isFrom, isViewable }: Props) {
  const visited = useLoadedProductState<CatalogLoadState<VisitedTimeDeal>>();
  const { state } = visited;
  const products = useFirstProducts(state, ({ data }) => data, most);
  return (
    <View>
      <LoaderSlot {...visited}>
        <VisitedTimeDealLoader onLoaded={visited.handleLoaded} ref={visited.ref} />
      </LoaderSlot>
      {products?.length !== 0 && (
        <View style={styles.section}>
          <Heading style={styles.title} text="조회하신 상품을 더 저렴하게!" />
          <HorizontalProductRow
            cardWidth={128}
            height={256}
            isFrom={isFrom}
            isViewable={isViewable}
            placeholder={<VisitedTimeDealItemSkeleton />}
            products={products}
            renderCard={(product) => (
              <VisitedTimeDealItem
                enteringComponent={enteringComponent}
                isFrom={isFrom}
                productRef={product}
              />
            )}
            type="recentViewedTimeDealProduct_vertical"
          />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  section: { marginTop: 20 },
  title: { marginLeft: 16, marginBottom: 16 },
});
