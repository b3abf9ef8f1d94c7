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
import { CloseButton } from './CloseButton';
import { ColorPalette } from './ColorPalette';
import { type CloseLayer, type Layer, ModalLayer, type ModalLayerProps } from './ModalLayer';
import { useZumivoWindowDimensions } from './useZumivoWindowDimensions';

interface PanelProps {
  closeOnDrag?: boolean;
  /** The bar that invites to drag. A sheet whose picture reaches its top edge goes without. */
  grabBar?: boolean;
  /** A round button in the upper right corner. */
  closeButton?: boolean;
  /** Otherwise the sheet is as high as its content. What does not fit on the screen is scrolled. */
  height?: number;
  borderRadius?: number;
  /** The content is a list that scrolls by itself: give a `height`. The sheet is then dragged by its bar alone. */
  hasOwnScroll?: boolean;
  children: ReactNode | ((close: CloseLayer) => ReactNode);
}

/** A white sheet that comes up from the bottom edge. */
export function Sheet({
  visible,
  name,
  onClose,
  closeOnTapOutside,
  dim = 0.4,
  closeOnDrag = true,
  ...panelProps
}: ModalLayerProps & PanelProps) {
  const { top } = useSafeAreaInsets();
  return (
    <ModalLayer
      closeOnTapOutside={closeOnTapOutside}
      dim={dim}
      name={name}
      onClose={onClose}
      style={{ justifyContent: 'flex-end', paddingTop: top + 24 }}
      visible={visible}
    >
      {(layer) => <Panel {...panelProps} closeOnDrag={closeOnDrag && !!onClose} layer={layer} />}
    </ModalLayer>
  );
}

function Panel({
  closeOnDrag,
  grabBar = closeOnDrag,
  closeButton = false,
  height,
  borderRadius = 20,
  hasOwnScroll = false,
  children,
  layer,
}: PanelProps & { layer: Layer }) {
  const { bottom } = useSafeAreaInsets();
  const window = useZumivoWindowDimensions();
  const [distance, setDistance] = useState(window.height);
  const room = useRef(0);
  const contentHeight = useRef(0);
  const fits = () => !hasOwnScroll && contentHeight.current <= room.current + 1;

  const dragBar = useDragDown(layer, distance, () => true);
  const dragPanel = useDragDown(layer, distance, (gesture) => isDownwards(gesture) && fits());
  const content = typeof children === 'function' ? children(layer.close) : children;
  return (
    <Animated.View
      {...(closeOnDrag && dragPanel)}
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
      {grabBar && (
        <View {...(closeOnDrag && dragBar)} style={styles.grabArea}>
          <View style={styles.grabBar} />
        </View>
      )}
      {closeButton && (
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
            room.current = nativeEvent.layout.height;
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

const isDownwards = ({ dx, dy }: PanResponderGestureState) => dy > 8 && dy > Math.abs(dx);

/** The sheet follows the finger down and leaves when it was drawn far or fast enough. */
function useDragDown(
  layer: Layer,
  distance: number,
  begins: (gesture: PanResponderGestureState) => boolean,
) {
  const latest = useRef({ layer, distance, begins });
  latest.current = { layer, distance, begins };
  const [responder] = useState(() => {
    const takes = (_: unknown, gesture: PanResponderGestureState) =>
      !latest.current.layer.isLeaving() && latest.current.begins(gesture);
    return PanResponder.create({
      onStartShouldSetPanResponder: takes,
      onMoveShouldSetPanResponder: takes,
      onPanResponderMove: (_, { dy }) =>
        latest.current.layer.progress.setValue(1 - Math.max(0, dy) / latest.current.distance),
      onPanResponderRelease: (_, { dy, vy }) => {
        if (dy > 150 || vy > 0.4) latest.current.layer.close();
        else latest.current.layer.settle();
      },
      onPanResponderTerminate: () => latest.current.layer.settle(),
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
