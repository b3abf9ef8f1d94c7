import type { ComponentProps } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import { useZumivoWindowDimensions } from '../../ui/hooks/useZumivoWindowDimensions';
import { SizedPicture } from '../../ui/pictures/SizedPicture';

/** A wider image would be cropped, including its text. */
const maxPictureWidth = 430;
const stretch = 100;
/** Moves a stretched copy, so that only an edge of the image is visible. */
const overhang = ((stretch - 1) * maxPictureWidth) / 2;

interface Props extends Omit<ComponentProps<typeof SizedPicture>, 'width' | 'style'> {
  style?: ViewStyle;
}

/** On a wide screen, stretched copies of the image fill the space beside it. */
export function EventPicture({ style, alt, ...picture }: Props) {
  const { width } = useZumivoWindowDimensions();
  return (
    <View style={[styles.position, style]}>
      {width > maxPictureWidth &&
        [overhang, -overhang].map((translateX) => (
          <View key={translateX} style={[styles.side, translateX > 0 ? styles.left : styles.right]}>
            <View style={{ transform: [{ translateX }, { scaleX: stretch }] }}>
              <SizedPicture {...picture} width={maxPictureWidth} />
            </View>
          </View>
        ))}
      <SizedPicture {...picture} alt={alt} width={Math.min(width, maxPictureWidth)} />
    </View>
  );
}

const styles = StyleSheet.create({
  position: { alignItems: 'center' },
  side: { position: 'absolute', top: 0, width: '50%', overflow: 'hidden' },
  left: { left: 0, alignItems: 'flex-start' },
  right: { right: 0, alignItems: 'flex-end' },
});
