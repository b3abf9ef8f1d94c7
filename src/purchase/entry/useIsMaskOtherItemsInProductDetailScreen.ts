import { entryPointOf } from '../../navigation/entryPoint';

interface Entry {
  enteringComponent?: string;
  initialComponent?: string;
}

/**
 * Returns whether the product page hides all other products. This is the case for harvests of the farming game and in
 * the free store.
 */
export const useIsMaskOtherItemsInProductDetailScreen = ({
  enteringComponent,
  initialComponent,
}: Entry): boolean =>
  entryPointOf(initialComponent).harvest !== undefined || enteringComponent === 'freeStore';
