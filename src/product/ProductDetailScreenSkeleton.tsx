import { StyleSheet, View } from 'react-native';
import { Skeleton } from '../catalog/Skeleton';
import { ProductDetailMainImagesLayout, useMainImageSize } from './ProductDetailMainImagesLayout';
import { ProductDetailScreenBodyLayout } from './ProductDetailScreenBodyLayout';
import { ProductDetailScreenSectionTitle } from './ProductDetailScreenSectionTitle';

interface Props {
  enteringComponent?: string;
  itemDetailScreenImage?: string | null;
}

/** The frame of the page with grey blocks in it, so that nothing moves when the product takes their place. */
export function ProductDetailScreenSkeleton(_props: Props) {
  return (
    <ProductDetailScreenBodyLayout
      mainImageSliderNode={<ProductDetailMainImagesSkeleton />}
      heroSectionNode={null}
      reviewSectionNode={<Block height={100} />}
      bodyNode={<Block height={200} />}
      informationNode={<Block height={100} />}
      listHeaderNode={<ProductDetailScreenSectionTitle title="연관 추천 상품" />}
      ListFooterComponent={<Block height={150} />}
    />
  );
}

const Block = ({ height }: { height: number }) => <View style={[styles.block, { height }]} />;

function ProductDetailMainImagesSkeleton() {
  const { width, height } = useMainImageSize();
  return (
    <ProductDetailMainImagesLayout totalCount={1}>
      <View style={{ width, height, justifyContent: 'center', overflow: 'hidden' }}>
        <Skeleton aspectRatio={1} width={width} />
      </View>
    </ProductDetailMainImagesLayout>
  );
}

const styles = StyleSheet.create({ block: { backgroundColor: '#f0f0f0' } });
