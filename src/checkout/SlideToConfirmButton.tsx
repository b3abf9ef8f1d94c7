/*
 * Draws a track with a knob that calls `onConfirm` once it has been dragged far enough to the
 * right and has slid to the end. One animated value, `offset`, drives the knob, the coloured fill
 * and the label inside the fill, so they move together. A drag sets `offset` directly; on release,
 * an animation takes it to the end or back to zero. Some time after a slide to the end, a timer
 * returns the knob.
 */
import { useEffect, useRef, useState } from 'react';
import { Animated, PanResponder, StyleSheet, View } from 'react-native';
import { BackGestureExclusion } from '../platform/BackGestureExclusion';
import { getAccessibilityProps } from '../platform/getAccessibilityProps';
import { useNativeDriver } from '../platform/nativeDriver';
import { showToast } from '../stores/user/toast';
import { Touchable } from '../ui/buttons/Touchable';
import { ColorPalette } from '../ui/ColorPalette';
import { TextAtom } from '../ui/text/TextAtom';

const margin = 16;
const slideMs = 200;
const resetDelayMs = 3000;
/** Fraction of the full distance. */
const confirmThreshold = 0.8;

interface Props {
  width: number;
  text: string;
  onConfirm?: () => void;
  disabled?: boolean;
  backgroundColor?: string;
  buttonColor?: string;
  textColor?: string;
  height?: number;
  fontSize?: number;
  accessibilityLabel?: string;
}

const showSlideHint = () => showToast('화살표를 밀어서 결제하세요!', 2000);

/**
 * The user has to drag the button, so that an accidental tap doesn't pay. Screen readers can activate the button
 * without dragging.
 */
export function SlideToConfirmButton({
  width,
  text,
  onConfirm,
  disabled = false,
  backgroundColor = '#FFE8E8',
  buttonColor = ColorPalette.red,
  textColor = ColorPalette.red,
  height = 52,
  fontSize = 18,
  accessibilityLabel = '',
}: Props) {
  const [offset] = useState(() => new Animated.Value(0));
  const resetTimer = useRef<ReturnType<typeof setTimeout> | undefined>(undefined);
  useEffect(
    () => () => {
      // A slide cut off here ends with `finished` false, so leaving the screen doesn't confirm.
      clearTimeout(resetTimer.current);
      offset.stopAnimation();
    },
    [offset],
  );

  // With a width of 375 and the default height: 375 - 32 - 52 = 291, where the knob meets the
  // right end of the 343 wide track.
  const slideDistance = width - 2 * margin - 52;
  const slideTo = (toValue: number) =>
    Animated.timing(offset, { toValue, duration: slideMs, useNativeDriver });
  const slideAndConfirm = () => {
    // Drops a reset left from an earlier slide, which would otherwise pull the knob back during
    // this one.
    clearTimeout(resetTimer.current);
    slideTo(slideDistance).start(({ finished }) => {
      if (finished) onConfirm?.();
      resetTimer.current = setTimeout(() => slideTo(0).start(), resetDelayMs);
    });
  };

  // The pan responder is created once and would keep seeing the props of the first render. It
  // reads this ref instead, which every render refreshes, so a later `disabled`, `width` or
  // `onConfirm` takes effect.
  const latestProps = useRef({ slideDistance, disabled, slideTo, slideAndConfirm });
  latestProps.current = { slideDistance, disabled, slideTo, slideAndConfirm };
  const [panResponder] = useState(() => {
    const shouldRespond = () => !latestProps.current.disabled;
    return PanResponder.create({
      onStartShouldSetPanResponder: shouldRespond,
      onMoveShouldSetPanResponder: shouldRespond,
      // Keeps the knob on the track: a drag to the left stays at 0, one past the end at
      // `slideDistance`.
      onPanResponderMove: (_, { dx }) =>
        offset.setValue(Math.min(Math.max(dx, 0), latestProps.current.slideDistance)),
      onPanResponderRelease: (_, { dx }) => {
        // At a distance of 291, the limit is 232.8: a release at 233 confirms, at 232 the knob
        // returns.
        if (dx >= latestProps.current.slideDistance * confirmThreshold)
          latestProps.current.slideAndConfirm();
        else latestProps.current.slideTo(0).start();
      },
      // Another responder has taken over the gesture. That isn't a release, so nothing is
      // confirmed, however far the knob has come.
      onPanResponderTerminate: () => latestProps.current.slideTo(0).start(),
    });
  });

  // While the fill slides to the right, the white label inside it moves to the left. The label seems to stand still.
  const trackWidth = width - 2 * margin;
  // The right edge of the fill follows the middle of the knob. With a track of 343 and a height of
  // 52, the fill starts at 26 - 343 = -317 and shows 26 of its width.
  const fillEdge = Animated.add(offset, height / 2 - trackWidth);
  const label = (color: string) => (
    <View style={[styles.label, { width }]}>
      <TextAtom color={color} fontSize={fontSize} fontWeight="bold" text={text} />
    </View>
  );
  return (
    <Touchable
      {...getAccessibilityProps(accessibilityLabel, text)}
      accessibilityActions={[{ name: 'activate' }]}
      activeOpacity={1}
      onAccessibilityAction={() => !disabled && slideAndConfirm()}
      onPress={showSlideHint}
      style={[styles.track, { height, width: trackWidth, backgroundColor }]}
    >
      {label(textColor)}
      <Animated.View
        style={[
          styles.fill,
          { backgroundColor: buttonColor, transform: [{ translateX: fillEdge }] },
        ]}
      >
        <Animated.View
          style={[
            StyleSheet.absoluteFill,
            { transform: [{ translateX: Animated.multiply(fillEdge, -1) }] },
          ]}
        >
          {label(ColorPalette.white)}
        </Animated.View>
      </Animated.View>
      <BackGestureExclusion style={[styles.start, { width: height, height }]} />
      <Animated.View
        {...panResponder.panHandlers}
        pointerEvents={disabled ? 'none' : 'auto'}
        style={[
          styles.knob,
          {
            width: height,
            height,
            backgroundColor: buttonColor,
            transform: [{ translateX: offset }],
          },
        ]}
        testID="slide-knob"
      >
        <View style={styles.chevron} />
      </Animated.View>
    </Touchable>
  );
}

/**
 * Clipping in `track` and `fill` carries the effect: it hides the part of the fill left of the
 * track and confines the white label to the fill.
 */
const styles = StyleSheet.create({
  track: { marginHorizontal: margin, marginVertical: 8, borderRadius: 4, overflow: 'hidden' },
  label: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  fill: { ...StyleSheet.absoluteFill, borderRadius: 4, overflow: 'hidden' },
  start: { position: 'absolute', top: 0, left: 0 },
  knob: {
    position: 'absolute',
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 4,
    elevation: 5,
    boxShadow: '2px 0 6px rgba(0, 0, 0, 0.25)',
  },
  chevron: {
    width: 18,
    height: 18,
    marginRight: 6,
    borderTopWidth: 3,
    borderRightWidth: 3,
    borderColor: ColorPalette.white,
    transform: [{ rotate: '45deg' }],
  },
});
