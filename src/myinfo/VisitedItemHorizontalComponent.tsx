import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { HorizontalProductRow } from '../catalog/HorizontalProductRow';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { Touchable } from '../ui/buttons/Touchable';
import { useFirstProducts } from '../ui/lists/useFirstProducts';
import { useRetryOnFocus } from '../ui/lists/useRetryOnFocus';
import { ImageManager } from '../ui/pictures/ImageManager';
import { Divider } from '../ui/screens/Divider';
import { MyInfoTitleText } from '../ui/screens/MyInfoTitleText';
import { BlackText } from '../ui/text/BlackText';
import { HorizontalTitleComponent } from '../wishes/HorizontalTitleComponent';
import { useRecentlyViewedProducts } from '../wishes/RecentViewedProductsLoader';
import {
  MyInfoRecentViewedProductItem,
  MyInfoRecentViewedProductItemSkeleton,
  SIZE,
} from './MyInfoRecentViewedProductItem';

const isFrom = 'Myinfo_visitedItems';
const maxItems = 10;

export const VisitedItemHorizontalComponent = observer(function VisitedItemHorizontalComponent({
  isViewable,
}: {
  isViewable: boolean;
}) {
  const navigation = useAppNavigation();
  const viewed = useRecentlyViewedProducts();
  const products = useFirstProducts(viewed, maxItems);
  useRetryOnFocus(viewed);
  const title = HorizontalTitleComponent('visitedItems');
  return (
    <View>
      {products?.length !== 0 && (
        <>
          <MyInfoTitleText fontSize={18} text={title} />
          <HorizontalProductRow
            cardWidth={SIZE}
            footer={
              <Touchable
                onPress={() => navigation.navigate('ItemOfUserScreen')}
                style={styles.more}
              >
                <ImageManager size={28} source="Next" />
                <BlackText text="더 보기" />
              </Touchable>
            }
            height={256}
            isFrom={isFrom}
            isViewable={isViewable}
            placeholder={<MyInfoRecentViewedProductItemSkeleton />}
            products={products}
            renderCard={(product) => (
              <MyInfoRecentViewedProductItem isFrom={isFrom} productRef={product} />
            )}
            type="recentViewedProduct_horizontal"
          />
          <Divider />
        </>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  // As high as the product images.
  more: { width: 96, height: SIZE, alignItems: 'center', justifyContent: 'center', gap: 6 },
});
