import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { ColorPalette } from '../ui/ColorPalette';
import { handleMainStackTransition } from './handleMainStackTransition';

/** A white screen behind the launch image. Opens the main stack after start-up. */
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
