import { MatrixUtils } from '../../stores/MatrixUtils';

/** Every order is equally likely. The list itself stays as it is. */
export const shuffleList = <Entry>(list: readonly Entry[]): Entry[] =>
  MatrixUtils.shuffleArray([...list]);
