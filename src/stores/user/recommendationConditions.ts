import { BackendApis } from '../../net/BackendApis';
import { forThisSession } from '../forThisSession';
import { userState } from './userState';

// These recommendations are not offered at present.
export const getGroceryRecommendationCondition = () =>
  userState.setIsGroceryRecommendationCondition(false);
export const getParentingRecommendationCondition = () =>
  userState.setIsParentingRecommendationCondition(false);
export const getApplianceRecommendationCondition = () =>
  userState.setIsApplianceRecommendationCondition(false);
export const getHealthRecommendationCondition = () =>
  userState.setIsHealthRecommendationCondition(false);

export async function getBeautyRecommendationCondition() {
  const answer = await forThisSession(
    BackendApis.getBeautyRecommendationCondition(userState.userInfo._id),
  );
  userState.setIsBeautyRecommendationCondition(answer?.data);
}

export async function getFashionRecommendationCondition() {
  const answer = await forThisSession(
    BackendApis.getFashionRecommendationCondition(userState.userInfo._id),
  );
  userState.setIsFashionRecommendationCondition(answer?.data);
}
