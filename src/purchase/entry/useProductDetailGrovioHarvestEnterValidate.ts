import { useEffect } from 'react';
import { entryPointOf } from '../../navigation/entryPoint';
import { useCloseScreen } from '../../navigation/useCloseScreen';
import { alert } from '../../platform/dialogs';

interface Options {
  isGrovioItem: boolean;
  /** Label of the first screen on the way to the product, or of the last one if the first is unknown. */
  initialComponent?: string;
}

/**
 * Crops can only be bought through the farming game. For other users, closes the page and the screen that offered the
 * crop. Returns whether the user may buy it.
 */
export function useProductDetailGrovioHarvestEnterValidate({
  isGrovioItem,
  initialComponent,
}: Options) {
  const closeScreen = useCloseScreen();
  const isHarvest = entryPointOf(initialComponent).harvest !== undefined;
  useEffect(() => {
    if (!isGrovioItem || isHarvest) return;
    closeScreen(2);
    alert('그로비오 안내', '그로비오 수확 상품은 그로비오를 통해서 구입하실 수 있어요');
  }, [isGrovioItem, isHarvest, closeScreen]);
  return isGrovioItem && isHarvest;
}
