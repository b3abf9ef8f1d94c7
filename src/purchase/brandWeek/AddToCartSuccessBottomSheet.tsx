import { useEffect } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useReqLogEvent } from '../../analytics/useReqLogEvent';
import { ProductItemCardBaseSkeleton } from '../../catalog/cards/ProductItemCardBaseSkeleton';
import { ProductDetailScreenRelatedProductListItem } from '../../catalog/related/ProductDetailScreenRelatedProductListItem';
import { useLoadRelatedProductListQuery } from '../../catalog/related/useLoadRelatedProductListQuery';
import { AppConfig } from '../../config/AppConfig';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import { RemotePicture } from '../../platform/RemotePicture';
import { Touchable } from '../../ui/buttons/Touchable';
import { ColorPalette } from '../../ui/ColorPalette';
import { useFirstProducts } from '../../ui/lists/useFirstProducts';
import type { CloseAnimatedModal } from '../../ui/modals/AnimatedModal';
import { Sheet } from '../../ui/modals/Sheet';
import { resize } from '../../ui/pictures/resize';
import { ErrorBoundary } from '../../ui/screens/ErrorBoundary';
import { BlackText } from '../../ui/text/BlackText';
import { Heading } from '../../ui/text/Heading';
import { RedText } from '../../ui/text/RedText';
import { WhiteText } from '../../ui/text/WhiteText';
import { BRAND_WEEK_PROMO_CART_PATH } from './brandWeekEntry';
import { formatCartCount, useBrandWeekCart } from './useBrandWeekCart';

interface Props {
  isVisible: boolean;
  onClose: () => void;
  productImage?: string;
  /** The whole sentence beside the image, despite the prop's name. */
  productName?: string;
  productId?: string;
}

const related = 'BrandWeek_Cart_Related';
const maxRelatedProducts = 10;

export const AddToCartSuccessBottomSheet = ({ isVisible, onClose, ...content }: Props) => (
  <Sheet name="장바구니에 담았어요" onClose={onClose} visible={isVisible}>
    {(close) => <Content {...content} close={close} />}
  </Sheet>
);

function Content({
  productImage,
  productName = '장바구니에 상품을 담았어요!',
  productId,
  close,
}: Pick<Props, 'productImage' | 'productName' | 'productId'> & { close: CloseAnimatedModal }) {
  const navigation = useAppNavigation();
  const logEvent = useReqLogEvent();
  const { count } = useBrandWeekCart({ enabled: true });
  const openCart = () => {
    logEvent({
      type: 'cart',
      serviceName: 'zumivo',
      payload: { placement: 'cartBottomSheet', eventName: 'clickGoToCart' },
    });
    close();
    navigation.navigate('WebviewScreen', { url: AppConfig.shopUrl + BRAND_WEEK_PROMO_CART_PATH });
  };
  return (
    <View style={styles.content}>
      <View style={styles.added}>
        <RemotePicture style={styles.picture} uri={resize(productImage, 120)} />
        <BlackText style={styles.sentence} text={productName} />
        <Touchable hitSlop={12} onPress={openCart}>
          <RedText fontWeight="bold" text="바로가기" />
        </Touchable>
      </View>
      {productId && <RelatedProducts productId={productId} />}
      <Touchable onPress={openCart} style={styles.button}>
        <WhiteText fontSize={18} fontWeight="bold" text="장바구니 보러가기" />
        <View style={styles.badge}>
          <RedText fontSize={12} fontWeight="bold" text={formatCartCount(count)} />
        </View>
      </Touchable>
    </View>
  );
}

function RelatedProducts({ productId }: { productId: string }) {
  const { loadInitial, related: list } = useLoadRelatedProductListQuery({ disable: false });
  const products = useFirstProducts(list, maxRelatedProducts);
  useEffect(() => {
    const name = 'BrandWeek_CartBottomSheet';
    loadInitial({ productId, initialComponent: name, isFrom: name });
  }, [loadInitial, productId]);
  if (products?.length === 0) return null;
  return (
    <View style={styles.related}>
      <Heading fontSize={16} text="추천 상품 리스트" />
      <ScrollView
        contentContainerStyle={styles.row}
        horizontal
        showsHorizontalScrollIndicator={false}
      >
        {products
          ? products.map((card, index) => (
              <View key={card.product?._id ?? index} style={styles.card}>
                <ErrorBoundary>
                  <ProductDetailScreenRelatedProductListItem
                    index={index}
                    initialComponent={related}
                    isFrom={related}
                    productCatalogCardRef={card}
                    type={related}
                  />
                </ErrorBoundary>
              </View>
            ))
          : [0, 1, 2].map((index) => (
              <View key={index} style={styles.card}>
                <ProductItemCardBaseSkeleton />
              </View>
            ))}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  content: { gap: 16, padding: 16, paddingBottom: 20 },
  added: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  picture: { width: 38, height: 38, borderRadius: 6 },
  sentence: { flex: 1 },
  related: { gap: 16 },
  row: { gap: 8, minHeight: 250 },
  card: { width: 140 },
  button: {
    flexDirection: 'row',
    minHeight: 52,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    borderRadius: 8,
    backgroundColor: ColorPalette.priceRed,
  },
  badge: {
    minWidth: 24,
    height: 24,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 4,
    borderRadius: 12,
    backgroundColor: ColorPalette.white,
  },
});
