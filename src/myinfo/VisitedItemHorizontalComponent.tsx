import { observer } from 'mobx-react-lite';
import { ScrollView, StyleSheet, View } from 'react-native';
import { ProductImpression } from '../catalog/ProductImpression';
import { useProductImpression } from '../catalog/useProductImpression';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { ItemStore } from '../stores/ItemStore';
import { UserStore } from '../stores/UserStore';
import { BlackText } from '../ui/BlackText';
import { ImageManager } from '../ui/ImageManager';
import { useIntersectionObserverContext } from '../ui/lists/IntersectionObserverContext';
import { LoaderSlot } from '../ui/lists/LoaderSlot';
import { Skeleton } from '../ui/lists/Skeleton';
import { useLoadedProductState } from '../ui/lists/useLoadedState';
import { MyInfoTitleText } from '../ui/MyInfoTitleText';
import { Touchable } from '../ui/Touchable';
import {
  type RecentViewedProduct,
  RecentViewedProductsLoader,
} from '../wishes/RecentViewedProductsLoader';
import type { UserProducts } from '../wishes/useUserProductList';
import { MyInfoRecentViewedProductItem, SIZE } from './MyInfoRecentViewedProductItem';

const isFrom = 'Myinfo_visitedItems';
const most = 10;

const shortName = (name = '') => (name.length > 6 ? `${name.slice(0, 6)}..` : name);

/** What the buyer looked at last; the whole list is one press away. */
export const VisitedItemHorizontalComponent = observer(function VisitedItemHorizontalComponent() {
  const navigation = useAppNavigation();
  const visited = useLoadedProductState<UserProducts<RecentViewedProduct>>();
  const { state } = visited;
  const products = state._s === 'loaded' ? state.data.products.slice(0, most) : [];
  const isWaiting = state._s === 'idle' || state._s === 'loading';
  const { onProductImpression } = useProductImpression({
    isFrom,
    journeyblock: ItemStore.journeyBlock,
    query: null,
  });
  const observer = useIntersectionObserverContext();
  return (
    <View>
      <LoaderSlot {...visited}>
        <RecentViewedProductsLoader onLoaded={visited.handleLoaded} ref={visited.ref} />
      </LoaderSlot>
      {(isWaiting || products.length > 0) && (
        <>
          <MyInfoTitleText
            fontSize={18}
            text={`${shortName(UserStore.userInfo.userName)}님이 최근 본 상품`}
          />
          <ScrollView
            contentContainerStyle={styles.row}
            horizontal
            onScroll={() => observer?.broadcast()}
            scrollEventThrottle={100}
            showsHorizontalScrollIndicator={false}
          >
            {isWaiting &&
              [0, 1, 2, 3].map((place) => (
                <Skeleton borderRadius={12} height={SIZE} key={place} width={SIZE} />
              ))}
            {products.map((product, index) => (
              <ProductImpression
                data={{ index, product, type: 'recentViewedProduct_horizontal' }}
                key={product._id}
                onImpression={onProductImpression}
              >
                <MyInfoRecentViewedProductItem isFrom={isFrom} productRef={product} />
              </ProductImpression>
            ))}
            {products.length > 0 && (
              <Touchable
                onPress={() => navigation.navigate('ItemOfUserScreen')}
                style={styles.more}
              >
                <ImageManager size={28} source="Next" />
                <BlackText text="더 보기" />
              </Touchable>
            )}
          </ScrollView>
        </>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  row: { gap: 12, paddingBottom: 16, paddingHorizontal: 16 },
  more: { alignItems: 'center', justifyContent: 'center', gap: 6, width: 96 },
});
