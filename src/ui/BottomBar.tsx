import { useIsFocused } from '@react-navigation/native';
import { type ReactNode, useEffect, useState } from 'react';
import { View } from 'react-native';
import { byReference, createStore } from '../stores/createStore';

/** What stands or floats at the bottom of the screen in front, each measured from the bottom edge to its upper one. */
export const BottomBarStore = createStore({
  bar: byReference<{ height: number }>({ height: 0 }),
  floating: byReference<{ height: number }>({ height: 0 }),
});

/** Tells the others how high it reaches, for as long as it is there. */
export function useReportBottomHeight(name: 'bar' | 'floating', height: number, isShown = true) {
  useEffect(() => {
    if (!isShown) return;
    const set = name === 'bar' ? BottomBarStore.setBar : BottomBarStore.setFloating;
    const entry = { height };
    set(entry);
    return () => {
      // The next screen may have told of its own by now.
      if (BottomBarStore[name] === entry) set({ height: 0 });
    };
  }, [name, height, isShown]);
}

/** What stands at the bottom edge of a screen, such as its purchase buttons. */
export function BottomBar({ children }: { children: ReactNode }) {
  const [height, setHeight] = useState(0);
  useReportBottomHeight('bar', height, useIsFocused());
  return (
    <View onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}>{children}</View>
  );
}
