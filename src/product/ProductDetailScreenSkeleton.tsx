/*
 * Draws placeholders for the product page while its data loads. It fills the slots of
 * `ProductDetailScreenBodyLayout` with plain blocks and smaller skeletons, and marks the layout
 * with `isPlaceholder`. `ProductDetailScreenNative` uses it as its suspense fallback, so it must
 * manage with the route params and can't rely on product data.
 */
import { StyleSheet, View } from 'react-native';
import { Skeleton } from '../ui/lists/Skeleton';
import {
  ProductDetailMainImagesLayout,
  useMainGallerySize,
} from './hero/ProductDetailMainImagesLayout';
import { ProductDetailScreenHeroSectionSkeleton } from './hero/ProductDetailScreenHeroSectionSkeleton';
import { ProductDetailScreenBodyLayout } from './ProductDetailScreenBodyLayout';
import { ProductDetailScreenNavbar } from './ProductDetailScreenNavbar';
import { RelatedProductsTitle } from './related/RelatedProductsTitle';

/**
 * Both values are known before the request starts and go unchanged to the hero section's
 * placeholder.
 */
interface Props {
  enteringComponent?: string;
  itemDetailScreenImage?: string | null;
}

/** Includes the real back button, so that the user can leave while the page is loading. */
export const ProductDetailScreenSkeleton = (entry: Props) => (
  <ProductDetailScreenBodyLayout
    bodyNode={<Block height={200} />}
    heroSectionNode={<ProductDetailScreenHeroSectionSkeleton {...entry} />}
    informationNode={<Block height={100} />}
    isPlaceholder
    listHeaderNode={<RelatedProductsTitle />}
    mainImageSliderNode={<ProductDetailMainImagesSkeleton />}
    reviewSectionNode={<Block height={100} />}
  >
    <ProductDetailScreenNavbar />
  </ProductDetailScreenBodyLayout>
);

/**
 * The slide takes the gallery's size, with a square in the middle whose side is the gallery's
 * height: a height of 300 gives 300 by 300.
 */
function ProductDetailMainImagesSkeleton() {
  const size = useMainGallerySize();
  return (
    <ProductDetailMainImagesLayout totalCount={1}>
      <View style={[size, styles.slide]}>
        <Skeleton aspectRatio={1} width={size.height} />
      </View>
    </ProductDetailMainImagesLayout>
  );
}

const Block = ({ height }: { height: number }) => <View style={[styles.block, { height }]} />;

const styles = StyleSheet.create({
  slide: { alignItems: 'center' },
  block: { backgroundColor: '#f0f0f0' },
});
