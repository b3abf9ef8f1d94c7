import { useMemo } from 'react';
import { type AppNavigation, useAppNavigation } from '../navigation/useAppNavigation';
import { useIsCovered } from './useIsCovered';

/** The way to other screens for a page. While one of them lies over it, the page opens nothing on top: its user may be paying. */
export function useNavigationOfPage(): AppNavigation {
  const navigation = useAppNavigation();
  const isCovered = useIsCovered();
  return useMemo(() => {
    const unlessCovered =
      <Args extends unknown[]>(open: (...args: Args) => void) =>
      (...args: Args) => {
        if (!isCovered()) open(...args);
      };
    return {
      ...navigation,
      navigate: unlessCovered(navigation.navigate),
      push: unlessCovered(navigation.push),
      replace: unlessCovered(navigation.replace),
    } as AppNavigation;
  }, [navigation, isCovered]);
}
