import { useSafeAreaInsets } from 'react-native-safe-area-context';

/**
 * Returns the padding that keeps a screen between the system bars. Navigators use it as `contentStyle`, so that most
 * screens can ignore the bars, although the app also renders behind them.
 */
export function useSafeAreaPadding() {
  const { top, bottom } = useSafeAreaInsets();
  return { paddingTop: top, paddingBottom: bottom };
}
