import { mainStack } from './mainStack';
import type { RouteName } from './routes';

interface ScreenNavigation {
  navigate(screen: RouteName, params: object): void;
  isFocused?(): boolean;
}

/**
 * Wraps `navigation` for a tap that waits for a response. Doesn't navigate if the user has left the screen in the
 * meantime.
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
