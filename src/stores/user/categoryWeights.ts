import { runInAction } from 'mobx';
import { BackendApis } from '../../net/BackendApis';
import { userState } from './userState';

/** Stores each weight pulled half-way towards the even share, so that no category is ever lost from sight. */
export function setLargeCategoryWeights(weights: Record<string, number | undefined>) {
  const even = 1 / Object.keys(weights).length;
  const smoothed = Object.fromEntries(
    Object.entries(weights).map(([id, weight = even]) => [id, 0.5 * weight + 0.5 * even]),
  );
  runInAction(() => {
    userState.largeCategoryWeights = smoothed;
  });
}

export async function uploadUserWeightsPerLargeCategory() {
  await BackendApis.uploadUserWeightsPerLargeCategory(userState.largeCategoryWeights);
}
