import { useSafeAreaFrame } from 'react-native-safe-area-context';

/** The area in which the application draws, which is less than the window on a split or wide screen. */
export const useZumivoWindowDimensions = useSafeAreaFrame;
