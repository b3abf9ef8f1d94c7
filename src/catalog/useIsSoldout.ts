import { graphql, useFragment } from 'react-relay';
import type { useIsSoldout_Product$key } from './__generated__/useIsSoldout_Product.graphql';
import { useMinVariantGroupPrice } from './price/useMinVariantGroupPrice';

/** Whether nothing of the product can be bought. */
export function useIsSoldout(productRef: useIsSoldout_Product$key): boolean {
  const product = useFragment(
    graphql`
      fragment useIsSoldout_Product on Product
      @argumentDefinitions(dealType: { type: "String" }, useFallback: { type: "Boolean" }) {
        soldOut
        variantGroups(dealType: $dealType, useFallback: $useFallback) {
          ...useMinVariantGroupPrice_VariantGroups
        }
      }
    `,
    productRef,
  );
  const variants: readonly { soldOut?: boolean | null; stock?: number | null }[] =
    useMinVariantGroupPrice(product.variantGroups).variants;
  return (
    product.soldOut === true || variants.every(({ soldOut, stock }) => soldOut || (stock ?? 0) < 1)
  );
}
