import { useIsFocused } from '@react-navigation/native';
import { StatusBar, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

/** The status bar of a dark screen. Has to be the first element of the screen. */
export function DarkStatusBar({ color = 'black' }: { color?: string }) {
  const isFocused = useIsFocused();
  const { top } = useSafeAreaInsets();
  return (
    <>
      {isFocused && <StatusBar barStyle="light-content" />}
      <View>
        <View
          style={{
            position: 'absolute',
            right: 0,
            bottom: 0,
            left: 0,
            height: top,
            backgroundColor: color,
          }}
        />
      </View>
    </>
  );
}
