import { mainStack } from './mainStack';
import type { RouteName } from './routes';

interface ScreenNavigation {
  navigate(screen: RouteName, params: object): void;
  isFocused?(): boolean;
}

/**
 * Wraps `navigation` for a tap that waits for a response. It doesn't navigate if the user has left the screen during
 * the request. For callers without a screen, such as links, only opening a new screen counts as leaving.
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
