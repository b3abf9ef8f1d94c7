/*
 * Loads the feature toggles, and chooses the open percentage of time deals from them and the
 * user's recent purchases. The percentage is chosen once and then kept, so the toggles have to be
 * in `userState` before the first call of `getTimeDealOpenPercent`.
 */
import { BackendApis } from '../../net/BackendApis';
import type { FeatureToggle } from '../../net/records/FeatureToggle';
import { recordsIfSameSession } from '../recordsIfSameSession';
import { loadLatest } from '../sync/loadLatest';
import { createRetryingLoader } from '../sync/retryingLoader';
import { userState } from './userState';

export const loadToggles = createRetryingLoader(async (): Promise<FeatureToggle[] | undefined> => {
  const isLoaded = await loadLatest(
    () => userState.toggles,
    () => recordsIfSameSession(BackendApis.getCurrentToggles()),
    userState.setToggles,
  );
  return isLoaded ? userState.toggles : undefined;
});

interface OpenRatio {
  ratio: number;
  testGroup?: string;
  group?: string;
}

async function chooseTimeDealOpenPercent() {
  const toggle = userState.toggles.find(({ key }) => key === 'timeDealOpenRatios');
  const ratios = (toggle?.timeDealOpenRatios ?? []) as OpenRatio[];
  const response = await BackendApis.getMonthlyPurchaseStatus();
  // After a failed request, the user doesn't count as new.
  const isNewUser = response?.status === 200 && !response.data?.hasRecentPurchase;
  // The first match wins. With `{ ratio: 30, group: 'newUser' }` and `{ ratio: 50, testGroup: 'b'
  // }`, a new user gets 30 and others get 50. Without a match, the percentage is `undefined`.
  const match = ratios.find(({ testGroup, group }) =>
    isNewUser ? group === 'newUser' : testGroup === 'b',
  );
  userState.setTimeDealOpenPercent(match?.ratio);
  return match?.ratio;
}

let timeDealOpenPercentRequest: Promise<number | undefined> | undefined;

/** Unused so far, but kept on purpose (see CONTRIBUTING.md). */
export function getTimeDealOpenPercent() {
  // Keeps the promise rather than its result, so that calls made during the request share it too.
  timeDealOpenPercentRequest ??= chooseTimeDealOpenPercent();
  return timeDealOpenPercentRequest;
}
