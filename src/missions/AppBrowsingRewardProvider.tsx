/*
 * Runs the daily scroll mission from the experiment check to the congratulation. Signing in
 * triggers the experiment query, and its answer together with the date of the last reward enables
 * or disables the mission in the shared store. While it is enabled, the global scroll handler
 * counts down, and the step that reaches the reward sends the claim. The answer then either
 * records the reward, which feeds back into the enabling check, or shows an error.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useRef, useState } from 'react';
import { fetchQuery, graphql, useRelayEnvironment } from 'react-relay';
import { useAppAnalytics } from '../analytics/AppAnalyticsProvider';
import { BackendApis } from '../net/BackendApis';
import { retryOnce } from '../net/idempotencyKeys';
import { onAppStateChange } from '../platform/appState';
import { AutoPopupStore } from '../stores/AutoPopupStore';
import { UserStore } from '../stores/UserStore';
import { showToast } from '../stores/user/toast';
import { toKoreanTime } from '../text/toKoreanTime';
import type { AppBrowsingRewardProviderQuery } from './__generated__/AppBrowsingRewardProviderQuery.graphql';
import { injectedScrollHandler } from './AppBrowsingRewardContext';
import { BrowsingMissionRewardModal } from './BrowsingMissionRewardModal';
import { createScrollStepHandler } from './createScrollStepHandler';
import { useBrowsingRewardStore } from './useBrowsingRewardStore';
import { toRewardClaimResult } from './useRewardClaim';

const resetAfterBackgroundMs = 30_000;
/** If a claim gets no response, the app retries after this many seconds of scrolling. */
const secondsBeforeRetry = 10;

/** Claims the reward. A retry is safe, because the backend pays only once a day. */
const claimBrowsingReward = () =>
  retryOnce(() => BackendApis.grovioGiveReward('homeBrowsingMission', 'water', 30));

function onResume(listener: (awayMs: number) => void) {
  let leftAt: number | undefined;
  return onAppStateChange((state) => {
    // Each state other than 'active' overwrites the time, so after 'inactive' and then
    // 'background' the absence is measured from the second.
    if (state !== 'active') leftAt = Date.now();
    else listener(leftAt === undefined ? 0 : Date.now() - leftAt);
  });
}

/** For users in the test group: scrolling for half a minute earns water for the farm, once a day. */
export const AppBrowsingRewardProvider = observer(function AppBrowsingRewardProvider() {
  const mission = useBrowsingRewardStore();
  const environment = useRelayEnvironment();
  const analytics = useAppAnalytics();
  const [isInExperiment, setIsInExperiment] = useState(false);
  const [isRewardShown, setIsRewardShown] = useState(false);
  const { _id } = UserStore.userInfo;
  const { enabled, lastRewardedAt } = mission;

  const previousUserId = useRef(_id);
  useEffect(() => {
    // The first sign-in has no previous user and keeps the stored progress. Only leaving a known
    // user restarts the mission.
    if (previousUserId.current && previousUserId.current !== _id) mission.restart();
    previousUserId.current = _id;
  }, [_id, mission]);

  useEffect(() => {
    if (!_id) return;
    const request = fetchQuery<AppBrowsingRewardProviderQuery>(
      environment,
      graphql`
        query AppBrowsingRewardProviderQuery {
          experiment(key: "show-browsing-mission-ui") {
            value
            key
            id
          }
        }
      `,
      {},
      { fetchPolicy: 'store-or-network' },
    ).subscribe({
      next: ({ experiment }) => {
        // Reports the group under the key sent by the backend, with an empty string if there is no
        // value.
        if (experiment?.key)
          analytics?.updateUserProperty({ [experiment.key]: experiment.value ?? '' });
        setIsInExperiment(experiment?.value === 'b');
      },
      error: () => setIsInExperiment(false),
    });
    // Keeps a late answer for the previous user from changing the state.
    return () => request.unsubscribe();
  }, [_id, environment, analytics]);

  useEffect(() => {
    // Compares calendar days in Korean time, so a reward dated today disables the mission whatever
    // the phone's time zone is.
    if (isInExperiment && lastRewardedAt !== toKoreanTime().format('YYYY-MM-DD')) mission.enable();
    else mission.disable();
  }, [isInExperiment, lastRewardedAt, mission]);

  useEffect(() => {
    if (!enabled) return;
    // Takes effect at once for existing consumers, because the context looks up `onScroll` on each
    // call.
    injectedScrollHandler.onScroll = createScrollStepHandler(async () => {
      // Most steps end here. Only the step that completes the countdown goes on to the claim.
      if (!mission.decreaseSecondsLeftUntilReward().shouldReward) return;
      const response = await claimBrowsingReward();
      const claimResult = toRewardClaimResult(response);
      if (claimResult === 'failed') {
        // Retries only if the response was lost. A refused claim would be refused again.
        if (!response) {
          // `lastRewardedAt` stays unchanged on this path, so the mission remains open for today.
          mission.setSecondsLeftUntilReward(secondsBeforeRetry);
          mission.enable();
        }
        return showToast('물 지급에 잠시 문제가 발생했어요.', 4000);
      }
      // Also reached for 'already', so a reward paid earlier today ends the mission here too.
      mission.setLastRewardedAt();
      if (claimResult === 'paid')
        AutoPopupStore.openInTurn('browsingReward', () => setIsRewardShown(true));
      else showToast('오늘은 이미 받았어요', 4000);
    });
    const stop = onResume((awayMs) => {
      // An absence of exactly 30 seconds still keeps the progress.
      if (awayMs > resetAfterBackgroundMs) mission.resetSecondsLeftUntilReward();
    });
    return () => {
      // Without this, scrolling would keep counting after the mission is disabled or the provider
      // unmounts.
      injectedScrollHandler.onScroll = () => {};
      stop();
    };
  }, [enabled, mission]);

  return (
    <BrowsingMissionRewardModal onClose={() => setIsRewardShown(false)} visible={isRewardShown} />
  );
});
