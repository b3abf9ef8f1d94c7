import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { ColorPalette } from '../ui/ColorPalette';
import { handleMainStackTransition } from './handleMainStackTransition';

/** Plain white under the launch image, until there is a user for whom the shop can open. */
export function SplashScreen() {
  useEffect(() => {
    handleMainStackTransition();
  }, []);
  return <View style={styles.screen} />;
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.white },
});
