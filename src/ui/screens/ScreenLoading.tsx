import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { ColorPalette } from '../ColorPalette';
import { DelayedBackButton } from './DelayedBackButton';

/** The loading indicator of a whole screen. Shows a `DelayedBackButton` unless the screen has a header. */
export function ScreenLoading({ hasHeader = false }: { hasHeader?: boolean }) {
  return (
    <View style={styles.screen}>
      <ActivityIndicator color={ColorPalette.red} size="large" accessibilityLabel="불러오는 중" />
      {!hasHeader && <DelayedBackButton />}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: ColorPalette.white,
  },
});
