import { entryPointOf } from '../navigation/entryPoint';
import { withCommas } from '../text/withCommas';
import { won } from '../text/won';

/** Returns a text for each kind of reward that a purchase from the list with this label earns. */
export function describePurchaseRewards(label?: string): string[] {
  const { fertilizer = 0, water = 0, points = 0 } = entryPointOf(label).earns ?? {};
  return [
    ...(fertilizer ? [`고급비료 ${fertilizer}개`] : []),
    ...(water ? [`물 ${withCommas(water)}g`] : []),
    // "최대" (at most): only the first purchase of the day earns points.
    ...(points ? [`포인트 최대 ${won(points)}`] : []),
  ];
}
