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
/** Who carries the phone. */
let currentUserId = '';
/** What each of them has walked on a day, also before the last start. */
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

/** A phone that keeps nothing counts from its start on. */
const addAfterReading = (steps: number) => {
  readPromise ??= readWalked().catch(() => {});
  readPromise.then(() => add(steps)).catch(() => {});
};

/** Counts the steps of the day with the phone's own sensor, as long as the application is open. */
export const stepSensor = pedometer && {
  /** Steps are rewarded, and none of them twice. */
  setUser(userId: string) {
    currentUserId = userId;
  },
  /**
   * Asks the sensor anew each time: one that was asked before the user allowed it stays silent, and so does one whose
   * window was closed, though the program goes on in the next.
   */
  start() {
    addAfterReading(0);
    subscription?.remove();
    // The sensor answers at once, and counts that as the first step.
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
