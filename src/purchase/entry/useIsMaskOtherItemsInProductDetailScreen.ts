import { entryPointOf } from '../../navigation/entryPoint';

interface Entry {
  enteringComponent?: string;
  initialComponent?: string;
}

/** The product page hides other products if it was opened for a harvest or from the free store. */
export const useIsMaskOtherItemsInProductDetailScreen = ({
  enteringComponent,
  initialComponent,
}: Entry): boolean =>
  entryPointOf(initialComponent).harvest !== undefined || enteringComponent === 'freeStore';
