import { useSafeAreaInsets } from 'react-native-safe-area-context';

/**
 * The application draws behind the system's bars. This, as `contentStyle`, keeps a screen between them, so that screens
 * need not think of the bars. Only what lies over the whole window asks for the insets itself.
 */
export function useSafeAreaPadding() {
  const { top, bottom } = useSafeAreaInsets();
  return { paddingTop: top, paddingBottom: bottom };
}
