import { useEffect } from 'react';
import { entryPointOf } from '../../navigation/entryPoint';
import { useCloseScreen } from '../../navigation/useCloseScreen';
import { alert } from '../../platform/dialogs';

interface Options {
  isGrovioItem: boolean;
  /** The first screen of the journey, or the last if that is not known. */
  initialComponent?: string;
}

/**
 * A crop can only be had through the farming game: whoever comes from elsewhere is led back, past the screen that offered
 * it. Gives whether it may be had.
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
