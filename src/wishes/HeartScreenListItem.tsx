/*
 * Renders one row of the wish list and lets the user open or remove the product. The fragment data
 * feeds the price hooks, whose results end up in a single `price` that both price texts share. A
 * tap on the row passes through the sold-out check before it reaches the navigation callback,
 * while the close button sends the delete mutation directly. That mutation updates the Relay
 * record optimistically, so anything that reads `wished` from the same record changes before the
 * backend responds.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { graphql, useFragment } from 'react-relay';
import { useMoveToProductCallback } from '../catalog/cards/useMoveToProductCallback';
import { useSafeProductThumbnail } from '../catalog/cards/useSafeProductThumbnail';
import { FormerPrice } from '../catalog/price/FormerPrice';
import { priceLabel } from '../catalog/price/priceLabel';
import { SalePrice } from '../catalog/price/SalePrice';
import { useMinVariantGroupPrice } from '../catalog/price/useMinVariantGroupPrice';
import { useProductPrice } from '../catalog/price/useProductPrice';
import { useIsSoldout } from '../catalog/useIsSoldout';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { alert } from '../platform/dialogs';
import { RemotePicture } from '../platform/RemotePicture';
import { CloseButton } from '../ui/buttons/CloseButton';
import { Touchable } from '../ui/buttons/Touchable';
import { ColorPalette } from '../ui/ColorPalette';
import { BlackText } from '../ui/text/BlackText';
import type { HeartScreenListItem_Product$key } from './__generated__/HeartScreenListItem_Product.graphql';
import { useDeleteWishProduct } from './useDeleteWishProduct';

/**
 * `userGlobalId` isn't used for display. It's handed to the delete mutation together with the
 * product.
 */
interface Props {
  productRef: HeartScreenListItem_Product$key;
  isFrom: string;
  /** Relay id of the user who owns the wish list. */
  userGlobalId: string;
}

export const HeartScreenListItem = observer(function HeartScreenListItem({
  productRef,
  isFrom,
  userGlobalId,
}: Props) {
  const navigation = useAppNavigation();
  const product = useFragment(
    graphql`
      fragment HeartScreenListItem_Product on Product {
        id
        _id
        title
        seller {
          _id
        }
        variantGroups {
          ...useMinVariantGroupPrice_VariantGroups
        }
        ...useIsSoldout_Product
        ...useSafeProductThumbnail_Product
        ...useMoveToProductCallback_Product
      }
    `,
    productRef,
  );
  // The two ids aren't interchangeable: `_id` goes to the backend and to the route params, while
  // `id` is the key of the product's record in the Relay store.
  const { _id, id, title } = product;
  const { minIndividualPurchasePrice, minTeamPurchasePrice } = useMinVariantGroupPrice(
    product.variantGroups,
  );
  // Hooks can't be skipped, so missing minimum prices become 0 and a missing seller becomes an
  // empty id instead of an early return.
  const { discountRate, couponAppliedPrice, teamPurchasePrice, individualPurchasePrice } =
    useProductPrice({
      individualPurchasePrice: minIndividualPurchasePrice ?? 0,
      teamPurchasePrice: minTeamPurchasePrice ?? 0,
      itemId: _id,
      sellerId: product.seller?._id ?? '',
    });
  // `??` falls back just for null or undefined, so a coupon price of 0 would be kept. With a team
  // price of 9000, a coupon price of 8000 gives 8000, and no coupon price gives 9000.
  const price = couponAppliedPrice ?? teamPurchasePrice;
  const isSoldOut = useIsSoldout(product);
  const [deleteWish] = useDeleteWishProduct();

  const open = useMoveToProductCallback(product, () =>
    navigation.push('ProductDetailScreen', { itemId: _id, enteringComponent: 'WishList', isFrom }),
  );
  // A sold-out product shows an alert and `open` isn't called. The close button lies outside this
  // `Touchable`, so such a product can still be removed from the list.
  const handlePressItem = () =>
    isSoldOut
      ? alert('주문 불가 안내', '해당 상품은 품절되어서 주문이 불가능합니다.', [
          { text: '확인', style: 'cancel' },
        ])
      : open();
  // The optimistic response must contain the Relay `id`, because Relay uses it to find the record
  // whose `wished` becomes false. If the mutation fails, Relay rolls this change back.
  const handleDeleteWish = () =>
    deleteWish({
      variables: { input: { productId: _id } },
      userGlobalId,
      optimisticResponse: {
        deleteWishProduct: {
          __typename: 'DeleteWishProductSuccessResponse',
          product: { id, wished: false },
        },
      },
    });

  // `useSafeProductThumbnail` is a hook called inside this JSX, so don't add an early return above
  // it or make the picture conditional.
  return (
    <View style={styles.row}>
      <Touchable onPress={handlePressItem} style={styles.product}>
        <RemotePicture
          style={styles.picture}
          uri={useSafeProductThumbnail(product, { size: 182 })}
        />
        <View style={styles.words}>
          <BlackText fontSize={16} lineHeight={22} numberOfLines={2} text={title ?? ''} />
          <View style={styles.prices}>
            <SalePrice
              label={priceLabel({ discountRate })}
              labelProps={{ color: ColorPalette.text, fontSize: 14 }}
              amountProps={{ color: ColorPalette.red }}
              price={price}
              style={{ alignItems: 'flex-end' }}
              unitFontSize={14}
            />
            <FormerPrice formerPrice={individualPurchasePrice} price={price} />
          </View>
        </View>
      </Touchable>
      <CloseButton
        accessibilityLabel={`${title} 찜 삭제`}
        onPress={handleDeleteWish}
        size={16}
        style={styles.delete}
      />
    </View>
  );
});

/**
 * The delete button is positioned absolutely over the row's corner. The right padding of 48 in
 * `words` keeps the title and prices from running under it, which is why `product` has no right
 * padding of its own.
 */
const styles = StyleSheet.create({
  row: { borderBottomWidth: 1, borderBottomColor: ColorPalette.gray20 },
  product: { flexDirection: 'row', gap: 12, padding: 16, paddingRight: 0 },
  picture: { width: 96, height: 96, borderRadius: 4 },
  words: { flex: 1, justifyContent: 'space-between', gap: 8, paddingRight: 48 },
  prices: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'flex-end', gap: 4 },
  delete: { position: 'absolute', top: 4, right: 4 },
});
