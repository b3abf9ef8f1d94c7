/*
 * Shuffles a copy, so the caller's list keeps its order.
 */
import { MatrixUtils } from '../../stores/MatrixUtils';

export const shuffleList = <Entry>(list: readonly Entry[]): Entry[] =>
  MatrixUtils.shuffleArray([...list]);
