import { mainStack } from './mainStack';
import type { RouteName } from './routes';

interface ScreenNavigation {
  navigate(screen: RouteName, params: object): void;
  isFocused?(): boolean;
}

/**
 * The way on from a press that waits for an answer: whoever has left the screen by then is not called back. Without a
 * screen of its own, such as that of a link, only who has gone on to another one has left.
 */
export function withFocusGuard(navigation: ScreenNavigation): ScreenNavigation {
  const { isFocused = mainStack.watchStay() } = navigation;
  const wasInFront = isFocused();
  return {
    navigate(screen, params) {
      if (!wasInFront || isFocused()) navigation.navigate(screen, params);
    },
  };
}
