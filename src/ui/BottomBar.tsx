import { useIsFocused } from '@react-navigation/native';
import { type ReactNode, useEffect, useState } from 'react';
import { View } from 'react-native';
import { byReference, createStore } from '../stores/createStore';

/**
 * What covers the bottom of the focused screen: the bottom bar and floating elements. Heights are measured from the
 * bottom edge of the screen.
 */
export const BottomBarStore = createStore({
  bar: byReference<{ height: number }>({ height: 0 }),
  floating: byReference<{ height: number }>({ height: 0 }),
});

/** Sets a height in `BottomBarStore` while the component is mounted and `isShown` is true. */
export function useReportBottomHeight(name: 'bar' | 'floating', height: number, isShown = true) {
  useEffect(() => {
    if (!isShown) return;
    const set = name === 'bar' ? BottomBarStore.setBar : BottomBarStore.setFloating;
    const entry = { height };
    set(entry);
    return () => {
      // The next screen may have set its own height by now.
      if (BottomBarStore[name] === entry) set({ height: 0 });
    };
  }, [name, height, isShown]);
}

/** The bar at the bottom edge of a screen, for example with purchase buttons. */
export function BottomBar({ children }: { children: ReactNode }) {
  const [height, setHeight] = useState(0);
  useReportBottomHeight('bar', height, useIsFocused());
  return (
    <View onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}>{children}</View>
  );
}
