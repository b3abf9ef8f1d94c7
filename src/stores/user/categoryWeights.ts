import { runInAction } from 'mobx';
import { BackendApis } from '../../net/BackendApis';
import { smoothWeights } from '../smoothWeights';
import { userState } from './userState';

export function setLargeCategoryWeights(weights: Record<string, number | undefined>) {
  runInAction(() => {
    userState.largeCategoryWeights = smoothWeights(weights);
  });
}

export async function uploadUserWeightsPerLargeCategory() {
  await BackendApis.uploadUserWeightsPerLargeCategory(userState.largeCategoryWeights);
}
