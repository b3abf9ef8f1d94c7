import { useCallback, useEffect, useState } from 'react';
import { onStepCount, stepCounter } from '../platform/stepCounter';
import { UserStore } from './UserStore';

/** The phone's step counter, which keeps counting after the screen has closed. */
export const StepCounterModule = {
  start() {
    stepCounter?.setUser?.(UserStore.userInfo._id);
    stepCounter?.start();
  },
  stop: () => stepCounter?.stop(),
  addCountListener: onStepCount,
  getData: async (first: unknown, second: unknown) => stepCounter?.getData?.(first, second),
  clearSpecificDate: (date: unknown) => stepCounter?.clearSpecificDate?.(date),
  clearAll: () => stepCounter?.clearAll?.(),
  addSpecificDate: (date: unknown, value: unknown) => stepCounter?.addSpecificDate?.(date, value),
};

/** Returns 0 until the step counter reports a count. */
export function useStepCount(): number {
  const [steps, setSteps] = useState(0);
  useEffect(() => {
    const subscription = onStepCount(({ count }) => setSteps(count));
    return () => subscription?.remove();
  }, []);
  return steps;
}

/** Unused so far, but kept on purpose (see CONTRIBUTING.md). */
export function useStepCountQuery(first: unknown, second: unknown) {
  const [count, setCount] = useState(0);
  const refetch = useCallback(async () => {
    const data = await StepCounterModule.getData(first, second);
    if (data) setCount(data.count);
  }, [first, second]);
  useEffect(() => {
    refetch();
  }, [refetch]);
  return { count, refetch };
}
