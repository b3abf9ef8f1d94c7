import { mainStack } from './mainStack';
import type { RouteName } from './routes';

interface ScreenNavigation {
  navigate(screen: RouteName, params: object): void;
  isFocused?(): boolean;
}

/** Wraps `navigation`. Doesn't navigate after the user has left the screen. */
export function withFocusGuard(navigation: ScreenNavigation): ScreenNavigation {
  const { isFocused = mainStack.createStayCheck() } = navigation;
  const wasInFront = isFocused();
  return {
    navigate(screen, params) {
      if (!wasInFront || isFocused()) navigation.navigate(screen, params);
    },
  };
}
