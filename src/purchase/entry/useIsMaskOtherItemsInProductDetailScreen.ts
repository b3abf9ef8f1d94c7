import { entryPointOf } from '../../navigation/entryPoint';

interface Entry {
  enteringComponent?: string;
  initialComponent?: string;
}

/** Harvests of the farming game and the free store show no other products. */
export const useIsMaskOtherItemsInProductDetailScreen = ({
  enteringComponent,
  initialComponent,
}: Entry): boolean =>
  entryPointOf(initialComponent).harvest !== undefined || enteringComponent === 'freeStore';
