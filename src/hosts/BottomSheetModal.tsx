import { StyleSheet, View } from 'react-native';
import type { WebViewProps } from '../platform/WebView';
import { Touchable } from '../ui/buttons/Touchable';
import { ColorPalette } from '../ui/ColorPalette';
import { useZumivoWindowDimensions } from '../ui/hooks/useZumivoWindowDimensions';
import { Sheet } from '../ui/modals/Sheet';
import { BlackText } from '../ui/text/BlackText';
import { defaultWebViewProps } from '../webview/defaultWebViewProps';
import { PlainPage } from '../webview/PlainPage';
import { BOTTOM_SHEET_INJECTED_JS } from '../webview/previewScript';

interface Props {
  /** The sheet is open while `url` is defined. */
  url?: string;
  onClose: () => void;
  shouldLoad: WebViewProps['onShouldStartLoadWithRequest'];
}

const visibleAreaAbove = 280;

/** Sheet that previews a page of another shop. Taps on the page do nothing. */
export function BottomSheetModal({ url, onClose, shouldLoad }: Props) {
  const { height } = useZumivoWindowDimensions();
  return (
    <Sheet
      borderRadius={12}
      closeOnDrag={false}
      backdropOpacity={0.5}
      hasOwnScroll
      height={height - visibleAreaAbove}
      name="상품 미리보기"
      onClose={onClose}
      visible={url !== undefined}
    >
      {(close) => (
        <>
          <View style={styles.header}>
            <Touchable onPress={() => close()} style={styles.close}>
              <BlackText fontSize={16} text="닫기" />
            </Touchable>
          </View>
          <PlainPage
            {...defaultWebViewProps}
            url={url ?? ''}
            injectedJavaScript={BOTTOM_SHEET_INJECTED_JS}
            onShouldStartLoadWithRequest={shouldLoad}
          />
        </>
      )}
    </Sheet>
  );
}

const styles = StyleSheet.create({
  header: {
    height: 50,
    alignItems: 'flex-end',
    borderBottomWidth: 1,
    borderBottomColor: ColorPalette.hairline,
  },
  close: { height: '100%', justifyContent: 'center', paddingHorizontal: 16 },
});
