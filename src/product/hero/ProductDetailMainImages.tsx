/*
 * Turns the image URIs of a product into the slides of the main gallery. Slides and scroller get
 * their size from the same hook, so a slide is exactly one page wide and the page counter stays in
 * step with the scroll offset.
 */
import { StyleSheet } from 'react-native';
import { graphql, useFragment } from 'react-relay';
import { RemotePicture } from '../../platform/RemotePicture';
import { ColorPalette } from '../../ui/ColorPalette';
import { resize } from '../../ui/pictures/resize';
import { UnloadableView } from '../../ui/visibility/UnloadWhenBuried';
import type { ProductDetailMainImages_Product$key } from './__generated__/ProductDetailMainImages_Product.graphql';
import { ProductDetailMainImagesLayout, useMainGallerySize } from './ProductDetailMainImagesLayout';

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
  // The slide spans the window, but the picture is a square of the gallery's height. In a window
  // 768 wide, the size is 768 × 420, so a 420 square sits centered on the ground color, and
  // `resize` gets 840.
  const size = useMainGallerySize();
  return (
    <ProductDetailMainImagesLayout totalCount={mainImageUris.length}>
      {mainImageUris.map((imageUrl, index) => (
        // The keys contain the index, because a seller may use the same image twice.
        <UnloadableView key={`${index} ${imageUrl}`} style={[size, styles.slide]}>
          <RemotePicture
            uri={resize(imageUrl, Math.round(size.height * 2))}
            style={{ width: size.height, aspectRatio: 1 }}
          />
        </UnloadableView>
      ))}
    </ProductDetailMainImagesLayout>
  );
}

const styles = StyleSheet.create({
  slide: { alignItems: 'center', backgroundColor: ColorPalette.ground },
});
