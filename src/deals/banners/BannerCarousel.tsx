import { StyleSheet, View } from 'react-native';
import { RemotePicture } from '../../platform/RemotePicture';
import { Touchable } from '../../ui/buttons/Touchable';
import { useZumivoWindowDimensions } from '../../ui/hooks/useZumivoWindowDimensions';
import { Swiper } from '../../ui/pictures/Swiper';
import { VisibilityProvider } from '../../ui/visibility/VisibilityProvider';

interface Props<Slide> {
  slides: readonly Slide[];
  /** Width divided by height. */
  ratio: number;
  pictureOf: (slide: Slide, size: { width: number; height: number }) => string | undefined;
  nameOf: (slide: Slide) => string;
  onPress: (slide: Slide) => void;
  radius?: number;
}

const margin = 16;

export function BannerCarousel<Slide extends object>({
  slides,
  ratio,
  pictureOf,
  nameOf,
  onPress,
  radius = 12,
}: Props<Slide>) {
  const width = useZumivoWindowDimensions().width - 2 * margin;
  const size = { width, height: width / ratio };
  return (
    <VisibilityProvider style={[styles.frame, { borderRadius: radius, height: size.height }]}>
      <Swiper
        autoplay
        data={slides}
        renderItem={(slide) => (
          <Touchable
            accessibilityLabel={nameOf(slide)}
            activeOpacity={1}
            onPress={() => onPress(slide)}
          >
            <RemotePicture style={size} uri={pictureOf(slide, size)} />
          </Touchable>
        )}
        showPagination={slides.length > 1}
        width={width}
      />
      <View pointerEvents="none" style={[styles.edge, { borderRadius: radius }]} />
    </VisibilityProvider>
  );
}

const styles = StyleSheet.create({
  frame: { marginHorizontal: margin, marginBottom: 16, overflow: 'hidden' },
  // Draws the border in front of the images, because a border on the frame would crop them.
  edge: { ...StyleSheet.absoluteFill, borderWidth: 1, borderColor: 'rgba(0, 0, 0, 0.06)' },
});
