import { type ComponentProps, type ReactNode, useLayoutEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TypedVerticalListWithHeaderV3 } from '../catalog/TypedVerticalListWithHeaderV3';
import { BottomBar } from '../ui/BottomBar';
import { ColorPalette } from '../ui/ColorPalette';
import { IntersectionObserverProvider } from '../ui/lists/IntersectionObserverProvider';
import { VisibilityProvider } from '../ui/lists/VisibilityProvider';
import { SectionBoundary } from '../ui/SectionBoundary';

interface Props<Row> extends Partial<ComponentProps<typeof TypedVerticalListWithHeaderV3<Row>>> {
  /**
   * Overlaps the top of the page. Rendered first, so that the keyboard focus reaches the back button before the
   * sections.
   */
  navbarNode?: ReactNode;
  /** Stays visible above the list. */
  topStickyNode?: ReactNode;

  // The sections, from top to bottom.
  mainImageSliderNode?: ReactNode;
  heroSectionNode?: ReactNode;
  contextRecoNode?: ReactNode;
  myTeamDealNode?: ReactNode;
  optionSelectNode?: ReactNode;
  teamDealsNode?: ReactNode;
  reviewSectionNode?: ReactNode;
  sellerInfoNode?: ReactNode;
  bodyNode?: ReactNode;
  informationNode?: ReactNode;
  openTeamDealSection?: ReactNode;
  /** The title above the related products. */
  listHeaderNode?: ReactNode;
  aiSearchButton?: ReactNode;

  selectedOptionFooterNode?: ReactNode;
  bottomBarNode?: ReactNode;
  /** Overlays of the page, such as sheets. */
  children?: ReactNode;
  /**
   * Whether to render a skeleton of the page. The skeleton has no list, because a list needs time to measure itself.
   */
  isPlaceholder?: boolean;
}

/** The layout of the product page: one list with the sections as its header and the related products as its rows. */
export function ProductDetailScreenBodyLayout<Row>({
  navbarNode,
  topStickyNode,
  mainImageSliderNode,
  heroSectionNode,
  contextRecoNode,
  myTeamDealNode,
  optionSelectNode,
  teamDealsNode,
  reviewSectionNode,
  sellerInfoNode,
  bodyNode,
  informationNode,
  openTeamDealSection,
  listHeaderNode,
  aiSearchButton,
  selectedOptionFooterNode,
  bottomBarNode,
  children,
  isPlaceholder = false,
  onScroll,
  onLayout,
  onContentSizeChange,
  ...listProps
}: Props<Row>) {
  const Section = isPlaceholder ? PlaceholderSection : LoadedSection;
  const header = (
    <View>
      <Section>{mainImageSliderNode}</Section>
      <Section>{heroSectionNode}</Section>
      <Section hasBand>{contextRecoNode}</Section>
      <Section hasBand>{myTeamDealNode}</Section>
      <Section hasBand>{optionSelectNode}</Section>
      <Section hasBand>{teamDealsNode}</Section>
      <Section hasBand>{reviewSectionNode}</Section>
      <Section hasBand>{sellerInfoNode}</Section>
      <Section hasBand>{bodyNode}</Section>
      <Section>{informationNode}</Section>
      <Section hasBand>{openTeamDealSection}</Section>
      <Section hasBand>{listHeaderNode}</Section>
      <Section>{aiSearchButton && <View style={styles.panel}>{aiSearchButton}</View>}</Section>
    </View>
  );
  if (isPlaceholder) {
    return (
      <View style={styles.page} testID="product-page">
        {header}
        {children}
      </View>
    );
  }
  return (
    <View style={styles.page} testID="product-page">
      {navbarNode}
      <Section>{topStickyNode}</Section>
      <View style={styles.barFirst}>
        <View style={styles.bar}>
          <BottomBar>
            <Section>{selectedOptionFooterNode}</Section>
            <Section>{bottomBarNode}</Section>
          </BottomBar>
        </View>
        <IntersectionObserverProvider
          onContentSizeChange={onContentSizeChange}
          onLayout={onLayout}
          onScroll={onScroll}
        >
          {({ scrollViewProps }) => (
            <TypedVerticalListWithHeaderV3<Row>
              data={[]}
              ItemSeparatorComponent={RowGap}
              ListHeaderComponent={header}
              // Disabled. Otherwise, the list would scroll when a section changes its height, even while the user is
              // reading.
              maintainVisibleContentPosition={{ disabled: true }}
              onEndReachedThreshold={0.1}
              {...listProps}
              {...scrollViewProps}
            />
          )}
        </IntersectionObserverProvider>
      </View>
      {children}
    </View>
  );
}

interface SectionProps {
  /** Whether to show a gray band above the section. */
  hasBand?: boolean;
  children: ReactNode;
}

/**
 * A section of the skeleton. It has no error boundary and isn't measured, so the skeleton appears right after the tap.
 */
const PlaceholderSection = ({ hasBand, children }: SectionProps) =>
  children && (
    <>
      {hasBand && <View style={styles.band} />}
      {children}
    </>
  );

/**
 * A section of the loaded page. If the section fails, the other sections still work. An empty section has no gray band.
 */
function LoadedSection({ hasBand = false, children }: SectionProps) {
  const content = useRef<View>(null);
  const [isEmpty, setIsEmpty] = useState(false);
  // Measured before the first paint, so that the page doesn't jump. The test renderer has no `getBoundingClientRect`.
  useLayoutEffect(() => setIsEmpty(content.current?.getBoundingClientRect?.().height === 0), []);
  if (!children) return null;
  return (
    <>
      {hasBand && !isEmpty && <View style={styles.band} />}
      <VisibilityProvider
        onLayout={({ nativeEvent }) => setIsEmpty(nativeEvent.layout.height === 0)}
        ref={content}
      >
        <SectionBoundary>{children}</SectionBoundary>
      </VisibilityProvider>
    </>
  );
}

const RowGap = () => <View style={styles.rowGap} />;

const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden', backgroundColor: ColorPalette.white },
  // The bottom bar is rendered first, so that the keyboard focus reaches the purchase buttons before the sections.
  barFirst: { flex: 1, flexDirection: 'column-reverse' },
  // The bubbles of the bottom bar overlap the list.
  bar: { zIndex: 1 },
  band: { height: 8, backgroundColor: '#f6f6f6' },
  panel: { paddingVertical: 20, paddingHorizontal: 10, backgroundColor: ColorPalette.panel },
  rowGap: { height: 24 },
});
