import { entryPointOf } from '../navigation/entryPoint';
import { withCommas } from '../text/withCommas';
import { won } from '../text/won';

/** What a purchase from the list with this label earns, each kind by itself, as buyers read it. */
export function describePurchaseRewards(label?: string): string[] {
  const { fertilizer = 0, water = 0, points = 0 } = entryPointOf(label).earns ?? {};
  return [
    ...(fertilizer ? [`고급비료 ${fertilizer}개`] : []),
    ...(water ? [`물 ${withCommas(water)}g`] : []),
    // Only the first purchase of the day earns them.
    ...(points ? [`포인트 최대 ${won(points)}`] : []),
  ];
}
