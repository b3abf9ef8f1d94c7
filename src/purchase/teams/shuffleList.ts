import { MatrixUtils } from '../../stores/MatrixUtils';

/** Returns a shuffled copy of the list. Every order is equally likely. */
export const shuffleList = <Entry>(list: readonly Entry[]): Entry[] =>
  MatrixUtils.shuffleArray([...list]);
