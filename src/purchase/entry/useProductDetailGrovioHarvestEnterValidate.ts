/*
 * Keeps Grovio products from being bought outside a harvest: the effect closes the page and
 * explains why, and the result tells whether this is a Grovio product opened for a harvest.
 */
import { useEffect } from 'react';
import { entryPointOf } from '../../navigation/entryPoint';
import { useCloseScreen } from '../../navigation/useCloseScreen';
import { alert } from '../../platform/dialogs';

interface Options {
  isGrovioItem: boolean;
  /** The route's `initialComponent` or, if that is missing, its `enteringComponent`. */
  initialComponent?: string;
}

export function useProductDetailGrovioHarvestEnterValidate({
  isGrovioItem,
  initialComponent,
}: Options) {
  const closeScreen = useCloseScreen();
  const isHarvest = entryPointOf(initialComponent).harvest !== undefined;
  useEffect(() => {
    // Ordinary products and visits for a harvest leave the page open.
    if (!isGrovioItem || isHarvest) return;
    closeScreen(2);
    alert('그로비오 안내', '그로비오 수확 상품은 그로비오를 통해서 구입하실 수 있어요');
  }, [isGrovioItem, isHarvest, closeScreen]);
  return isGrovioItem && isHarvest;
}
