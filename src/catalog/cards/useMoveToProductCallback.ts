import { graphql, useFragment } from 'react-relay';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import { checkNavigateInappropriate } from '../../ui/checkNavigateInappropriate';
import type { useMoveToProductCallback_Product$key } from './__generated__/useMoveToProductCallback_Product.graphql';

/** Wraps a press that opens a product: an age-limited one first asks the user what it takes. */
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
    // A second press, while the page that the first has opened is still being drawn.
    if (!navigation.isFocused()) return false;
    if (!checkNavigateInappropriate(navigation, { isAgeLimited: ageLimited })) return false;
    action(...args);
  };
}
