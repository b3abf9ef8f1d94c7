import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { ProductImpression } from '../catalog/ProductImpression';
import { useProductImpression } from '../catalog/useProductImpression';
import { useProductListImpression } from '../catalog/useProductListImpression';
import { useRouteParams } from '../navigation/useRouteParams';
import { GoShoppingButton } from '../ui/buttons/GoShoppingButton';
import { ColorPalette } from '../ui/ColorPalette';
import { NonRecyclingList } from '../ui/lists/NonRecyclingList';
import { PagedListFooter } from '../ui/lists/PagedListFooter';
import { BasicHeader } from '../ui/screens/BasicHeader';
import { useLeaveAfterFailure } from '../ui/screens/useLeaveAfterFailure';
import { IntersectionObserverProvider } from '../ui/visibility/IntersectionObserverProvider';
import { HeartScreenListItem } from './HeartScreenListItem';
import { useWishProducts, type WishProduct } from './WishProductsLoader';

const noProducts: WishProduct[] = [];

const HeartScreenBody = observer(function HeartScreenBody({
  isFrom,
  onFailed,
}: {
  isFrom: string;
  onFailed: () => void;
}) {
  const { initialComponent } = useRouteParams('HeartScreen');
  const wished = useWishProducts();
  const hasFailed = !wished.items && wished.state === 'failed';
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs only when `hasFailed` changes
  useEffect(() => {
    if (hasFailed) onFailed();
  }, [hasFailed]);

  const { onProductImpression } = useProductImpression({
    initialComponent,
    isFrom,
  });
  const listProps = useProductListImpression({
    data: wished.items ?? noProducts,
    context: { isFrom, isViewable: true, isLoggingMetaData: false },
  });
  return (
    <IntersectionObserverProvider>
      {({ scrollViewProps }) => (
        <NonRecyclingList
          {...listProps}
          {...scrollViewProps}
          // The key must not contain the row index. Otherwise, deleting a product would remount the rows below.
          keyExtractor={({ products }) => products[0]!._id}
          ListFooterComponent={
            <PagedListFooter
              emptyText="아직 찜한 상품이 없어요"
              list={wished}
              emptyAction={<GoShoppingButton />}
            />
          }
          renderItem={({ item }) => {
            const product = item.products[0]!;
            return (
              <ProductImpression
                data={{ index: item.firstIndex, product, type: 'wishProduct_vertical' }}
                onImpression={onProductImpression}
              >
                <HeartScreenListItem
                  isFrom={isFrom}
                  productRef={product}
                  userGlobalId={wished.userGlobalId}
                />
              </ProductImpression>
            );
          }}
        />
      )}
    </IntersectionObserverProvider>
  );
});

/** The user's wish list. */
export function HeartScreen() {
  const closeScreen = useLeaveAfterFailure();
  return (
    <View style={styles.screen}>
      <BasicHeader border title="찜한 상품" />
      <HeartScreenBody isFrom="HearScreenWishList" onFailed={closeScreen} />
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: ColorPalette.white } });
