import { runInAction } from 'mobx';
import { deviceKeys } from '../platform/deviceKeys';
import { readStored, writeStored } from '../platform/storage';
import { byReference, createStore, extendStore } from '../stores/createStore';
import { toKoreanTime } from '../text/toKoreanTime';

const secondsPerReward = 30;

const state = createStore({
  enabled: byReference(false),
  /** Korean date as "YYYY-MM-DD". The only persisted field. */
  lastRewardedAt: byReference<string | null>(null),
  secondsLeftUntilReward: byReference(secondsPerReward),
});

async function readLastReward() {
  const stored = await readStored(deviceKeys.browsingReward);
  // Finds the date at any depth, because earlier versions stored the date in a nested record.
  const [, rewardedDay] = stored?.match(/"lastRewardedAt": *"(.+?)"/) ?? [];
  runInAction(() => {
    // Keeps a date that was set while the storage was being read, because that date is newer.
    state.lastRewardedAt ??= rewardedDay ?? null;
  });
}
readLastReward().catch(() => {
  // If the date can't be read, the app offers the mission again. The backend pays only once a day.
});

function persistLastReward(lastRewardedAt: string | null) {
  runInAction(() => {
    state.lastRewardedAt = lastRewardedAt;
  });
  writeStored(deviceKeys.browsingReward, JSON.stringify({ lastRewardedAt })).catch(() => {
    // Ignores the error. After a restart, the app uses the date that was stored before.
  });
}

export const BrowsingRewardStore = extendStore(state, {
  enable: () => state.setEnabled(true),
  disable: () => state.setEnabled(false),
  setLastRewardedAt: () => persistLastReward(toKoreanTime().format('YYYY-MM-DD')),
  /** Call this when another user signs in. */
  restart() {
    state.setSecondsLeftUntilReward(secondsPerReward);
    persistLastReward(null);
  },
  resetSecondsLeftUntilReward: () => state.setSecondsLeftUntilReward(secondsPerReward),
  /** Counts down by one second. At zero, ends the mission and returns `shouldReward: true`. */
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

/** Use this hook in an `observer`. */
export const useBrowsingRewardStore = () => BrowsingRewardStore;
