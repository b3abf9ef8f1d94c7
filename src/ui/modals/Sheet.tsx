/*
 * Builds a bottom sheet on `AnimatedModal`, which passes its controls down as `layer`. The panel
 * turns `layer.progress` into a vertical shift: 0 is fully below its place, 1 is fully open.
 * Dragging writes to the same `progress`, so the finger and the animations move one shared value.
 * On release, the drag either closes the layer or animates it back in. The measured panel height
 * is the scale for both the shift and the drag, which keeps them in step.
 */
import { type ReactNode, useRef, useState } from 'react';
import {
  Animated,
  PanResponder,
  type PanResponderGestureState,
  ScrollView,
  StyleSheet,
  View,
} from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { CloseButton } from '../buttons/CloseButton';
import { ColorPalette } from '../ColorPalette';
import { useZumivoWindowDimensions } from '../hooks/useZumivoWindowDimensions';
import {
  AnimatedModal,
  type AnimatedModalControls,
  type AnimatedModalProps,
  type CloseAnimatedModal,
} from './AnimatedModal';

interface PanelProps {
  /**
   * Works only if the sheet also has `onClose`. Without it, dragging is off and the grab bar is
   * hidden by default.
   */
  closeOnDrag?: boolean;
  /** Whether to show the small bar for dragging. */
  hasGrabBar?: boolean;
  hasCloseButton?: boolean;
  /** By default, the sheet is as high as its content. */
  height?: number;
  borderRadius?: number;
  /** Set this if the content has its own scroll view. The sheet then needs a `height`. */
  hasOwnScroll?: boolean;
  /**
   * The function form receives `close`, so that the content can close the sheet in the same way as
   * the close button and a drag.
   */
  children: ReactNode | ((close: CloseAnimatedModal) => ReactNode);
}

/** A sheet at the bottom of the screen, for example for options or a form. */
export function Sheet({
  visible,
  name,
  onClose,
  closeOnTapOutside,
  backdropOpacity = 0.4,
  closeOnDrag = true,
  ...panelProps
}: AnimatedModalProps & PanelProps) {
  // The top inset plus 24 stays free above the sheet. A panel with a lot of content shrinks to the
  // remaining space, and its content scrolls.
  const { top } = useSafeAreaInsets();
  return (
    <AnimatedModal
      closeOnTapOutside={closeOnTapOutside}
      backdropOpacity={backdropOpacity}
      name={name}
      onClose={onClose}
      style={{ justifyContent: 'flex-end', paddingTop: top + 24 }}
      visible={visible}
    >
      {(layer) => <Panel {...panelProps} closeOnDrag={closeOnDrag && !!onClose} layer={layer} />}
    </AnimatedModal>
  );
}

function Panel({
  closeOnDrag,
  hasGrabBar = closeOnDrag,
  hasCloseButton = false,
  height,
  borderRadius = 20,
  hasOwnScroll = false,
  children,
  layer,
}: PanelProps & { layer: AnimatedModalControls }) {
  // Added to a given `height` as well as to the padding, so that the inset takes no room from the
  // content: a `height` of 300 with an inset of 34 gives a panel of 334.
  const { bottom } = useSafeAreaInsets();
  const windowSize = useZumivoWindowDimensions();
  // How far the panel moves between closed and open. It starts as the window height, so that the
  // panel is off the screen until its real height is measured.
  const [distance, setDistance] = useState(windowSize.height);
  // These sizes are refs because they are read only when a gesture asks for them, so a change
  // needs no render.
  const availableHeight = useRef(0);
  const contentHeight = useRef(0);
  // The panel may be dragged only if its content needs no scrolling, otherwise the drag would
  // compete with the scroll view. The 1 tolerates rounding: content of 400.5 fits into 400,
  // content of 402 doesn't. With `hasOwnScroll`, only the grab bar can be dragged.
  const isContentVisible = () =>
    !hasOwnScroll && contentHeight.current <= availableHeight.current + 1;

  // The bar takes a touch at once. The panel waits for a clear downward movement, so that taps
  // still reach the content.
  const barDragHandlers = useDragDown(layer, distance, () => true);
  const panelDragHandlers = useDragDown(
    layer,
    distance,
    (gesture) => isDownwards(gesture) && isContentVisible(),
  );
  const content = typeof children === 'function' ? children(layer.close) : children;
  return (
    <Animated.View
      {...(closeOnDrag && panelDragHandlers)}
      onLayout={({ nativeEvent }) => setDistance(nativeEvent.layout.height)}
      style={[
        styles.panel,
        {
          height: height && height + bottom,
          paddingBottom: bottom,
          borderTopLeftRadius: borderRadius,
          borderTopRightRadius: borderRadius,
          transform: [
            {
              translateY: layer.progress.interpolate({
                inputRange: [0, 1],
                outputRange: [distance, 0],
              }),
            },
          ],
        },
      ]}
    >
      {hasGrabBar && (
        <View {...(closeOnDrag && barDragHandlers)} style={styles.grabArea}>
          <View style={styles.grabBar} />
        </View>
      )}
      {hasCloseButton && (
        <CloseButton onPress={() => layer.close()} size={21} source="Delete" style={styles.close} />
      )}
      {hasOwnScroll ? (
        <View style={styles.ownScroll}>{content}</View>
      ) : (
        <ScrollView
          keyboardShouldPersistTaps="handled"
          onContentSizeChange={(_, newHeight) => {
            contentHeight.current = newHeight;
          }}
          onLayout={({ nativeEvent }) => {
            availableHeight.current = nativeEvent.layout.height;
          }}
          overScrollMode="never"
          style={styles.content}
        >
          {content}
        </ScrollView>
      )}
    </Animated.View>
  );
}

/**
 * A movement of `dy` 20 and `dx` 5 counts. With `dx` -30 it is sideways, and a `dy` of 5 may still
 * be a tap.
 */
const isDownwards = ({ dx, dy }: PanResponderGestureState) => dy > 8 && dy > Math.abs(dx);

function useDragDown(
  layer: AnimatedModalControls,
  distance: number,
  shouldStart: (gesture: PanResponderGestureState) => boolean,
) {
  // The responder is created once and has to last through renders, so its handlers read the
  // current arguments from this ref. If they captured them directly, they would keep the first
  // `distance`, which is the window height.
  const latestArguments = useRef({ layer, distance, shouldStart });
  latestArguments.current = { layer, distance, shouldStart };
  const [responder] = useState(() => {
    // A sheet that is already closing takes no new drag, because the drag would overwrite the
    // `progress` of the closing animation.
    const shouldRespond = (_: unknown, gesture: PanResponderGestureState) =>
      !latestArguments.current.layer.isClosing() && latestArguments.current.shouldStart(gesture);
    return PanResponder.create({
      onStartShouldSetPanResponder: shouldRespond,
      onMoveShouldSetPanResponder: shouldRespond,
      // Dragging a panel of height 400 down by 100 sets `progress` to 0.75, which shifts it by
      // 100, so it follows the finger exactly. Upward movement counts as 0, so the sheet can't
      // rise above its place.
      onPanResponderMove: (_, { dy }) =>
        latestArguments.current.layer.progress.setValue(
          1 - Math.max(0, dy) / latestArguments.current.distance,
        ),
      onPanResponderRelease: (_, { dy, vy }) => {
        // A long drag or a quick flick is enough: `dy` 40 with `vy` 1 closes the sheet, `dy` 40
        // with `vy` 0.1 lets it return.
        if (dy > 150 || vy > 0.4) latestArguments.current.layer.close();
        else latestArguments.current.layer.animateIn();
      },
      // Runs instead of the release if something else takes over the gesture. Without it, the
      // sheet would stay partly lowered.
      onPanResponderTerminate: () => latestArguments.current.layer.animateIn(),
    });
  });
  return responder.panHandlers;
}

const styles = StyleSheet.create({
  panel: { flexShrink: 1, overflow: 'hidden', backgroundColor: ColorPalette.white },
  grabArea: { alignItems: 'center', paddingVertical: 10 },
  grabBar: { width: 40, height: 4, borderRadius: 2, backgroundColor: ColorPalette.gray30 },
  close: {
    position: 'absolute',
    top: 8,
    right: 8,
    zIndex: 1,
    borderRadius: 22,
    backgroundColor: 'rgba(0, 0, 0, 0.1)',
  },
  content: { flexShrink: 1 },
  ownScroll: { flex: 1 },
});
