import { useIsFocused } from '@react-navigation/native';
import { type ReactNode, useEffect, useState } from 'react';
import { View } from 'react-native';
import { byReference, createStore } from '../stores/createStore';

/** What floats over all screens keeps above the bar of the one in front. */
export const BottomBarStore = createStore({
  bar: byReference<{ height: number }>({ height: 0 }),
});

/** What stands at the bottom edge of a screen, such as its purchase buttons. */
export function BottomBar({ children }: { children: ReactNode }) {
  const isInFront = useIsFocused();
  const [height, setHeight] = useState(0);
  useEffect(() => {
    if (!isInFront) return;
    const bar = { height };
    BottomBarStore.setBar(bar);
    return () => {
      // The next screen may have told of its own by now.
      if (BottomBarStore.bar === bar) BottomBarStore.setBar({ height: 0 });
    };
  }, [isInFront, height]);
  return (
    <View onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}>{children}</View>
  );
}
