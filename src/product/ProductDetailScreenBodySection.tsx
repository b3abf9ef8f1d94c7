/*
 * Loads the seller's description when the user comes near it and shows it in a web view, either as
 * a box of limited height in the page or enlarged to the full screen. An invisible marker above
 * the section triggers the query, whose HTML is wrapped for the sandbox and becomes the source of
 * the web view. Messages from the web view then pass through `nextDescriptionHeight`, which
 * decides the height of the small box from the user's test group.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { observer } from 'mobx-react-lite';
import { useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { graphql } from 'react-relay';
import { AB } from '../stores/experiments/AB';
import { UserStore } from '../stores/UserStore';
import { Touchable } from '../ui/buttons/Touchable';
import { ColorPalette } from '../ui/ColorPalette';
import { useZumivoWindowDimensions } from '../ui/hooks/useZumivoWindowDimensions';
import { ListStateView } from '../ui/lists/ListStateView';
import { useRelayQuery } from '../ui/loading/useRelayQuery';
import { ImageManager } from '../ui/pictures/ImageManager';
import { BaseWebView } from '../ui/screens/BaseWebView';
import { ItemScreenTitleText } from '../ui/screens/ItemScreenTitleText';
import { RedText } from '../ui/text/RedText';
import { InView } from '../ui/visibility/InView';
import { UnloadableView } from '../ui/visibility/UnloadWhenBuried';
import type { ProductDetailScreenBodySectionQuery } from './__generated__/ProductDetailScreenBodySectionQuery.graphql';
import { sandboxBaseUrl, sandboxHtml } from './sandboxHtml';
import { useProductDetailBodyHtml } from './useProductDetailBodyHtml';

/**
 * Used until a message changes the height, and for users outside of group B.
 */
const defaultDescriptionHeight = 800;
/**
 * A longer description is cut off in the page and can be read in full in the enlarged view.
 */
const maxDescriptionHeight = 2400;
/** Starts loading the description early, because that takes a while on a slow connection. */
const preloadDistance = 1200;

/** `message` is usually the height of the description. Embedded video players can send any text. */
export function nextDescriptionHeight(message: string, height: number): number {
  const toggle = UserStore.toggles.find(({ pdpDetailImageExpV4 }) => pdpDetailImageExpV4);
  // Without a running test, messages have no effect on the height.
  if (!toggle) return height;
  const group = AB(UserStore.userId, '0131pdpDetailImageExpV4', toggle.abRatio);
  if (group !== 'b') return defaultDescriptionHeight;
  // Text that isn't a number becomes NaN, which fails the comparison just as zero and negative
  // numbers do, so the height stays. With a height of 700, "600" gives 600, "5000" gives 2400 and
  // "a word" gives 700.
  const measured = Number(message);
  return measured > 0 ? Math.min(measured, maxDescriptionHeight) : height;
}

interface Props {
  productId: string;
  /** Whether the description is enlarged to the full screen. */
  isExtended?: boolean;
  /**
   * Enlarges the small description or closes the enlarged one; the parent decides which by the
   * handler that it passes.
   */
  onPress: () => void;
}

/**
 * Shows the seller's description of the product. The HTML has a foreign origin, so it can't access the user's session.
 */
export const ProductDetailScreenBodySection = observer(function ProductDetailScreenBodySection({
  productId,
  isExtended = false,
  onPress,
}: Props) {
  const { width } = useZumivoWindowDimensions();
  const { top, bottom } = useSafeAreaInsets();
  // Applies to the small box. The enlarged one fills the screen instead.
  const [height, setHeight] = useState(defaultDescriptionHeight);
  // The enlarged description is visible at once, so it doesn't wait for the marker. Nothing sets
  // this back to false, so scrolling away keeps the loaded description.
  const [isNear, setIsNear] = useState(isExtended);
  // Without variables, the query waits. They appear as soon as `isNear` is true.
  const { data, hasFailed, retry } = useRelayQuery<ProductDetailScreenBodySectionQuery>(
    graphql`
      query ProductDetailScreenBodySectionQuery($productId: String!) {
        product(_id: $productId) {
          ...useProductDetailBodyHtml_Product
        }
      }
    `,
    isNear ? { productId } : undefined,
  );
  const html = useProductDetailBodyHtml(data?.product);
  // Keeps the same object between renders. A new one on each change of the height could make the
  // web view load the page again, which would then report its height once more.
  const source = useMemo(
    () => html && { html: sandboxHtml(html, isExtended), baseUrl: sandboxBaseUrl },
    [html, isExtended],
  );
  // The product has no description. An empty box keeps the height that was reserved, so the
  // sections below don't jump. The enlarged view goes on instead, because it needs its buttons for
  // closing.
  if (data && !source && !isExtended) return <View style={[styles.section, { height }]} />;
  // In the small version, a transparent view covers the web view and takes the touches, so that a
  // swipe scrolls the product page and not the description. The height is updated from the
  // previous one, so an unusable message keeps the latest valid height even if several arrive
  // before a render.
  return (
    <UnloadableView
      style={[
        styles.section,
        isExtended && [styles.extended, { paddingTop: top, paddingBottom: bottom }],
      ]}
    >
      {!isNear && (
        <InView intersectRatio={0} onInView={() => setIsNear(true)} style={styles.approach} />
      )}
      <View style={styles.header}>
        <ItemScreenTitleText text="상품정보" />
        {isExtended && (
          <Touchable accessibilityLabel="확대보기 닫기" onPress={onPress} style={styles.close}>
            <ImageManager size={20} source="DeleteSmall" />
          </Touchable>
        )}
      </View>
      <View style={[styles.box, isExtended ? styles.filling : { height }]}>
        {isNear && !data && (
          <ListStateView count={0} hasFailed={hasFailed} isLoading={!hasFailed} onRetry={retry} />
        )}
        {source && (
          <BaseWebView
            decelerationRate={0.99}
            onMessage={({ nativeEvent }) =>
              setHeight((previousHeight) => nextDescriptionHeight(nativeEvent.data, previousHeight))
            }
            // Disables the links in the description.
            onOpenWindow={() => {}}
            onShouldStartLoadWithRequest={() => false}
            originWhitelist={['*']}
            showsHorizontalScrollIndicator={false}
            source={source}
            style={{ width, backgroundColor: ColorPalette.ground }}
          />
        )}
        {source && !isExtended && <View style={StyleSheet.absoluteFill} />}
      </View>
      <LinearGradient
        colors={['#FFFFFF00', '#000000CC']}
        style={[styles.strip, isExtended ? styles.stripBelow : styles.stripOver]}
      >
        <Touchable activeOpacity={0.8} onPress={onPress} style={styles.button}>
          <RedText
            fontSize={18}
            fontWeight="bold"
            text={isExtended ? '확대보기 닫기' : '상품 상세 확대보기 '}
          />
          {!isExtended && <RedText fontSize={21} fontWeight="bold" text="+" />}
        </Touchable>
      </LinearGradient>
    </UnloadableView>
  );
});

/**
 * `approach` begins 1200 above the section, which makes the marker visible that much earlier. It
 * lies over the sections above, so it must not take touches. `stripOver` places the button over
 * the lower end of the small box, whereas `stripBelow` leaves it under the enlarged description,
 * where it covers no text.
 */
const styles = StyleSheet.create({
  section: { backgroundColor: ColorPalette.white },
  extended: { flex: 1 },
  approach: {
    position: 'absolute',
    top: -preloadDistance,
    right: 0,
    bottom: 0,
    left: 0,
    pointerEvents: 'none',
  },
  header: { justifyContent: 'center' },
  close: { position: 'absolute', right: 4, padding: 12 },
  box: { overflow: 'hidden', borderTopWidth: 0.5, borderColor: '#DDDDDD' },
  filling: { flex: 1 },
  strip: { paddingVertical: 12, paddingHorizontal: 16 },
  stripOver: { position: 'absolute', right: 0, bottom: 0, left: 0 },
  stripBelow: { borderTopWidth: 0.5, borderColor: '#DDDDDD' },
  button: {
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 12,
    backgroundColor: ColorPalette.white,
    boxShadow: '0 1px 3px rgba(0, 0, 0, 0.2)',
  },
});
