import { View } from 'react-native';
import { Skeleton } from '../../ui/lists/Skeleton';
import { ProductDetailSellerSectionProductListItemLayout } from './ProductDetailSellerSectionProductListItemLayout';
import { ProductDetailSellerSectionProductListLayout } from './ProductDetailSellerSectionProductListLayout';

const placeholderIndexes = [0, 1, 2, 3, 4, 5];

export const ProductDetailSellerSectionProductListSkeleton = () => (
  <ProductDetailSellerSectionProductListLayout
    data={placeholderIndexes}
    renderItem={() => <ProductDetailSellerSectionProductListItemSkeleton />}
  />
);

const ProductDetailSellerSectionProductListItemSkeleton = () => (
  <ProductDetailSellerSectionProductListItemLayout
    imageNode={<Skeleton aspectRatio={1} width="100%" />}
    priceNode={<Skeleton height={22} width={68} />}
    titleNode={
      <View>
        <Skeleton height={16} marginVertical={1} width="100%" />
        <Skeleton height={16} marginVertical={1} width={60} />
      </View>
    }
  />
);
