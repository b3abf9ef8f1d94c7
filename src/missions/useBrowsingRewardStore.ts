import { runInAction } from 'mobx';
import { deviceKeys } from '../platform/deviceKeys';
import { readStored, writeStored } from '../platform/storage';
import { byReference, createStore, extendStore } from '../stores/createStore';
import { toKoreanTime } from '../text/toKoreanTime';

const secondsPerReward = 30;

const state = createStore({
  /** While the mission is enabled, scrolling counts and the banners are visible. */
  enabled: byReference(false),
  /** Korean date of the last reward, as "YYYY-MM-DD". The only field that is persisted. */
  lastRewardedAt: byReference<string | null>(null),
  secondsLeftUntilReward: byReference(secondsPerReward),
});

async function readLastReward() {
  const stored = await readStored(deviceKeys.browsingReward);
  // Also finds the date in the nested records of earlier versions.
  const [, rewardedDay] = stored?.match(/"lastRewardedAt": *"(.+?)"/) ?? [];
  runInAction(() => {
    // Keep a reward that was paid while the record was being read, because it is more recent.
    state.lastRewardedAt ??= rewardedDay ?? null;
  });
}
readLastReward().catch(() => {
  // If the record can't be read, the app continues as if there had been no reward. The backend pays only once a day in
  // any case.
});

function persistLastReward(lastRewardedAt: string | null) {
  runInAction(() => {
    state.lastRewardedAt = lastRewardedAt;
  });
  writeStored(deviceKeys.browsingReward, JSON.stringify({ lastRewardedAt })).catch(() => {
    // If the date can't be stored, the next start of the app offers the mission again.
  });
}

/** The user's progress towards the browsing reward. */
export const BrowsingRewardStore = extendStore(state, {
  enable: () => state.setEnabled(true),
  disable: () => state.setEnabled(false),
  setLastRewardedAt: () => persistLastReward(toKoreanTime().format('YYYY-MM-DD')),
  /** For another user on the same phone. */
  restart() {
    state.setSecondsLeftUntilReward(secondsPerReward);
    persistLastReward(null);
  },
  resetSecondsLeftUntilReward: () => state.setSecondsLeftUntilReward(secondsPerReward),
  /** Counts down by one. The last step ends the mission and returns `shouldReward: true`. */
  decreaseSecondsLeftUntilReward() {
    if (!state.enabled) return { shouldReward: false };
    const left = Math.max(0, state.secondsLeftUntilReward - 1);
    runInAction(() => {
      state.secondsLeftUntilReward = left;
      state.enabled = left > 0;
    });
    return { shouldReward: left === 0 };
  },
});

/** Use it in an `observer`. */
export const useBrowsingRewardStore = () => BrowsingRewardStore;
