/*
 * Gives descendants the current size of the page's viewport. It is measured for the first render
 * and again at each resize event, and it overrides the frame from the surrounding
 * `SafeAreaProvider`, which still supplies the insets.
 */
import { useEffect, useState } from 'react';
import { SafeAreaFrameContext, SafeAreaProvider } from 'react-native-safe-area-context';
import type * as Android from './WindowProvider';

function measureFrame() {
  // Unlike `innerWidth`, `clientWidth` leaves out the page's scrollbar.
  const { clientWidth: width, clientHeight: height } = document.documentElement;
  return { x: 0, y: 0, width, height };
}

/** Tracks the window size, because `SafeAreaProvider` doesn't notice size changes in browsers. */
export const WindowProvider: typeof Android.WindowProvider = ({ children }) => {
  const [frame, setFrame] = useState(measureFrame);
  useEffect(() => {
    const updateFrame = () => setFrame(measureFrame());
    window.addEventListener('resize', updateFrame);
    return () => window.removeEventListener('resize', updateFrame);
  }, []);
  return (
    <SafeAreaProvider>
      <SafeAreaFrameContext value={frame}>{children}</SafeAreaFrameContext>
    </SafeAreaProvider>
  );
};
