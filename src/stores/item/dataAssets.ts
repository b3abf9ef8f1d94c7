import { runInAction } from 'mobx';
import { BackendApis } from '../../net/BackendApis';
import type { CategoryParams } from '../../net/endpoints/account';
import { AuthStore } from '../AuthStore';
import { smoothWeights } from '../smoothWeights';
import { emptyQueues, itemState } from './itemState';
import { mergeCategoryParams } from './mergeCategoryParams';

/** Answers whether the tree was replaced. */
export async function loadCategoryTree(): Promise<boolean> {
  const answer = await BackendApis.getTotalCategoryTree();
  if (answer?.status !== 200 || !answer.data) return false;
  itemState.setCategoryTree(answer.data);
  return true;
}

export function setCategoryWeights(weights: CategoryParams['weightsPerMediumCategories']) {
  runInAction(() => {
    itemState.categoryWeights = Object.fromEntries(
      Object.entries(weights).map(([id, ofOne]) => [id, smoothWeights(ofOne)]),
    );
  });
}

/** A device without an account gets the defaults; an account's own weights and vectors go before them. */
export async function initializeVectorsAndWeights(): Promise<boolean> {
  const token = await AuthStore.loadToken();
  const defaults = await BackendApis.getInitialVectorsAndWeightsByMediumCategories();
  if (defaults?.status !== 200) return false;
  let params = defaults.data;
  if (token) {
    const own = await BackendApis.getUserVectorsAndWeights();
    if (own?.status !== 200) return false;
    params = params && mergeCategoryParams(params, own.data);
  }
  if (params) {
    setCategoryWeights(params.weightsPerMediumCategories ?? {});
    itemState.setStateVectors(params.vectorsPerMediumCategories ?? {});
  }
  return true;
}

/** What the catalogue needs at start. Answers whether all of it came; a further try loads all of it again. */
export async function initialLoadDataAssets(): Promise<boolean> {
  const loaded = await Promise.all([loadCategoryTree(), initializeVectorsAndWeights()]);
  if (loaded.includes(false)) return false;
  runInAction(() => {
    itemState.initialLoadingDataAssetsDone = true;
    itemState.remainingNormalItemIndices = emptyQueues();
  });
  return true;
}
