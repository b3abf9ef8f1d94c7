/*
 * Sizes the main gallery and wraps its slides in a paged horizontal scroller with a counter on
 * top. Scroll offsets go to `useVisiblePageIndex`, which returns the zero-based page for the
 * counter and gets a callback for moving the scroller. Slides must be as wide as the scroller,
 * because paging snaps by the scroller's own width.
 */
import { type ReactNode, useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useZumivoWindowDimensions } from '../../ui/hooks/useZumivoWindowDimensions';
import { WhiteText } from '../../ui/text/WhiteText';
import { useVisiblePageIndex } from '../../ui/visibility/useVisiblePageIndex';

/** On a tablet, a square as wide as the window would leave no room for the price. */
const maxImageHeight = 420;

/** The images are squares of the same height. */
export function useMainGallerySize() {
  // A window 360 wide gives 360 × 360, and one 768 wide gives 768 × 420.
  const { width } = useZumivoWindowDimensions();
  return { width, height: Math.min(width, maxImageHeight) };
}

export function ProductDetailMainImagesLayout({
  totalCount,
  children,
}: {
  /**
   * Passed separately, because the layout can't count the slides in an opaque node. It must match
   * the number of slides.
   */
  totalCount: number;
  children: ReactNode;
}) {
  const size = useMainGallerySize();
  const scroller = useRef<ScrollView>(null);
  // An offset means another page once the width changes: 720 is page index 2 at width 360, but
  // less than one page at 768. The callback lets the hook put the scroller back on the same page.
  const { page, updatePage } = useVisiblePageIndex(size.width, (x) =>
    scroller.current?.scrollTo({ x, animated: false }),
  );
  return (
    <View>
      <ScrollView
        ref={scroller}
        aria-label={`상품 사진 ${totalCount}장`}
        horizontal
        onScroll={({ nativeEvent }) => updatePage(nativeEvent.contentOffset.x)}
        overScrollMode="never"
        pagingEnabled
        role="group"
        scrollEventThrottle={100}
        showsHorizontalScrollIndicator={false}
        style={size}
        // Lets the arrow keys scroll the gallery.
        tabIndex={0}
      >
        {children}
      </ScrollView>
      <View pointerEvents="none" style={styles.counter}>
        <WhiteText fontSize={12} text={`${page + 1} / ${totalCount}`} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  counter: {
    position: 'absolute',
    right: 16,
    bottom: 12,
    height: 24,
    justifyContent: 'center',
    paddingHorizontal: 12,
    borderRadius: 16,
    backgroundColor: '#00000088',
  },
});
