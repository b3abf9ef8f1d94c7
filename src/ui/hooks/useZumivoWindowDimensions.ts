import { useSafeAreaFrame } from 'react-native-safe-area-context';

/** Size of the area in which the app renders, which can be smaller than the window. */
export const useZumivoWindowDimensions = useSafeAreaFrame;
