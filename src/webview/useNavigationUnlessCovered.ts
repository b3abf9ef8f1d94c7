import { useMemo } from 'react';
import { type AppNavigation, useAppNavigation } from '../navigation/useAppNavigation';
import { useCoveredCheck } from './useCoveredCheck';

/**
 * The way to other screens for a page. While one of them lies over it, the page opens nothing on top: its user may be
 * paying.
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
