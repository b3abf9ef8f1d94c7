import { requireOptionalNativeModule } from 'expo';
import type { Pedometer } from 'expo-sensors';
import { toKoreanTime } from '../text/toKoreanTime';
import { deviceKeys } from './deviceKeys';
import { readStored, writeStored } from './storage';

type Listener = (event: { count: number }) => void;

const pedometer = requireOptionalNativeModule<{
  addListener(
    event: 'Exponent.pedometerUpdate',
    listener: Pedometer.PedometerUpdateCallback,
  ): Pedometer.Subscription;
}>('ExponentPedometer');
const listeners = new Set<Listener>();
let subscription: { remove: () => void } | undefined;

const today = () => toKoreanTime().format('YYYY-MM-DD');
let currentUserId = '';
/** The steps of each user on `day`, by user id. */
let walked: { day: string; steps: Record<string, number> } = { day: '', steps: {} };
let readPromise: Promise<void> | undefined;
const readWalked = async () => {
  const text = await readStored(deviceKeys.walkedSteps);
  if (text) walked = JSON.parse(text);
};

function add(steps: number) {
  const day = today();
  const stepsToday = walked.day === day ? walked.steps : {};
  const count = steps + (stepsToday[currentUserId] ?? 0);
  walked = { day, steps: { ...stepsToday, [currentUserId]: count } };
  for (const listener of listeners) listener({ count });
  return writeStored(deviceKeys.walkedSteps, JSON.stringify(walked));
}

/** Adds steps to the stored count. If the stored count can't be read, it starts at zero. */
const addAfterReading = (steps: number) => {
  readPromise ??= readWalked().catch(() => {});
  readPromise.then(() => add(steps)).catch(() => {});
};

/** Counts the day's steps with the phone's own sensor, but not while the app is closed. */
export const stepSensor = pedometer && {
  /** Steps are counted per user, so that two users of one phone aren't both rewarded for the same steps. */
  setUser(userId: string) {
    currentUserId = userId;
  },
  /** Subscribes again, because an older subscription without the permission gets no events. */
  start() {
    addAfterReading(0);
    subscription?.remove();
    // The sensor reports one step as soon as a listener is added. This step doesn't count.
    let counted = 1;
    subscription = pedometer.addListener('Exponent.pedometerUpdate', ({ steps }) => {
      addAfterReading(Math.max(0, steps - counted));
      counted = steps;
    });
  },
  stop() {
    subscription?.remove();
    subscription = undefined;
  },
  addListener(listener: Listener) {
    listeners.add(listener);
    return { remove: () => void listeners.delete(listener) };
  },
};
