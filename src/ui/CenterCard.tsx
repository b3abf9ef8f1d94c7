import type { ReactNode } from 'react';
import {
  Animated,
  type DimensionValue,
  type StyleProp,
  StyleSheet,
  type ViewStyle,
} from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ColorPalette } from './ColorPalette';
import { ImageManager } from './ImageManager';
import { type CloseLayer, ModalLayer, type ModalLayerProps } from './ModalLayer';
import { Touchable } from './Touchable';

interface Props extends ModalLayerProps {
  width?: DimensionValue;
  /** In the upper right corner. */
  closeButton?: boolean;
  /** Over the card's own white ground and round corners. */
  style?: StyleProp<ViewStyle>;
  children: ReactNode | ((close: CloseLayer) => ReactNode);
}

/** A white card in the middle of the screen. */
export function CenterCard({
  width = 320,
  closeButton = false,
  style,
  children,
  ...layerProps
}: Props) {
  const { top, bottom } = useSafeAreaInsets();
  return (
    <ModalLayer {...layerProps} style={styles.place}>
      {({ progress, close }) => (
        <Animated.View
          style={[
            styles.card,
            { width, marginTop: top + 16, marginBottom: bottom + 16 },
            style,
            { opacity: progress },
          ]}
        >
          {closeButton && (
            <Touchable accessibilityLabel="닫기" onPress={() => close()} style={styles.close}>
              <ImageManager size={20} source="DeleteSmall" />
            </Touchable>
          )}
          {typeof children === 'function' ? children(close) : children}
        </Animated.View>
      )}
    </ModalLayer>
  );
}

const styles = StyleSheet.create({
  place: { alignItems: 'center', justifyContent: 'center', paddingHorizontal: 16 },
  card: {
    flexShrink: 1,
    maxWidth: '100%',
    // Some lie over a bright screen.
    boxShadow: '0px 4px 24px rgba(0, 0, 0, 0.2)',
    borderRadius: 20,
    overflow: 'hidden',
    backgroundColor: ColorPalette.white,
  },
  close: {
    position: 'absolute',
    top: 2,
    right: 2,
    zIndex: 1,
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
