/*
 * Arranges the nodes it is given, from the deal banner at the top to the image banner at the
 * bottom, and reads no data itself. The skeleton fills the same slots, so a change of order or
 * padding here moves its placeholders too. The two banners lie outside the white block and get no
 * padding from it.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { ColorPalette } from '../../ui/ColorPalette';
import { VerticalFlexGap } from '../../ui/screens/VerticalFlexGap';
import { UnloadableView } from '../../ui/visibility/UnloadWhenBuried';

interface Props {
  dealBannerNode?: ReactNode;
  priceWithReviewNode?: ReactNode;
  couponDownloadNode?: ReactNode;
  titleNode?: ReactNode;
  shippingNode?: ReactNode;
  imageBannerNode?: ReactNode;
}

/**
 * Without `shippingNode` its wrapper is left out as well, since an empty wrapper would still draw
 * a padded strip with a border.
 */
export const ProductDetailScreenHeroSectionLayout = ({
  dealBannerNode,
  priceWithReviewNode,
  couponDownloadNode,
  titleNode,
  shippingNode,
  imageBannerNode,
}: Props) => (
  <UnloadableView>
    {dealBannerNode}
    <View style={styles.block}>
      <VerticalFlexGap gap={10} style={styles.column}>
        {priceWithReviewNode}
        {couponDownloadNode}
        {titleNode}
      </VerticalFlexGap>
      {shippingNode && <View style={styles.shipping}>{shippingNode}</View>}
    </View>
    {imageBannerNode}
  </UnloadableView>
);

const styles = StyleSheet.create({
  block: { backgroundColor: ColorPalette.white },
  column: { padding: 16 },
  shipping: { padding: 16, borderTopWidth: 1, borderColor: ColorPalette.hairline },
});
