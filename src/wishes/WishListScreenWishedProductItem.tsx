/*
 * Shows a wished product as a vertical card that opens the product page. The component reads the
 * fields it needs itself and passes the same product on as a reference to the thumbnail, the sale
 * price and the navigation callback, which read their own fragments. `VerticalProductCardLayout`
 * receives the finished parts and decides where they go.
 */
import { observer } from 'mobx-react-lite';
import { graphql, useFragment } from 'react-relay';
import { ProductCardThumbnail } from '../catalog/cards/ProductCardThumbnail';
import { ProductCardThumbnailTopDealBadge } from '../catalog/cards/ProductCardThumbnailTopDealBadge';
import { useMoveToProductCallback } from '../catalog/cards/useMoveToProductCallback';
import { VerticalProductCardLayout } from '../catalog/cards/VerticalProductCardLayout';
import { FormerPrice } from '../catalog/price/FormerPrice';
import { ProductCardSalePriceText } from '../catalog/price/ProductCardSalePriceText';
import { useMinVariantGroupPrice } from '../catalog/price/useMinVariantGroupPrice';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { BlackText } from '../ui/text/BlackText';
import type { WishListScreenWishedProductItem_Product$key } from './__generated__/WishListScreenWishedProductItem_Product.graphql';

interface Props {
  /**
   * Items from `readWishProductItem` fit here because its fragment spreads this one. Without that
   * spread, the fields would be missing and the types wouldn't match.
   */
  productRef: WishListScreenWishedProductItem_Product$key;
  isFrom: string;
}

/** A wished product in the horizontal list of `ItemOfUserScreen`. */
export const WishListScreenWishedProductItem = observer(function WishListScreenWishedProductItem({
  productRef,
  isFrom,
}: Props) {
  const navigation = useAppNavigation();
  const product = useFragment(
    graphql`
      fragment WishListScreenWishedProductItem_Product on Product {
        _id
        title
        deal {
          tagInfo {
            ...ProductCardThumbnailTopDealBadge_ProductDealTagInfo
          }
        }
        variantGroups {
          ...useMinVariantGroupPrice_VariantGroups
        }
        ...ProductCardThumbnail_Product
        ...ProductCardSalePriceText_Product
        ...useMoveToProductCallback_Product
      }
    `,
    productRef,
  );
  // These minimum prices are used just for the former price. `ProductCardSalePriceText` gets its
  // amount from its own fragment, so a change here doesn't affect the sale price.
  const { minIndividualPurchasePrice, minTeamPurchasePrice } = useMinVariantGroupPrice(
    product.variantGroups,
  );
  // This `enteringComponent` tells wished cards apart from the recently viewed rows on the same
  // screen, which send 'ItemOfUserScreen'.
  const open = useMoveToProductCallback(product, () =>
    navigation.push('ProductDetailScreen', {
      itemId: product._id,
      enteringComponent: 'ItemOfUser_WishItems',
      isFrom,
    }),
  );
  // Both the deal and its tag may be missing, and then the thumbnail has no badge.
  const tagInfo = product.deal?.tagInfo;
  return (
    <VerticalProductCardLayout
      imageNode={
        <ProductCardThumbnail productRef={product}>
          {tagInfo && <ProductCardThumbnailTopDealBadge dealTagInfoRef={tagInfo} />}
        </ProductCardThumbnail>
      }
      onPress={open}
      originalPriceNode={
        <FormerPrice
          fontSize={12}
          formerPrice={minIndividualPurchasePrice ?? 0}
          price={minTeamPurchasePrice ?? 0}
        />
      }
      salePriceNode={<ProductCardSalePriceText productRef={product} />}
      titleNode={
        <BlackText fontSize={13} lineHeight={17} numberOfLines={2} text={product.title ?? ''} />
      }
    />
  );
});
