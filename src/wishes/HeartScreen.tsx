import type { ListRenderItemInfo } from '@shopify/flash-list';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { ProductImpression } from '../catalog/ProductImpression';
import { TypedVerticalListWithHeaderV3 } from '../catalog/TypedVerticalListWithHeaderV3';
import { useProductImpression } from '../catalog/useProductImpression';
import { useProductListImpression } from '../catalog/useProductListImpression';
import { useCloseScreen } from '../navigation/useCloseScreen';
import { useRouteParams } from '../navigation/useRouteParams';
import { OrderStore } from '../stores/OrderStore';
import { toastFailure } from '../stores/user/toast';
import { BasicHeader } from '../ui/BasicHeader';
import { ColorPalette } from '../ui/ColorPalette';
import { GoShoppingButton } from '../ui/GoShoppingButton';
import { IntersectionObserverProvider } from '../ui/lists/IntersectionObserverProvider';
import { ListState } from '../ui/lists/ListState';
import { LoaderSlot } from '../ui/lists/LoaderSlot';
import { NextPage } from '../ui/lists/NextPage';
import { useLoadedProductState } from '../ui/lists/useLoadedState';
import { HeartScreenListItem } from './HeartScreenListItem';
import type { UserProducts } from './useUserProductList';
import { type WishProduct, WishProductsLoader } from './WishProductsLoader';

type Row = ReturnType<typeof useProductListImpression<WishProduct>>['data'][number];

const nothing: WishProduct[] = [];

function HeartScreenBody({ isFrom, onFailed }: { isFrom: string; onFailed: () => void }) {
  const { initialComponent } = useRouteParams('HeartScreen');
  const { state, ref, handleLoaded, handleLoading } =
    useLoadedProductState<UserProducts<WishProduct>>();
  const isMissing = state._s === 'error';
  // biome-ignore lint/correctness/useExhaustiveDependencies: a list that is missing stays missing
  useEffect(() => {
    if (isMissing) onFailed();
  }, [isMissing]);

  const loaded = state._s === 'loaded' ? state.data : undefined;
  const { onProductImpression } = useProductImpression({
    initialComponent,
    isFrom,
  });
  const listProps = useProductListImpression({
    data: loaded?.products ?? nothing,
    context: { isFrom, isViewable: true, isLoggingMetaData: false },
  });
  return (
    <>
      <LoaderSlot handleLoadError={onFailed} handleLoading={handleLoading}>
        <WishProductsLoader onLoaded={handleLoaded} ref={ref} />
      </LoaderSlot>
      <IntersectionObserverProvider>
        {({ scrollViewProps }) => (
          <TypedVerticalListWithHeaderV3<Row>
            {...listProps}
            {...scrollViewProps}
            ListFooterComponent={
              loaded?.products.length ? (
                <NextPage onReached={() => ref.current?.loadMore()} pages={loaded} />
              ) : (
                <ListState
                  count={0}
                  emptyText="아직 찜한 상품이 없어요"
                  isLoading={!loaded}
                  onRetry={onFailed}
                  wayOn={<GoShoppingButton />}
                />
              )
            }
            renderItem={({ item }: ListRenderItemInfo<Row>) => {
              const product = item.products[0]!;
              return (
                <ProductImpression
                  data={{ index: item.firstIndex, product, type: 'wishProduct_vertical' }}
                  onImpression={onProductImpression}
                >
                  <HeartScreenListItem
                    isFrom={isFrom}
                    // A deletion under way belongs to its product.
                    key={product._id}
                    productRef={product}
                    userGlobalId={loaded?.userGlobalId ?? ''}
                  />
                </ProductImpression>
              );
            }}
          />
        )}
      </IntersectionObserverProvider>
    </>
  );
}

/** Everything that the user wished. */
export function HeartScreen() {
  const close = useCloseScreen();
  useEffect(() => OrderStore.resetItemInfo(), []);
  const handleError = () => {
    toastFailure();
    close();
  };
  return (
    <View style={styles.screen}>
      <BasicHeader border title="찜한 상품" />
      <HeartScreenBody isFrom="HearScreenWishList" onFailed={handleError} />
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: ColorPalette.white } });
