import { NativeEventEmitter, type NativeModule, NativeModules } from 'react-native';

/** Counts steps also while the application is closed. The component belongs to the Android project and may be missing. */
interface StepCounter extends NativeModule {
  start(): void;
  stop(): void;
  /** What the arguments choose is the component's own affair. */
  getData(first: unknown, second: unknown): Promise<{ count: number }>;
  clearSpecificDate(date: unknown): void;
  clearAll(): void;
  addSpecificDate(date: unknown, value: unknown): void;
}

export const stepCounter: StepCounter | undefined = NativeModules.StepCounterModule;
const events = stepCounter && new NativeEventEmitter(stepCounter);

/** Returns the subscription, or nothing where steps are not counted. */
export const onStepCount = (
  listener: (event: { count: number }) => void,
): { remove: () => void } | undefined => events?.addListener('changed_step_count', listener);
