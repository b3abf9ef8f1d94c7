import { mainStack } from './mainStack';
import type { RouteName } from './routes';

interface ScreenNavigation {
  navigate(screen: RouteName, params: object): void;
  isFocused?(): boolean;
}

/**
 * Wraps `navigation` for a tap that waits for a response. The returned object doesn't navigate if the user has left the
 * screen in the meantime. Without `isFocused`, as for links, only a newly opened screen counts as leaving.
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
