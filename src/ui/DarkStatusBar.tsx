import { useIsFocused } from '@react-navigation/native';
import { StatusBar, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

/** Begins a dark screen: the room above it takes its color, with light signs on it while the screen is in front. */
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
