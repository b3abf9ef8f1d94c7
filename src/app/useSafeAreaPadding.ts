import { useSafeAreaInsets } from 'react-native-safe-area-context';

/**
 * Returns the padding that keeps a screen between the system bars. Navigators use it as `contentStyle`, so that most
 * screens need no such padding of their own.
 */
export function useSafeAreaPadding() {
  const { top, bottom } = useSafeAreaInsets();
  return { paddingTop: top, paddingBottom: bottom };
}
