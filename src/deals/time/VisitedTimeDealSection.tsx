/*
 * Shows a row of viewed products that are cheaper in this hour, or nothing if there are none. It
 * is an `observer` because the hook that loads the products needs one.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { HorizontalProductRow } from '../../catalog/HorizontalProductRow';
import { useFirstProducts } from '../../ui/lists/useFirstProducts';
import { Heading } from '../../ui/text/Heading';
import { VisitedTimeDealItem, VisitedTimeDealItemSkeleton } from './VisitedTimeDealItem';
import { useVisitedTimeDeals } from './VisitedTimeDealLoader';

interface Props {
  enteringComponent: string;
  isFrom: string;
  isViewable: boolean;
}

/**
 * Equal to the page size of the loader, so one full page can fill the row.
 */
const maxProducts = 12;

export const VisitedTimeDealSection = observer(function VisitedTimeDealSection({
  enteringComponent,
  isFrom,
  isViewable,
}: Props) {
  // Unset products mean that they are still loading, and an empty array means that there are none.
  // Only the empty array hides the section: `undefined !== 0` is true, so the heading and
  // skeletons show during loading.
  const products = useFirstProducts(useVisitedTimeDeals(), maxProducts);
  return (
    <View>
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
});

const styles = StyleSheet.create({
  section: { marginTop: 20 },
  title: { marginLeft: 16, marginBottom: 16 },
});
