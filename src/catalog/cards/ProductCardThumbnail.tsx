import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { graphql, useFragment } from 'react-relay';
import { RemotePicture } from '../../platform/RemotePicture';
import type { ProductCardThumbnail_Product$key } from './__generated__/ProductCardThumbnail_Product.graphql';
import { ArrivalRibbon } from './ArrivalRibbon';
import { useArrivalBadgeType } from './badges';
import { useSafeProductThumbnail } from './useSafeProductThumbnail';

interface Props {
  productRef: ProductCardThumbnail_Product$key;
  /** Determines the size of the downloaded image. */
  width?: number;
  style?: StyleProp<ViewStyle>;
  /** Rendered over the image. */
  children?: ReactNode;
}

export const ProductCardThumbnail = observer(
  ({ productRef, width = 128, style, children }: Props) => {
    const product = useFragment(
      graphql`
        fragment ProductCardThumbnail_Product on Product {
          mainImageUris
          characteristic {
            isBaroArrive
          }
          legacyShipping {
            todayDepartureInfo {
              isTodayDepartureItem
            }
          }
          ...useSafeProductThumbnail_Product
        }
      `,
      productRef,
    );
    const uri = useSafeProductThumbnail(product, { size: width * 2 });
    return (
      <View style={[styles.box, style]}>
        <RemotePicture style={styles.picture} uri={uri} />
        <ArrivalRibbon isClipped type={useArrivalBadgeType(product)} />
        {children}
      </View>
    );
  },
);

const styles = StyleSheet.create({
  box: {
    width: '100%',
    aspectRatio: 1,
    overflow: 'hidden',
    borderWidth: 1,
    borderColor: 'rgba(0, 0, 0, 0.06)',
    borderRadius: 12,
  },
  picture: { width: '100%', height: '100%' },
});
