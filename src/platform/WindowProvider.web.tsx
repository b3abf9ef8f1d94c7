import { useEffect, useState } from 'react';
import { SafeAreaFrameContext, SafeAreaProvider } from 'react-native-safe-area-context';
import type * as Android from './WindowProvider';

function frameNow() {
  const { clientWidth: width, clientHeight: height } = document.documentElement;
  return { x: 0, y: 0, width, height };
}

/** The package measures a browser's window only once, but it can be turned, split or drawn wider. */
export const WindowProvider: typeof Android.WindowProvider = ({ children }) => {
  const [frame, setFrame] = useState(frameNow);
  useEffect(() => {
    const follow = () => setFrame(frameNow());
    window.addEventListener('resize', follow);
    return () => window.removeEventListener('resize', follow);
  }, []);
  return (
    <SafeAreaProvider>
      <SafeAreaFrameContext value={frame}>{children}</SafeAreaFrameContext>
    </SafeAreaProvider>
  );
};
