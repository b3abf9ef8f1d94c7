import { Image } from 'expo-image';
import { StyleSheet, View } from 'react-native';
import { useRouteParams } from '../navigation/useRouteParams';
import { ColorPalette } from '../ui/ColorPalette';

/** A picture over the whole screen, shown for a moment before the shop opens. */
export function SecondSplashScreen() {
  const { renderImage } = useRouteParams('SecondSplashScreen');
  return (
    <View style={[styles.screen, renderImage ? styles.dark : null]}>
      {renderImage && <Image source={renderImage} contentFit="contain" style={styles.picture} />}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.white },
  dark: { backgroundColor: ColorPalette.black },
  picture: { flex: 1 },
});
