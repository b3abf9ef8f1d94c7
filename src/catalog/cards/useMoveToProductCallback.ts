import { graphql, useFragment } from 'react-relay';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import { checkNavigateInappropriate } from '../checkNavigateInappropriate';
import type { useMoveToProductCallback_Product$key } from './__generated__/useMoveToProductCallback_Product.graphql';

/** Wraps a tap handler that opens a product. Shows a dialog instead if the user may not see the product. */
export function useMoveToProductCallback<Args extends unknown[]>(
  productRef: useMoveToProductCallback_Product$key,
  action: (...args: Args) => void,
) {
  const navigation = useAppNavigation();
  const { ageLimited } = useFragment(
    graphql`
      fragment useMoveToProductCallback_Product on Product {
        ageLimited
      }
    `,
    productRef,
  );
  return (...args: Args) => {
    // Ignores the second tap of a double tap.
    if (!navigation.isFocused()) return false;
    if (!checkNavigateInappropriate(navigation, { isAgeLimited: ageLimited })) return false;
    action(...args);
  };
}
