/*
 * Draws grey placeholders in the slots of the hero section's own layout components, so that
 * spacing and order come from those components and are not repeated here. The image banner is the
 * exception: it is the real component, fed with the route values that the caller passes in. No
 * deal banner is given, so nothing holds its place.
 */
import { View } from 'react-native';
import { Skeleton } from '../../ui/lists/Skeleton';
import { ProductDetailScreenHeroSectionShippingInfoLayout } from '../shipping/ProductDetailScreenHeroSectionShippingInfoLayout';
import { ProductDetailHeroSectionPriceWithReviewLayout } from './ProductDetailHeroSectionPriceWithReviewLayout';
import { ProductDetailScreenHeroImageBanner } from './ProductDetailScreenHeroImageBanner';
import { ProductDetailScreenHeroSectionLayout } from './ProductDetailScreenHeroSectionLayout';

interface Props {
  enteringComponent?: string;
  itemDetailScreenImage?: string | null;
}

/**
 * `entry` goes to the image banner alone. The title placeholder stands for two lines, each 22 high
 * with a margin of 1 above and below, 48 in total.
 */
export const ProductDetailScreenHeroSectionSkeleton = (entry: Props) => (
  <ProductDetailScreenHeroSectionLayout
    couponDownloadNode={<Skeleton borderRadius={10} height={44} />}
    // Shows the banner before the product has loaded, because most banners depend only on the route params.
    imageBannerNode={<ProductDetailScreenHeroImageBanner {...entry} isGrovioItem={false} />}
    priceWithReviewNode={<ProductDetailHeroSectionPriceWithReviewSkeleton />}
    shippingNode={<ProductDetailScreenHeroSectionShippingInfoSkeleton />}
    titleNode={
      <View>
        <Skeleton height={22} marginVertical={1} />
        <Skeleton height={22} marginVertical={1} width="60%" />
      </View>
    }
  />
);

/**
 * This constant and the next are used above their definitions. That works because the components
 * are looked up during rendering, after the module has run.
 */
const ProductDetailHeroSectionPriceWithReviewSkeleton = () => (
  <ProductDetailHeroSectionPriceWithReviewLayout
    discountRateNode={<Skeleton height={22} width={34} />}
    originalPriceNode={<Skeleton height={22} width={64} />}
    salePriceNode={<Skeleton height={26} width={132} />}
  />
);

const ProductDetailScreenHeroSectionShippingInfoSkeleton = () => (
  <ProductDetailScreenHeroSectionShippingInfoLayout>
    <Skeleton borderRadius={8} height={40} />
    <Skeleton height={20} marginTop={6} width={102} />
  </ProductDetailScreenHeroSectionShippingInfoLayout>
);
