import { useSafeAreaInsets } from 'react-native-safe-area-context';

/**
 * The app renders below the system bars. As `contentStyle`, this padding keeps a screen between them, so that screens
 * can ignore the bars. Only overlays that cover the whole window read the insets themselves.
 */
export function useSafeAreaPadding() {
  const { top, bottom } = useSafeAreaInsets();
  return { paddingTop: top, paddingBottom: bottom };
}
