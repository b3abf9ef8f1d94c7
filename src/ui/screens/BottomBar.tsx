import { useIsFocused } from '@react-navigation/native';
import { type ReactNode, useEffect, useState } from 'react';
import { View } from 'react-native';
import { byReference, createStore } from '../../stores/createStore';

/** How much space the bottom bar and the floating button need at the bottom of the screen. */
export const BottomBarStore = createStore({
  bar: byReference<{ height: number }>({ height: 0 }),
  floating: byReference<{ height: number }>({ height: 0 }),
});

export function useReportBottomHeight(name: 'bar' | 'floating', height: number, isShown = true) {
  useEffect(() => {
    if (!isShown) return;
    const set = name === 'bar' ? BottomBarStore.setBar : BottomBarStore.setFloating;
    const entry = { height };
    set(entry);
    return () => {
      // Resets the height, unless another screen has already set its own.
      if (BottomBarStore[name] === entry) set({ height: 0 });
    };
  }, [name, height, isShown]);
}

export function BottomBar({ children }: { children: ReactNode }) {
  const [height, setHeight] = useState(0);
  useReportBottomHeight('bar', height, useIsFocused());
  return (
    <View onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}>{children}</View>
  );
}
