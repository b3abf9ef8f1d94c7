import type { ReactNode } from 'react';
import { SafeAreaProvider } from 'react-native-safe-area-context';

const phone = {
  frame: { x: 0, y: 0, width: 390, height: 844 },
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
};

/** Test helper: provides the window size of a phone. */
export const WindowInTest = ({ children }: { children: ReactNode }) => (
  <SafeAreaProvider initialMetrics={phone}>{children}</SafeAreaProvider>
);
