import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { ColorPalette } from '../ui/ColorPalette';
import { handleMainStackTransition } from './handleMainStackTransition';

/** Plain white under the launch image, until there is a user for whom the shop can open. */
export function SplashScreen() {
  useEffect(() => {
    let isOpen = true;
    handleMainStackTransition(() => isOpen);
    return () => {
      isOpen = false;
    };
  }, []);
  return <View style={styles.screen} />;
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.white },
});
