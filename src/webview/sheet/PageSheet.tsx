/*
 * Renders one web page in a sheet at the bottom of a transparent modal, in one of two forms. A
 * draggable sheet takes its animated height and gesture handlers from `useSheetHeight`; a fixed
 * sheet computes its height from the requested percentage and shows a separate close button. Both
 * fit into the window height without the safe areas, and both close through the same `onClose`.
 */
import { Animated, Pressable, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { WebViewMessageEvent } from '../../platform/WebView';
import { Touchable } from '../../ui/buttons/Touchable';
import { ColorPalette } from '../../ui/ColorPalette';
import { useZumivoWindowDimensions } from '../../ui/hooks/useZumivoWindowDimensions';
import { KeyboardAvoider } from '../../ui/inputs/KeyboardAvoider';
import { ScreenModal } from '../../ui/modals/ScreenModal';
import { BlackText } from '../../ui/text/BlackText';
import type { GlobalBottomSheet } from '../GlobalBottomSheetStore';
import { SheetWebView } from './SheetWebView';
import { useSheetHeight } from './useSheetHeight';

/**
 * The contract shared by the sheet components: they receive the request as data, report messages
 * from the page, and leave closing to the owner.
 */
export interface SheetProps {
  sheet: GlobalBottomSheet;
  onClose: () => void;
  onMessage: (event: WebViewMessageEvent) => void;
}

/** A web page in a sheet. The user can drag the sheet, unless `isFrom` is `bottomSheet`. */
export function PageSheet({ sheet, onClose, onMessage }: SheetProps) {
  // A `bottomSheetHeight` of 0 stands for "no height requested", see `heightShare`.
  const { url = '', isFrom, bottomSheetHeight = 0, injectedJavaScript, userAgent } = sheet;
  const isFixed = isFrom === 'bottomSheet';
  const { top, bottom } = useSafeAreaInsets();
  const availableHeight = useZumivoWindowDimensions().height - top - bottom;
  // Hooks can't be called conditionally, so this also runs for a fixed sheet, which then uses
  // neither the height nor the handlers.
  const { height, panHandlers } = useSheetHeight(availableHeight, onClose);
  // The requested height is a percentage: 40 becomes 0.4 of the available height. Zero, negative
  // or absent values give 0.7.
  const heightShare = bottomSheetHeight > 0 ? bottomSheetHeight / 100 : 0.7;

  // The backdrop lies behind the sheet and closes it on a tap. `box-none` is needed because the
  // keyboard avoider covers the backdrop: without it, taps beside the sheet wouldn't get through.
  // The drag handlers sit on the header alone, so scrolling inside the web page doesn't move the
  // sheet.
  return (
    <ScreenModal aria-label="웹페이지" onRequestClose={onClose} transparent>
      <Pressable
        accessibilityLabel="닫기"
        onPress={onClose}
        style={[StyleSheet.absoluteFill, !isFixed && styles.dim]}
      />
      <KeyboardAvoider pointerEvents="box-none" style={[styles.place, { paddingTop: top }]}>
        {isFixed && (
          <Touchable onPress={onClose} style={styles.close}>
            <BlackText fontSize={15} fontWeight="bold" text="닫기" />
          </Touchable>
        )}
        <Animated.View
          style={[
            styles.sheet,
            {
              height: isFixed ? Math.floor(availableHeight * heightShare) : height,
              paddingBottom: bottom,
            },
          ]}
        >
          <View {...(!isFixed && panHandlers)} style={styles.header}>
            {!isFixed && <View style={styles.grip} />}
          </View>
          <SheetWebView
            url={url}
            canRetry
            injectedJavaScript={injectedJavaScript}
            onMessage={onMessage}
            userAgent={userAgent}
          />
        </Animated.View>
      </KeyboardAvoider>
    </ScreenModal>
  );
}

/**
 * `flexShrink` lets the sheet give up height when the keyboard takes space, instead of overflowing
 * the top. `overflow: 'hidden'` clips the web page to the rounded corners.
 */
const styles = StyleSheet.create({
  dim: { backgroundColor: 'rgba(0, 0, 0, 0.5)' },
  place: { flex: 1, justifyContent: 'flex-end' },
  close: {
    alignSelf: 'flex-start',
    minHeight: 44,
    justifyContent: 'center',
    marginLeft: 16,
    marginBottom: 16,
    paddingHorizontal: 16,
    borderRadius: 22,
    backgroundColor: ColorPalette.white,
    boxShadow: '0 1px 6px rgba(0, 0, 0, 0.25)',
  },
  sheet: {
    flexShrink: 1,
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
    overflow: 'hidden',
    backgroundColor: ColorPalette.white,
  },
  header: { minHeight: 32, alignItems: 'center', justifyContent: 'center' },
  grip: { width: 50, height: 4, borderRadius: 2, backgroundColor: ColorPalette.border },
});
