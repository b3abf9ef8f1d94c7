import { useSafeAreaInsets } from 'react-native-safe-area-context';

/** Navigators use this padding as `contentStyle`, so that most screens need none of their own. */
export function useSafeAreaPadding() {
  const { top, bottom } = useSafeAreaInsets();
  return { paddingTop: top, paddingBottom: bottom };
}
