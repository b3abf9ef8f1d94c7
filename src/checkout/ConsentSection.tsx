/*
 * Names the seller who receives the user's data and keeps the full policy folded away until the
 * user opens it. The policy's HTML comes from the backend, is cached per seller and is shown in a
 * web view. A web view doesn't grow with its content, so an injected script posts the page's
 * height, and the surrounding view takes it over.
 */
import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { BackendApis } from '../net/BackendApis';
import { Touchable } from '../ui/buttons/Touchable';
import { ColorPalette } from '../ui/ColorPalette';
import { useZumivoWindowDimensions } from '../ui/hooks/useZumivoWindowDimensions';
import { BaseWebView } from '../ui/screens/BaseWebView';
import { BlackText } from '../ui/text/BlackText';
import { TextAtom } from '../ui/text/TextAtom';

/**
 * The doctype matters for the height: in quirks mode the page would stretch to the web view, and a
 * short policy would report too large a height. `overflow-wrap` breaks long words that would widen
 * the page.
 */
const wrapHtml = (html: string) => `<!doctype html>
<meta name="viewport" content="width=device-width, initial-scale=1">
<style>body { margin: 0; font: 13px/1.5 sans-serif; color: ${ColorPalette.gray60}; overflow-wrap: anywhere }</style>
${html}`;
/** Reports the height of the page to the app. */
const postHeightScript = `(() => {
  const tell = () => window.ReactNativeWebView.postMessage(String(document.documentElement.offsetHeight));
  addEventListener('resize', tell);
  tell();
})(); true;`;

/** The consent to share the user's data with the seller. */
export function ConsentSection({ sellerId }: { sellerId: string }) {
  // The terms have a margin of 16 on both sides, hence `width - 32`: a window of 360 gives 328.
  const { width } = useZumivoWindowDimensions();
  const [isOpen, setIsOpen] = useState(false);
  // Used until the page first reports its height. A message of "420" sets 420, while "0" or text
  // that isn't a number keeps the current height.
  const [height, setHeight] = useState(60);
  const { data: policy } = useQuery({
    queryKey: ['orderPolicy', sellerId],
    // React Query doesn't accept `undefined` as a result, so a missing policy is stored as `null`.
    queryFn: async () => (await BackendApis.getOrderPolicy(sellerId)) ?? null,
  });
  // Hides the whole section, including the consent sentence, while the policy loads or if its name
  // or text is empty. The check must stay below the hooks, which have to run in every render.
  if (!policy?.sellerName || !policy.html) return null;
  return (
    <View>
      <Touchable aria-expanded={isOpen} onPress={() => setIsOpen(!isOpen)} style={styles.line}>
        <BlackText style={styles.seller} text={`개인정보 제공 동의 : ${policy.sellerName}`} />
        <TextAtom color={ColorPalette.gray60} text={isOpen ? '닫기' : '상세보기'} />
      </Touchable>
      {isOpen && (
        <View style={[styles.terms, { width: width - 32, height }]}>
          <BaseWebView
            bounces={false}
            injectedJavaScript={postHeightScript}
            onMessage={({ nativeEvent }) => setHeight(Number(nativeEvent.data) || height)}
            // Blocks links that would open a new window.
            onOpenWindow={() => {}}
            originWhitelist={['*']}
            overScrollMode="never"
            source={{ html: wrapHtml(policy.html) }}
          />
        </View>
      )}
      <BlackText
        fontWeight="bold"
        lineHeight={20}
        style={styles.consent}
        text="주문 내용을 확인하였으며, 정보 제공 등에 동의합니다."
      />
    </View>
  );
}

const styles = StyleSheet.create({
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 16,
    minHeight: 52,
    paddingHorizontal: 16,
  },
  seller: { flex: 1 },
  terms: { marginHorizontal: 16, marginBottom: 16 },
  consent: {
    padding: 16,
    borderTopWidth: 0.5,
    borderTopColor: ColorPalette.line,
    textAlign: 'center',
  },
});
