/*
 * Shows photos full screen, one at a time, with paging, zooming and a pull that fades the
 * background. usePhotoGestures supplies the current index and the animated values; this code turns
 * the values into transforms and connects turn to the arrow buttons and arrow keys. Touches land
 * on the background layer beneath the photos, whose pan handlers come from the same hook. Only the
 * current photo and its direct neighbours are mounted.
 */
import { Image } from 'expo-image';
import { useState } from 'react';
import { ActivityIndicator, Animated, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { toHttps } from '../platform/toHttps';
import { usePictureRetry } from '../platform/usePictureRetry';
import { IconButton } from '../ui/buttons/IconButton';
import { ColorPalette } from '../ui/ColorPalette';
import { useZumivoWindowDimensions } from '../ui/hooks/useZumivoWindowDimensions';
import { ScreenModal } from '../ui/modals/ScreenModal';
import { WhiteText } from '../ui/text/WhiteText';
import { usePhotoGestures } from './usePhotoGestures';

interface Props {
  photos: readonly string[];
  /** Index of the photo to show first. */
  start: number;
  onClose: () => void;
}

/** Render this component only while the viewer is open. */
export function PhotoViewer({ photos, start, onClose }: Props) {
  const { top } = useSafeAreaInsets();
  const { width, height } = useZumivoWindowDimensions();
  const { index, values, turn, panHandlers } = usePhotoGestures({
    count: photos.length,
    start,
    width,
    height,
    onClose,
  });
  // page counts photos, not pixels. Interpolation continues past its input range by default, so at
  // a width of 400 page 2 gives -800, which brings the photo placed at left 800 into view.
  const translateX = values.page.interpolate({ inputRange: [0, 1], outputRange: [0, -width] });
  // The background fades in step with the pull: a quarter of the height leaves an opacity of 0.75.
  const opacity = values.pull.interpolate({ inputRange: [0, height], outputRange: [1, 0] });
  // x, y and zoom transform only the current photo, whereas pull shifts the whole row.
  const { x, y, zoom, pull } = values;
  // Works in browsers, although React Native's types don't contain `onKeyDown`.
  const keys = {
    onKeyDown: ({ nativeEvent: { key } }: { nativeEvent: { key: string } }) => {
      // Unlike the arrow buttons, the keys stay active at the first and last photo, so turn
      // receives steps there too.
      if (key === 'ArrowLeft') turn(-1);
      if (key === 'ArrowRight') turn(1);
    },
  };
  // Gives false instead of a button where there is no neighbour: with three photos, index 2 looks
  // up photos[3], which is undefined.
  const arrow = (step: -1 | 1, name: string) =>
    photos[index + step] !== undefined && (
      <IconButton
        accessibilityLabel={name}
        onPress={() => turn(step)}
        size={44}
        source={step < 0 ? 'BackWhite' : 'NextWhite'}
        style={[styles.arrow, step < 0 ? styles.previous : styles.next]}
      />
    );
  // The order sets the layers: background, photos, then buttons and counter on top. The photos
  // ignore touches, so a press beside the buttons reaches the background's pan handlers.
  return (
    <ScreenModal animationType="fade" aria-label="후기 사진" onRequestClose={onClose} transparent>
      <View {...keys} style={styles.screen}>
        <Animated.View {...panHandlers} style={[styles.ground, { opacity }]} />
        <Animated.View
          // Lets the background handle all gestures. On an image, browsers would start their own drag and drop.
          pointerEvents="none"
          style={[styles.pages, { transform: [{ translateX }, { translateY: pull }] }]}
        >
          {photos.map((photo, photoIndex) => (
            <Animated.View
              key={`${photo}_${photoIndex}`}
              aria-hidden={photoIndex !== index}
              style={[
                styles.page,
                { left: photoIndex * width, width },
                photoIndex === index && {
                  transform: [{ translateX: x }, { translateY: y }, { scale: zoom }],
                },
              ]}
            >
              {Math.abs(photoIndex - index) < 2 && (
                <Photo url={photo} name={`후기 사진 ${photoIndex + 1}`} />
              )}
            </Animated.View>
          ))}
        </Animated.View>
        <IconButton
          accessibilityLabel="닫기"
          iconSize={18}
          onPress={onClose}
          source="DeleteSmall"
          style={[styles.close, { top: top + 34 }]}
        />
        {arrow(-1, '이전 사진')}
        {arrow(1, '다음 사진')}
        {photos.length > 1 && (
          <View pointerEvents="none" style={[styles.counter, { top: top + 40 }]}>
            <WhiteText text={`${index + 1} / ${photos.length}`} />
          </View>
        )}
      </View>
    </ScreenModal>
  );
}

/**
 * Shows a spinner until the picture has loaded, or a message once usePictureRetry reports failure.
 * A failed picture gets no source.
 */
function Photo({ url, name }: { url: string; name: string }) {
  // Starts as false again for a photo that was two or more places away, because it was unmounted
  // in between.
  const [isShown, setShown] = useState(false);
  const { hasFailed, onError } = usePictureRetry(url);
  return (
    <>
      <Image
        accessibilityLabel={name}
        accessible
        contentFit="contain"
        onError={onError}
        onLoad={() => setShown(true)}
        source={hasFailed ? undefined : toHttps(url)}
        style={StyleSheet.absoluteFill}
      />
      {!isShown && !hasFailed && <ActivityIndicator color={ColorPalette.white} size="large" />}
      {hasFailed && <WhiteText text="사진을 불러오지 못했어요." />}
    </>
  );
}

/** Keeps the browser from zooming the whole page. */
const withoutBrowserZoom = { touchAction: 'none' };

/**
 * The arrows' negative margin is half their size of 44, which centres them on the 50% line.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, overflow: 'hidden', userSelect: 'none', ...withoutBrowserZoom },
  ground: { ...StyleSheet.absoluteFill, backgroundColor: ColorPalette.black },
  pages: { flex: 1 },
  page: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    alignItems: 'center',
    justifyContent: 'center',
  },
  close: { position: 'absolute', right: 12, backgroundColor: ColorPalette.white },
  arrow: { position: 'absolute', top: '50%', marginTop: -22 },
  previous: { left: 8 },
  next: { right: 8 },
  counter: {
    position: 'absolute',
    alignSelf: 'center',
    paddingHorizontal: 10,
    paddingVertical: 4,
    borderRadius: 12,
    backgroundColor: '#00000066',
  },
});
