import type { ReactNode } from 'react';
import {
  Animated,
  type DimensionValue,
  ScrollView,
  type StyleProp,
  StyleSheet,
  type ViewStyle,
} from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { CloseButton } from '../buttons/CloseButton';
import { ColorPalette } from '../ColorPalette';
import { AnimatedModal, type AnimatedModalProps, type CloseAnimatedModal } from './AnimatedModal';

interface Props extends AnimatedModalProps {
  width?: DimensionValue;
  hasCloseButton?: boolean;
  /** Omits the white background, for content that has its own. */
  isTransparent?: boolean;
  /** Whether the content has its own scroll view. Otherwise, the whole card scrolls. */
  hasOwnScroll?: boolean;
  style?: StyleProp<ViewStyle>;
  children: ReactNode | ((close: CloseAnimatedModal) => ReactNode);
}

/** A card in the middle of the screen, for example for a notice. */
export function CenteredModal({
  width = 320,
  hasCloseButton = false,
  isTransparent = false,
  hasOwnScroll = false,
  style,
  children,
  ...layerProps
}: Props) {
  const { top, bottom } = useSafeAreaInsets();
  const { borderRadius = isTransparent ? 0 : 20, ...contentStyle } =
    StyleSheet.flatten(style) ?? {};
  return (
    <AnimatedModal {...layerProps} style={styles.position}>
      {({ progress, close }) => {
        const content = typeof children === 'function' ? children(close) : children;
        return (
          <Animated.View
            style={[
              styles.room,
              !isTransparent && styles.card,
              { width, marginTop: top + 16, marginBottom: bottom + 16 },
              { borderRadius },
              hasOwnScroll && contentStyle,
              { opacity: progress },
            ]}
          >
            {hasCloseButton && <CloseButton onPress={() => close()} style={styles.close} />}
            {hasOwnScroll ? (
              content
            ) : (
              <ScrollView
                contentContainerStyle={contentStyle}
                keyboardShouldPersistTaps="handled"
                style={styles.scroller}
              >
                {content}
              </ScrollView>
            )}
          </Animated.View>
        );
      }}
    </AnimatedModal>
  );
}

const styles = StyleSheet.create({
  position: { alignItems: 'center', justifyContent: 'center', paddingHorizontal: 16 },
  room: { flexShrink: 1, maxWidth: '100%' },
  card: {
    boxShadow: '0px 4px 24px rgba(0, 0, 0, 0.2)',
    overflow: 'hidden',
    backgroundColor: ColorPalette.white,
  },
  scroller: { flexGrow: 0, flexShrink: 1 },
  close: { position: 'absolute', top: 2, right: 2, zIndex: 1 },
});
