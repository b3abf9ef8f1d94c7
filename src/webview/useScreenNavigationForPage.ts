import { useMemo } from 'react';
import { useCloseOrGoBack } from './useCloseOrGoBack';
import { useNavigationUnlessCovered } from './useNavigationUnlessCovered';

/** Where a page wants its visitor to go. */
interface PageTarget {
  screen: string;
  /** The parameters of the screen. */
  prop?: object;
}

/** What pages do with the screens of the application, by their messages and by their commands alike. */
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
