/*
 * Loads the category tree and the recommendation weights and vectors into `itemState`.
 * `initialLoadDataAssets` runs both loads in parallel and sets the done flag only if neither
 * reports `false`. For a user with a token, the defaults and the user's own values are requested
 * together and merged before anything is stored.
 */
import { runInAction } from 'mobx';
import { BackendApis } from '../../net/BackendApis';
import type { CategoryWeightsAndVectors } from '../../net/endpoints/account';
import type { LargeCategory } from '../../net/endpoints/recommendations';
import { onlyRecords } from '../../net/onlyRecords';
import { AuthStore } from '../AuthStore';
import { smoothWeights } from '../smoothWeights';
import { ifSameSession } from '../sync/ifSameSession';
import { createRetryingLoader, loadDeduplicated } from '../sync/retryingLoader';
import { createEmptyQueues, itemState } from './itemState';
import { mergeCategoryParams } from './mergeCategoryParams';

/**
 * A category without a usable list of medium categories stays in the tree with an empty list.
 */
const withMediumCategories = (category: LargeCategory): LargeCategory => ({
  ...category,
  mediumCategories: onlyRecords(category.mediumCategories, 'mediumCategoryNames.kr') ?? [],
});

/** Returns whether the category tree could be loaded. */
export const loadCategoryTree = createRetryingLoader(async (): Promise<boolean> => {
  const response = await BackendApis.getTotalCategoryTree();
  const tree = response?.status === 200 && onlyRecords(response.data, 'largeCategoryNames.kr');
  // After a failure, the tree that is already in the store stays.
  if (tree) itemState.setCategoryTree(tree.map(withMediumCategories));
  return Boolean(tree);
});

/**
 * Smooths the weights of each entry separately and replaces the whole map, so IDs missing from
 * `weights` disappear from the store.
 */
export function setCategoryWeights(
  weights: CategoryWeightsAndVectors['weightsPerMediumCategories'],
) {
  runInAction(() => {
    itemState.categoryWeights = Object.fromEntries(
      Object.entries(weights).map(([id, mediumWeights]) => [id, smoothWeights(mediumWeights)]),
    );
  });
}

/**
 * Loads the category weights and vectors, and returns whether all requests succeeded. The user's own values take
 * precedence over the defaults.
 */
export async function initializeVectorsAndWeights(): Promise<boolean> {
  const token = await AuthStore.loadToken();
  const [defaultResponse, userResponse] = await Promise.all([
    BackendApis.getInitialVectorsAndWeightsByMediumCategories(),
    token ? ifSameSession(BackendApis.getUserVectorsAndWeights()) : undefined,
  ]);
  if (defaultResponse?.status !== 200) return false;
  let params = defaultResponse.data;
  if (token) {
    // With a token, the user's values are required: if they can't be loaded, the defaults aren't
    // stored either.
    if (userResponse?.status !== 200) return false;
    params = params && mergeCategoryParams(params, userResponse.data);
  }
  if (params) {
    setCategoryWeights(params.weightsPerMediumCategories ?? {});
    itemState.setStateVectors(params.vectorsPerMediumCategories ?? {});
  }
  return true;
}

/** Returns whether all data has loaded. */
export async function initialLoadDataAssets(): Promise<boolean> {
  const results = await Promise.all([
    loadDeduplicated(loadCategoryTree),
    initializeVectorsAndWeights(),
  ]);
  // The flag stays unset after a partial failure, but whatever the successful load has stored
  // remains.
  if (results.includes(false)) return false;
  // One action for both changes, so observers never see the flag set with the old queues.
  runInAction(() => {
    itemState.initialLoadingDataAssetsDone = true;
    itemState.remainingNormalItemIndices = createEmptyQueues();
  });
  return true;
}
