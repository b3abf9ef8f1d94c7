import { entryPointOf } from '../navigation/entryPoint';
import { withCommas } from '../text/withCommas';
import { won } from '../text/won';

/** Returns a text for each reward, for example "물 700g" (water). */
export function describePurchaseRewards(label?: string): string[] {
  const { fertilizer = 0, water = 0, points = 0 } = entryPointOf(label).earns ?? {};
  return [
    ...(fertilizer ? [`고급비료 ${fertilizer}개`] : []),
    ...(water ? [`물 ${withCommas(water)}g`] : []),
    // Points are paid only once a day, hence "최대" (at most).
    ...(points ? [`포인트 최대 ${won(points)}`] : []),
  ];
}
