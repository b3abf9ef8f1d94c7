import { useMemo } from 'react';
import { useCloseOrGoBack } from './useCloseOrGoBack';
import { useNavigationUnlessCovered } from './useNavigationUnlessCovered';

interface PageTarget {
  screen: string;
  /** The screen's params. */
  prop?: object;
}

export function useScreenNavigationForPage() {
  const navigation = useNavigationUnlessCovered();
  const close = useCloseOrGoBack();
  return useMemo(
    () => ({
      close,
      navigate: ({ screen, prop }: PageTarget) => navigation.navigate(screen, prop as never),
      replace: ({ screen, prop }: PageTarget) => navigation.replace(screen, prop as never),
      push: ({ screen, prop }: PageTarget) => navigation.push(screen, prop as never),
    }),
    [navigation, close],
  );
}

export type ScreenNavigationForPage = ReturnType<typeof useScreenNavigationForPage>;
