import { graphql, useFragment } from 'react-relay';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { checkNavigateInappropriate } from '../ui/checkNavigateInappropriate';
import type { useMoveToProductCallback_Product$key } from './__generated__/useMoveToProductCallback_Product.graphql';

/**
 * Gives the press on a product's card. A product that this user may not see yet stays closed: the press shows a dialog
 * with the way to change that, and answers false.
 */
export function useMoveToProductCallback<Args extends unknown[]>(
  productRef: useMoveToProductCallback_Product$key,
  action: (...args: Args) => void,
): (...args: Args) => false | undefined {
  const navigation = useAppNavigation();
  const { ageLimited } = useFragment(
    graphql`
      fragment useMoveToProductCallback_Product on Product {
        ageLimited
      }
    `,
    productRef,
  );
  return (...args) => {
    if (!checkNavigateInappropriate(navigation, { isAgeLimited: ageLimited })) return false;
    action(...args);
  };
}
