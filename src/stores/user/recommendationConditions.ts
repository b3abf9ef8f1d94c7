/*
 * Sets the flags in `userState` for the kinds of recommendations. Four of them become `false`
 * without a request. The loaders for beauty and fashion come from `createLoader`, which asks the
 * backend with the user's id and stores the answer.
 */
import { BackendApis } from '../../net/BackendApis';
import { noResponse, orElse } from '../../net/service';
import { ifSameSession } from '../sync/ifSameSession';
import { userState } from './userState';

// These recommendations are currently not offered.
export const getGroceryRecommendationCondition = () =>
  userState.setIsGroceryRecommendationCondition(false);
export const getParentingRecommendationCondition = () =>
  userState.setIsParentingRecommendationCondition(false);
/** Unused so far, but kept on purpose (see CONTRIBUTING.md). */
export const getApplianceRecommendationCondition = () =>
  userState.setIsApplianceRecommendationCondition(false);
export const getHealthRecommendationCondition = () =>
  userState.setIsHealthRecommendationCondition(false);

type Condition = ReturnType<typeof BackendApis.getBeautyRecommendationCondition>;

/**
 * The user's id is read at each call of the returned function, not when the module is loaded, so
 * the loader also works after another user has signed in.
 */
const createLoader =
  (request: (userId: string) => Condition, set: (isMet?: boolean) => void) => async () => {
    const response = await ifSameSession(orElse(request(userState.userInfo._id), noResponse));
    // Without a response, the flag keeps its earlier value. The status isn't checked, so a
    // response without `data` sets the flag to `undefined`.
    if (response) set(response.data);
  };

export const getBeautyRecommendationCondition = createLoader(
  BackendApis.getBeautyRecommendationCondition,
  userState.setIsBeautyRecommendationCondition,
);
export const getFashionRecommendationCondition = createLoader(
  BackendApis.getFashionRecommendationCondition,
  userState.setIsFashionRecommendationCondition,
);
