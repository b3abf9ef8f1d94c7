import { entryPointOf } from '../../navigation/entryPoint';

interface Entry {
  enteringComponent?: string;
  initialComponent?: string;
}

/** A harvest of the farming game and the free store show their one product and lead to no other. */
export const useIsMaskOtherItemsInProductDetailScreen = ({
  enteringComponent,
  initialComponent,
}: Entry): boolean =>
  entryPointOf(initialComponent).harvest !== undefined || enteringComponent === 'freeStore';
