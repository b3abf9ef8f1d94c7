import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { graphql, useFragment } from 'react-relay';
import { useMoveToProductCallback } from '../../catalog/cards/useMoveToProductCallback';
import { useSafeProductThumbnail } from '../../catalog/cards/useSafeProductThumbnail';
import { useMinVariantGroupPrice } from '../../catalog/price/useMinVariantGroupPrice';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import { RemotePicture } from '../../platform/RemotePicture';
import { withCommas } from '../../text/withCommas';
import { wonUnit } from '../../text/won';
import { BlackText } from '../../ui/text/BlackText';
import type { ProductDetailSellerSectionProductListItem_Product$key } from './__generated__/ProductDetailSellerSectionProductListItem_Product.graphql';
import { ProductDetailSellerSectionProductListItemLayout } from './ProductDetailSellerSectionProductListItemLayout';

interface Props {
  productRef: ProductDetailSellerSectionProductListItem_Product$key;
  isFrom?: string;
  initialComponent?: string;
}

export const ProductDetailSellerSectionProductListItem = observer(
  function ProductDetailSellerSectionProductListItem({
    productRef,
    isFrom,
    initialComponent,
  }: Props) {
    const product = useFragment(
      graphql`
        fragment ProductDetailSellerSectionProductListItem_Product on Product {
          _id
          title
          variantGroups {
            ...useMinVariantGroupPrice_VariantGroups
          }
          ...useSafeProductThumbnail_Product
          ...useMoveToProductCallback_Product
        }
      `,
      productRef,
    );
    const navigation = useAppNavigation();
    const { minTeamPurchasePrice } = useMinVariantGroupPrice(product.variantGroups);
    const picture = useSafeProductThumbnail(product, { size: 256 });
    const open = useMoveToProductCallback(product, () =>
      navigation.push('ProductDetailScreen', {
        itemId: product._id,
        enteringComponent: 'ItemScreen_SellerItem_Horizontal',
        isFrom,
        initialComponent,
      }),
    );
    return (
      <ProductDetailSellerSectionProductListItemLayout
        imageNode={<RemotePicture uri={picture} style={StyleSheet.absoluteFill} />}
        onPress={open}
        priceNode={
          Boolean(minTeamPurchasePrice) && (
            <View style={styles.price}>
              <BlackText fontWeight="bold" text={`${withCommas(minTeamPurchasePrice ?? 0)} `} />
              <BlackText fontSize={12} fontWeight="bold" text={wonUnit} />
            </View>
          )
        }
        titleNode={
          <BlackText fontSize={12} lineHeight={18} numberOfLines={2} text={product.title ?? ''} />
        }
      />
    );
  },
);

const styles = StyleSheet.create({
  price: { minHeight: 22, flexDirection: 'row', alignItems: 'baseline' },
});
