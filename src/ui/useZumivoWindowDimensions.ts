import { useSafeAreaFrame } from 'react-native-safe-area-context';

/** Size of the area in which the app renders. Smaller than the window on a split or wide screen. */
export const useZumivoWindowDimensions = useSafeAreaFrame;
