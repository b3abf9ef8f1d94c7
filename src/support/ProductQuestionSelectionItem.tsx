/*
 * Shows a product as a selectable card, for choosing what a question is about. The fragment data
 * takes two steps to become a price: first the lowest prices among the variant groups, then the
 * price for this product and seller. The parent owns the selection; the card shows `isSelected`
 * and reports the product's `_id` when pressed. The skeleton uses its own layout component with
 * the same slots.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { graphql, useFragment } from 'react-relay';
import { useSafeProductThumbnail } from '../catalog/cards/useSafeProductThumbnail';
import { useMinVariantGroupPrice } from '../catalog/price/useMinVariantGroupPrice';
import { useProductPrice } from '../catalog/price/useProductPrice';
import { Skeleton } from '../ui/lists/Skeleton';
import type { ProductQuestionSelectionItem_Product$key } from './__generated__/ProductQuestionSelectionItem_Product.graphql';
import { AddQuestionSelectCard } from './AddQuestionSelectCard';
import { AddQuestionSelectCardLayout } from './AddQuestionSelectCardLayout';
import { QuestionProductPrice } from './QuestionProductPrice';

interface Props {
  productRef: ProductQuestionSelectionItem_Product$key;
  isSelected: boolean;
  onSelect: (productId: string) => void;
}

export const ProductQuestionSelectionItem = observer(function ProductQuestionSelectionItem({
  productRef,
  isSelected,
  onSelect,
}: Props) {
  // The query that spreads this fragment chooses the variant groups through `dealType` and
  // `useFallback`. Both arguments are optional, and they also decide which groups the minimum
  // price is taken from.
  const product = useFragment(
    graphql`
      fragment ProductQuestionSelectionItem_Product on Product
      @argumentDefinitions(dealType: { type: "String" }, useFallback: { type: "Boolean" }) {
        _id
        title
        mainImageUris
        seller {
          _id
        }
        ...useSafeProductThumbnail_Product
        variantGroups(dealType: $dealType, useFallback: $useFallback) {
          ...useMinVariantGroupPrice_VariantGroups
        }
      }
    `,
    productRef,
  );
  const { minIndividualPurchasePrice, minTeamPurchasePrice } = useMinVariantGroupPrice(
    product.variantGroups,
  );
  // The lowest prices can be missing, so 0 takes their place and the price hook gets numbers in
  // every case.
  const price = useProductPrice({
    itemId: product._id,
    sellerId: product.seller?._id ?? '',
    individualPurchasePrice: minIndividualPurchasePrice ?? 0,
    teamPurchasePrice: minTeamPurchasePrice ?? 0,
  });
  // The thumbnail hook runs inside the JSX. That keeps the order of hooks stable only as long as
  // nothing returns earlier in this component.
  return (
    <AddQuestionSelectCard
      imageUri={useSafeProductThumbnail(product, { size: 160 })}
      isSelected={isSelected}
      onPress={() => onSelect(product._id)}
      priceNode={<QuestionProductPrice price={price} />}
      title={product.title ?? ''}
    />
  );
});

/**
 * Two price bars and two title bars fill the same slots as the real content while a product loads.
 */
export const ProductQuestionSelectionItemSkeleton = () => (
  <AddQuestionSelectCardLayout
    imageNode={<Skeleton flex={1} />}
    isSelected={false}
    priceNode={
      <View style={{ gap: 2 }}>
        <Skeleton height={14} width="25%" />
        <Skeleton height={18} width="50%" />
      </View>
    }
    titleNode={
      <View style={{ gap: 4 }}>
        <Skeleton height={20} width="100%" />
        <Skeleton height={20} width="45%" />
      </View>
    }
  />
);
