import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { ColorPalette } from './ColorPalette';
import { LateWayBack } from './LateWayBack';

/** What a screen shows before it has anything of its own to show. */
export function ScreenLoading() {
  return (
    <View style={styles.screen}>
      <ActivityIndicator color={ColorPalette.red} size="large" accessibilityLabel="불러오는 중" />
      <LateWayBack />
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
