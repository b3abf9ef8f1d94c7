import type { ReactNode } from 'react';
import { SafeAreaProvider } from 'react-native-safe-area-context';

const phone = {
  frame: { x: 0, y: 0, width: 390, height: 844 },
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
};

/** For tests only: a phone's window, for what asks how much room there is. */
export const WindowInTest = ({ children }: { children: ReactNode }) => (
  <SafeAreaProvider initialMetrics={phone}>{children}</SafeAreaProvider>
);
