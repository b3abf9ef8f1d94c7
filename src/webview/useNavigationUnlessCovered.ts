import { useMemo } from 'react';
import { type AppNavigation, useAppNavigation } from '../navigation/useAppNavigation';
import { useCoveredCheck } from './useCoveredCheck';

/**
 * Returns a navigation object that can't open screens while another screen covers the page. Otherwise, the page could
 * interrupt a payment.
 */
export function useNavigationUnlessCovered(): AppNavigation {
  const navigation = useAppNavigation();
  const isCovered = useCoveredCheck();
  return useMemo(() => {
    const createGuarded =
      <Args extends unknown[]>(open: (...args: Args) => void) =>
      (...args: Args) => {
        if (!isCovered()) open(...args);
      };
    return {
      ...navigation,
      navigate: createGuarded(navigation.navigate),
      push: createGuarded(navigation.push),
      replace: createGuarded(navigation.replace),
    } as AppNavigation;
  }, [navigation, isCovered]);
}
