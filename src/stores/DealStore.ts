import { BackendApis } from '../net/BackendApis';
import { isGiven } from '../net/given';
import { createStore, extendStore, unread } from './createStore';

const state = createStore({ randomDealInfo: unread<object[]>([]) });

export const DealStore = extendStore(state, {
  /** Without a list the former one stays. */
  async loadRandomDealInfo() {
    const answer = await BackendApis.getRandomDealInfo();
    if (answer && isGiven(answer) && Array.isArray(answer.data))
      state.setRandomDealInfo(answer.data);
  },
});
