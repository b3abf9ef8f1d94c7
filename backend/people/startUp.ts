import { categoryTree } from '../catalog/categories';
import type { Database } from '../database/createDatabase';
import { type Feature, requireArray } from '../server/Feature';

const mediumIds = categoryTree.map(({ _id, mediumCategories }) => ({
  _id,
  ids: mediumCategories.map((medium) => medium._id),
}));
const distributeEvenly = (ids: number[]) =>
  Object.fromEntries(ids.map((id) => [id, 1 / ids.length]));
const allMediumIds = mediumIds.flatMap(({ ids }) => ids);
const vectorLength = 16;

const evenParams = {
  weightsPerMediumCategories: {
    ...Object.fromEntries(mediumIds.map(({ _id, ids }) => [_id, distributeEvenly(ids)])),
    total: distributeEvenly(allMediumIds),
  },
  vectorsPerMediumCategories: Object.fromEntries(
    allMediumIds.map((id) => [id, Array(vectorLength).fill(1 / Math.sqrt(vectorLength))]),
  ),
};

export function startUpFeature({ clock }: Database): Feature {
  const now = () => ({ data: clock.now().toISOString() });
  const respondFalse = () => ({ data: false });

  return {
    rest: {
      'GET /backend/health-check': () => undefined,
      'GET /account/legacy/api/v1/users/daily-check-in/now': now,
      'GET /account/legacy/api/v1/users/now-date': now,

      // With these thresholds, the app never requires or offers an update.
      'GET /backend/users/update-thresholds': () => ({
        data: { forceUpdateThreshold: 0, mandatoryUpdateThreshold: 0 },
      }),
      'GET /backend/users/codepush-versions': () => ({ status: 200, data: false }),

      'GET /backend/users/initial-params-new': () => ({ status: 200, data: evenParams }),
      'GET /backend/users/params': ({ user }) => ({
        status: 200,
        data: {
          weightsPerMediumCategories: user?.weightsPerMediumCategories ?? {},
          vectorsPerMediumCategories: {},
        },
      }),

      'GET /backend/items/get-big-deal-info': () => ({ data: [] }),
      'GET /backend/users/imagebanners/all': () => ({ status: 200, data: [] }),
      'GET /backend/users/first-impression-modal': () => ({ status: 201, noModalToday: true }),
      'GET /backend/users/potential-friend-ids': () => ({
        status: 200,
        data: { potentialFriendIds: [], potentialFriendsInfo: [] },
      }),
      'GET /backend/pricelab/is-ai-beauty-user': respondFalse,
      'GET /backend/pricelab/is-ai-fashion-user': respondFalse,
      'GET /backend/users/v2/in-app-toast-info': () => ({ status: 200, data: { timediff: 0 } }),

      'POST /ads/api/v3/ads/events/targeting': ({ body }) => ({
        responseType: 'SUCCESS',
        data: {
          results: requireArray(body.requests).map(() => ({
            ads: [],
            failureReason: 'NO_ACTIVE_ADS',
          })),
        },
      }),
    },
  };
}
