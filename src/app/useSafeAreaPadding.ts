import { useSafeAreaInsets } from 'react-native-safe-area-context';

/**
 * Returns the padding that keeps a screen between the system bars. The app itself also renders below the bars. Set as
 * `contentStyle`, so that most screens can ignore them.
 */
export function useSafeAreaPadding() {
  const { top, bottom } = useSafeAreaInsets();
  return { paddingTop: top, paddingBottom: bottom };
}
