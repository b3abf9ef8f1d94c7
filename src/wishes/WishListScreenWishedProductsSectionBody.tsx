import { observer } from 'mobx-react-lite';
import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { HorizontalProductRow } from '../catalog/HorizontalProductRow';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { ItemStore } from '../stores/ItemStore';
import { BlackText } from '../ui/BlackText';
import { Divider } from '../ui/Divider';
import { GrayText } from '../ui/GrayText';
import { ImageManager } from '../ui/ImageManager';
import { LoaderSlot } from '../ui/lists/LoaderSlot';
import { useLoadedProductState } from '../ui/lists/useLoadedState';
import { Touchable } from '../ui/Touchable';
import { useZumivoWindowDimensions } from '../ui/useZumivoWindowDimensions';
import { HorizontalTitleComponent } from './HorizontalTitleComponent';
import type { UserProducts } from './useUserProductList';
import { WishListScreenWishedProductItem } from './WishListScreenWishedProductItem';
import { WishListScreenWishedProductItemSkeleton } from './WishListScreenWishedProductItemSkeleton';
import { type WishProduct, WishProductsLoader } from './WishProductsLoader';

const shown = 10;
const isFrom = 'ItemOfUserWishList';

/** The products that the user wished last, in one row. Without any there is no section. */
export const WishListScreenWishedProductsSectionBody = observer(
  function WishListScreenWishedProductsSectionBody({ inView }: { inView: boolean }) {
    const navigation = useAppNavigation();
    const { width } = useZumivoWindowDimensions();
    const { state, ref, handleLoaded, ...slot } =
      useLoadedProductState<UserProducts<WishProduct>>();
    const products = useMemo(
      () => (state._s === 'loaded' ? state.data.products.slice(0, shown) : undefined),
      [state],
    );
    const openAll = () => {
      // What is seen on the next screen still counts for this one.
      ItemStore.setPreviousIsFromSettingBlockFlag(true);
      ItemStore.setPreviousIsFrom('ItemOfUserVisitList');
      navigation.navigate('HeartScreen');
    };
    return (
      <>
        <LoaderSlot {...slot}>
          <WishProductsLoader onLoaded={handleLoaded} ref={ref} />
        </LoaderSlot>
        {state._s !== 'error' && products?.length !== 0 && (
          <View>
            <View style={styles.title}>
              <BlackText
                accessibilityRole="header"
                fontSize={18}
                fontWeight="bold"
                numberOfLines={1}
                style={styles.name}
                text={HorizontalTitleComponent('likedItems')}
              />
              <Touchable
                accessibilityLabel="찜한 상품 전체보기"
                onPress={openAll}
                style={styles.more}
              >
                <GrayText dark text="전체보기" />
                <ImageManager size={14} source="Next" />
              </Touchable>
            </View>
            <HorizontalProductRow
              cardWidth={128}
              height={236}
              isFrom={isFrom}
              isViewable={inView}
              placeholder={<WishListScreenWishedProductItemSkeleton />}
              products={products}
              renderCard={(product) => (
                <WishListScreenWishedProductItem isFrom={isFrom} productRef={product} />
              )}
              type="wishProduct_horizontal"
            />
            <Divider width={width} />
          </View>
        )}
      </>
    );
  },
);

const styles = StyleSheet.create({
  title: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 60,
    paddingLeft: 16,
  },
  name: { flexShrink: 1 },
  more: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 2,
    minHeight: 44,
    paddingHorizontal: 16,
  },
});
