import { NativeEventEmitter, type NativeModule, NativeModules } from 'react-native';
import { stepSensor } from './stepSensor';

interface StepCounter {
  setUser?(userId: string): void;
  start(): void;
  stop(): void;
  /** The following methods exist only in the native module. */
  getData?(first: unknown, second: unknown): Promise<{ count: number }>;
  clearSpecificDate?(date: unknown): void;
  clearAll?(): void;
  addSpecificDate?(date: unknown, value: unknown): void;
}

/** Counts steps even while the app is closed. This native module isn't part of the repository and may be missing. */
const component: (StepCounter & NativeModule) | undefined = NativeModules.StepCounterModule;
const events = component && new NativeEventEmitter(component);

export const stepCounter: StepCounter | undefined = component ?? stepSensor ?? undefined;

/** Returns undefined if the app was built without a step counter. */
export const onStepCount = (
  listener: (event: { count: number }) => void,
): { remove: () => void } | undefined =>
  events ? events.addListener('changed_step_count', listener) : stepSensor?.addListener(listener);
