/*
 * Loads random deals into the store, and replaces the list only after a successful response with
 * an array, so a failed request keeps the previous list.
 */
import { BackendApis } from '../net/BackendApis';
import { isSuccess } from '../net/unwrap';
import { createStore, extendStore, writeOnly } from './createStore';

const state = createStore({ randomDealInfo: writeOnly<object[]>([]) });

export const DealStore = extendStore(state, {
  async loadRandomDealInfo() {
    const response = await BackendApis.getRandomDealInfo();
    if (response && isSuccess(response) && Array.isArray(response.data))
      state.setRandomDealInfo(response.data);
  },
});
