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
import { CrossButton } from './CrossButton';
import { type CloseLayer, ModalLayer, type ModalLayerProps } from './ModalLayer';

interface Props extends ModalLayerProps {
  width?: DimensionValue;
  /** In the upper right corner. */
  closeButton?: boolean;
  /** Without the white ground, for a card with something above it. */
  isBare?: boolean;
  /** Over the card's own look. */
  style?: StyleProp<ViewStyle>;
  children: ReactNode | ((close: CloseLayer) => ReactNode);
}

/** A white card in the middle of the screen. */
export function CenterCard({
  width = 320,
  closeButton = false,
  isBare = false,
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
            styles.room,
            !isBare && styles.card,
            { width, marginTop: top + 16, marginBottom: bottom + 16 },
            style,
            { opacity: progress },
          ]}
        >
          {closeButton && <CrossButton onPress={() => close()} style={styles.close} />}
          {typeof children === 'function' ? children(close) : children}
        </Animated.View>
      )}
    </ModalLayer>
  );
}

const styles = StyleSheet.create({
  place: { alignItems: 'center', justifyContent: 'center', paddingHorizontal: 16 },
  room: { flexShrink: 1, maxWidth: '100%' },
  card: {
    // Some lie over a bright screen.
    boxShadow: '0px 4px 24px rgba(0, 0, 0, 0.2)',
    borderRadius: 20,
    overflow: 'hidden',
    backgroundColor: ColorPalette.white,
  },
  close: { position: 'absolute', top: 2, right: 2, zIndex: 1 },
});
