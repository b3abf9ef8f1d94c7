import type { RouteName } from './routes';

interface Way {
  navigate(screen: RouteName, params: object): void;
  isFocused?(): boolean;
}

/** The way on from a press that waits for an answer: whoever has left the screen by then is not called back. */
export function unlessLeft(navigation: Way): Way {
  const wasInFront = navigation.isFocused?.();
  return {
    navigate(screen, params) {
      if (!wasInFront || navigation.isFocused?.()) navigation.navigate(screen, params);
    },
  };
}
