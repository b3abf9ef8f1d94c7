import { graphql, useFragment } from 'react-relay';
import type { useIsSoldout_Product$key } from './__generated__/useIsSoldout_Product.graphql';
import { useMinVariantGroupPrice } from './price/useMinVariantGroupPrice';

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
  // Ignores a missing `stock`, because another list's query may have loaded the variants without this field.
  const isUnavailable = ({ soldOut, stock }: (typeof variants)[number]) =>
    soldOut || (stock !== undefined && (stock ?? 0) < 1);
  return product.soldOut === true || variants.every(isUnavailable);
}
