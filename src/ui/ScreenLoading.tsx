import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { ColorPalette } from './ColorPalette';
import { DelayedBackButton } from './DelayedBackButton';

/** What a screen shows before it has anything of its own to show, except perhaps a header that leads back. */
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
