import { useIsFocused } from '@react-navigation/native';
import { StatusBar, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

/** First element of a dark screen: colors the status bar, with light icons while the screen is focused. */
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
