import { NativeEventEmitter, type NativeModule, NativeModules } from 'react-native';
import { stepSensor } from './stepSensor';

interface StepCounter {
  /** Only the sensor below has to be told. */
  setUser?(userId: string): void;
  start(): void;
  stop(): void;
  /** What the arguments choose is the component's own affair, here and below. The phone's sensor keeps no book. */
  getData?(first: unknown, second: unknown): Promise<{ count: number }>;
  clearSpecificDate?(date: unknown): void;
  clearAll?(): void;
  addSpecificDate?(date: unknown, value: unknown): void;
}

/** Counts also while the application is closed. It belongs to the Android project and may be missing. */
const component: (StepCounter & NativeModule) | undefined = NativeModules.StepCounterModule;
const events = component && new NativeEventEmitter(component);

export const stepCounter: StepCounter | undefined = component ?? stepSensor ?? undefined;

/** Returns the subscription, or nothing where steps are not counted. */
export const onStepCount = (
  listener: (event: { count: number }) => void,
): { remove: () => void } | undefined =>
  events ? events.addListener('changed_step_count', listener) : stepSensor?.addListener(listener);
