import { runInAction } from 'mobx';
import { deviceKeys } from '../platform/deviceKeys';
import { readStored, writeStored } from '../platform/storage';
import { byReference, createStore, extendStore } from '../stores/createStore';
import { toKoreanTime } from '../text/toKoreanTime';

const secondsPerReward = 30;

const state = createStore({
  /** The mission is on: scrolling counts, and the banners show. */
  enabled: byReference(false),
  /** The day in Korea of the last reward, as "YYYY-MM-DD". The only field that outlives the process. */
  lastRewardedAt: byReference<string | null>(null),
  secondsLeftUntilReward: byReference(secondsPerReward),
});

async function readLastReward() {
  const stored = await readStored(deviceKeys.browsingReward);
  // Earlier versions wrap the record in another one.
  const [, rewardedDay] = stored?.match(/"lastRewardedAt": *"(.+?)"/) ?? [];
  runInAction(() => {
    // A reward that was paid in the meantime is the later one.
    state.lastRewardedAt ??= rewardedDay ?? null;
  });
}
readLastReward().catch(() => {
  // As if there had been none: the backend pays once a day whatever the phone says.
});

function persistLastReward(lastRewardedAt: string | null) {
  runInAction(() => {
    state.lastRewardedAt = lastRewardedAt;
  });
  writeStored(deviceKeys.browsingReward, JSON.stringify({ lastRewardedAt })).catch(() => {
    // The next start offers the mission once more.
  });
}

/** How far the user is on the way to the reward for browsing. */
export const BrowsingRewardStore = extendStore(state, {
  enable: () => state.setEnabled(true),
  disable: () => state.setEnabled(false),
  setLastRewardedAt: () => persistLastReward(toKoreanTime().format('YYYY-MM-DD')),
  /** For somebody else who uses the phone from now on. */
  restart() {
    state.setSecondsLeftUntilReward(secondsPerReward);
    persistLastReward(null);
  },
  resetSecondsLeftUntilReward: () => state.setSecondsLeftUntilReward(secondsPerReward),
  /** One step of the countdown. The last one ends the mission, and the reward is due. */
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

/** For observers, which are drawn again when a field that they read changes. */
export const useBrowsingRewardStore = () => BrowsingRewardStore;
