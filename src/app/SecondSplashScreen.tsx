import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useRouteParams } from '../navigation/useRouteParams';
import { RemotePicture } from '../platform/RemotePicture';
import { ColorPalette } from '../ui/ColorPalette';
import { useZumivoWindowDimensions } from '../ui/hooks/useZumivoWindowDimensions';
import { BaseWebView } from '../ui/screens/BaseWebView';

/** An ad that is shown before the home screen opens. */
export function SecondSplashScreen() {
  const { renderScript, renderImage } = useRouteParams('SecondSplashScreen');
  const { bottom } = useSafeAreaInsets();
  const width = useZumivoWindowDimensions().width * 0.9;

  if (renderScript) {
    return (
      <View style={[styles.behindCard, { paddingBottom: bottom }]}>
        <View style={[styles.card, { width, height: width / 1.2 }]}>
          <BaseWebView source={{ html: renderScript }} />
        </View>
      </View>
    );
  }
  return renderImage ? (
    <RemotePicture uri={renderImage} fit="contain" style={styles.picture} />
  ) : (
    <View style={styles.blank} />
  );
}

const styles = StyleSheet.create({
  blank: { flex: 1, backgroundColor: ColorPalette.white },
  picture: { flex: 1, backgroundColor: ColorPalette.black },
  behindCard: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'flex-end',
    backgroundColor: '#FFE9E4',
  },
  card: { borderRadius: 22, overflow: 'hidden' },
});
