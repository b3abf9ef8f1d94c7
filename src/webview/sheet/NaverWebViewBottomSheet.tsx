import { observer } from 'mobx-react-lite';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { WebViewHandle, WebViewMessageEvent } from '../../platform/WebView';
import { Touchable } from '../../ui/buttons/Touchable';
import { ColorPalette } from '../../ui/ColorPalette';
import { KeyboardAvoider } from '../../ui/inputs/KeyboardAvoider';
import { ScreenModal } from '../../ui/modals/ScreenModal';
import { ImageManager } from '../../ui/pictures/ImageManager';
import { WhiteText } from '../../ui/text/WhiteText';
import { type GlobalBottomSheet, GlobalBottomSheetStore } from '../GlobalBottomSheetStore';
import { outsideShopEvents } from '../outsideShopEvents';
import { type PageMessage, parsePageMessage } from '../PageMessage';
import {
  getOutsideShopPageType,
  isNaverPDP,
  type OutsideShopPageType,
} from './getOutsideShopPageType';
import { SheetCloseButton } from './SheetCloseButton';
import { SheetWebView } from './SheetWebView';

/** How long a product page needs to render after its URL has changed. */
const productRenderMs = 500;
const contactRenderMs = 200;
/** Timeout for reading the product's data, during which the page is hidden. */
const extractionTimeoutMs = 20_000;
/** Delay before closing, so that our web page receives `naverExtraction:finish` first. */
const closeDelayMs = 50;

/** Returns a script that calls a function from `injectedJavaScript`, if the function exists. */
const createCallScript = (name: string) => `try { window.Zumivo?.Naver?.${name}?.(); } catch {}`;

const close = () => GlobalBottomSheetStore.setVisible(false);

interface SearchProps {
  sheet: GlobalBottomSheet;
}

/**
 * Lets the user select a product in another company's shop. The data comes from the product page and the seller's
 * contact page.
 */
function OutsideShopSearch({ sheet }: SearchProps) {
  const { url = '', injectedJavaScript: script = '', userAgent, isFrom } = sheet;
  const insets = useSafeAreaInsets();
  const view = useRef<WebViewHandle>(null);
  const [kind, setKind] = useState<OutsideShopPageType>('OTHER');
  const [hasHint, setHasHint] = useState(true);
  const [isReading, setIsReading] = useState(false);
  /** Data from the product page. */
  const product = useRef<object | null>(null);
  /** Whether the app has read both the product page and the contact page. */
  const isRead = useRef(false);

  useEffect(() => {
    if (!isReading) return;
    const timer = setTimeout(() => setIsReading(false), extractionTimeoutMs);
    return () => clearTimeout(timer);
  }, [isReading]);

  const run = (...scripts: string[]) =>
    view.current?.injectJavaScript(`${[script, ...scripts].join('\n')}\ntrue;`);

  const handleNavigation = ({ url: address }: { url: string }) => {
    const pageKind = getOutsideShopPageType(address);
    setKind(pageKind);
    if (pageKind === 'PDP_DETAIL' && product.current && !isRead.current) {
      run(`setTimeout(() => { ${createCallScript('parseV1_Detail')} }, ${contactRenderMs});`);
    }
    if (script && isNaverPDP(address)) setTimeout(run, productRenderMs);
  };

  const extractProduct = () => {
    product.current = null;
    isRead.current = false;
    setIsReading(true);
    outsideShopEvents.publish({ type: 'naverExtraction:start' });
    run(createCallScript('parseV1'));
  };

  const handleMessage = ({ nativeEvent }: WebViewMessageEvent) => {
    const { type, data }: Partial<PageMessage> = parsePageMessage(nativeEvent.data) ?? {};
    if (type === 'naverExtraction:closeSheet' || type === 'close') close();
    else if (type === 'naverProductPDPParsed' && data) {
      product.current = data;
      view.current?.injectJavaScript(`${createCallScript('navigateToContactViaAnchor')} true;`);
    } else if (type === 'naverProductPDPDetailParsed' && data && !isRead.current) {
      isRead.current = true;
      const merged = { ...product.current, ...data };
      outsideShopEvents.publish({ type: 'naverProductMerged', data: merged });
      outsideShopEvents.publish({ type: 'naverExtraction:finish' });
      setTimeout(close, closeDelayMs);
    }
  };

  return (
    <ScreenModal
      animationType={isFrom === 'bottomSheet' ? 'none' : 'slide'}
      aria-label="네이버 쇼핑"
      onRequestClose={close}
      transparent
    >
      <KeyboardAvoider style={[styles.backdrop, isReading && styles.invisible]}>
        <View style={[styles.card, { paddingTop: insets.top, marginBottom: insets.bottom }]}>
          <SheetCloseButton onPress={close} />
          <SheetWebView
            url={url}
            minErrorStatus={500}
            injectedJavaScript={script}
            isHidden={isReading}
            onMessage={handleMessage}
            onNavigationStateChange={handleNavigation}
            ref={view}
            userAgent={userAgent}
          />
          {kind === 'PLP' && hasHint && (
            <View style={styles.hint}>
              <WhiteText
                lineHeight={20}
                style={styles.hintText}
                text="원하는 상품을 검색해 상세페이지에서 등록하세요"
              />
              <Touchable
                accessibilityLabel="안내 닫기"
                onPress={() => setHasHint(false)}
                style={styles.closeHint}
              >
                <ImageManager size={16} source="DeleteSmall" />
              </Touchable>
            </View>
          )}
          {kind === 'PDP' && (
            <View style={styles.bar}>
              <Touchable onPress={extractProduct} style={styles.register}>
                <WhiteText fontSize={16} fontWeight="bold" text="이 상품 등록하기" />
              </Touchable>
            </View>
          )}
        </View>
      </KeyboardAvoider>
    </ScreenModal>
  );
}

export const NaverWebViewBottomSheet = observer(function NaverWebViewBottomSheet() {
  const { sheet } = GlobalBottomSheetStore;
  return sheet.visible ? <OutsideShopSearch key={sheet.request} sheet={sheet} /> : null;
});

const styles = StyleSheet.create({
  backdrop: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.5)',
  },
  invisible: { opacity: 0, pointerEvents: 'none' },
  card: {
    width: '90%',
    height: '90%',
    borderRadius: 16,
    overflow: 'hidden',
    backgroundColor: ColorPalette.white,
  },
  hint: {
    position: 'absolute',
    right: 12,
    bottom: 24,
    left: 12,
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: 16,
    borderRadius: 12,
    backgroundColor: 'rgba(0, 0, 0, 0.75)',
  },
  hintText: { flex: 1, paddingVertical: 12 },
  closeHint: { minWidth: 44, minHeight: 44, alignItems: 'center', justifyContent: 'center' },
  bar: { padding: 12, backgroundColor: ColorPalette.white },
  register: {
    minHeight: 52,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 12,
    backgroundColor: '#ff3b5c',
  },
});
