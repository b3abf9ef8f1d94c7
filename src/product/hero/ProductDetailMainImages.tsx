import { StyleSheet } from 'react-native';
import { graphql, useFragment } from 'react-relay';
import { StoredPicture } from '../../platform/StoredPicture';
import { ColorPalette } from '../../ui/ColorPalette';
import { Foldable } from '../../ui/FoldedWhenDeep';
import { resize } from '../../ui/resize';
import type { ProductDetailMainImages_Product$key } from './__generated__/ProductDetailMainImages_Product.graphql';
import { ProductDetailMainImagesLayout, useMainImageSize } from './ProductDetailMainImagesLayout';

export function ProductDetailMainImages({
  productRef,
}: {
  productRef: ProductDetailMainImages_Product$key;
}) {
  const { mainImageUris } = useFragment(
    graphql`
      fragment ProductDetailMainImages_Product on Product {
        mainImageUris
      }
    `,
    productRef,
  );
  const size = useMainImageSize();
  return (
    <ProductDetailMainImagesLayout totalCount={mainImageUris.length}>
      {mainImageUris.map((address, place) => (
        // A seller may show the same picture twice.
        <Foldable key={`${place} ${address}`} style={[size, styles.slide]}>
          <StoredPicture
            uri={resize(address, Math.round(size.height * 2))}
            style={{ width: size.height, aspectRatio: 1 }}
          />
        </Foldable>
      ))}
    </ProductDetailMainImagesLayout>
  );
}

const styles = StyleSheet.create({
  slide: { alignItems: 'center', backgroundColor: ColorPalette.ground },
});
