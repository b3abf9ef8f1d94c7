import { type ComponentProps, type ReactNode, useLayoutEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TypedVerticalListWithHeaderV3 } from '../catalog/TypedVerticalListWithHeaderV3';
import { ColorPalette } from '../ui/ColorPalette';
import { BottomBar } from '../ui/screens/BottomBar';
import { SectionBoundary } from '../ui/screens/SectionBoundary';
import { IntersectionObserverProvider } from '../ui/visibility/IntersectionObserverProvider';
import { VisibilityProvider } from '../ui/visibility/VisibilityProvider';

interface Props<Row> extends Partial<ComponentProps<typeof TypedVerticalListWithHeaderV3<Row>>> {
  /**
   * The navigation bar. It is rendered before the sections, so that the keyboard focus reaches the back button first.
   */
  navbarNode?: ReactNode;
  topStickyNode?: ReactNode;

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
  listHeaderNode?: ReactNode;
  aiSearchButton?: ReactNode;

  selectedOptionFooterNode?: ReactNode;
  bottomBarNode?: ReactNode;
  /** Overlays, such as sheets. */
  children?: ReactNode;
  /** Renders the page without a list, so that the skeleton appears sooner. */
  isPlaceholder?: boolean;
}

/** One list, with the sections as its header and the related products as its rows. */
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
              // Without this setting, the list would scroll when a section changes its height.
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
  hasBand?: boolean;
  children: ReactNode;
}

/** Has no error boundary and doesn't measure its height, so that the skeleton appears sooner. */
const PlaceholderSection = ({ hasBand, children }: SectionProps) =>
  children && (
    <>
      {hasBand && <View style={styles.band} />}
      {children}
    </>
  );

/** A section of the loaded page. `hasBand` adds a gray band above the section, unless the section is empty. */
function LoadedSection({ hasBand = false, children }: SectionProps) {
  const content = useRef<View>(null);
  const [isEmpty, setIsEmpty] = useState(false);
  // Measures the section before the first paint, so that the page doesn't jump.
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
  // The bottom bar is rendered first, to get the keyboard focus before the sections.
  barFirst: { flex: 1, flexDirection: 'column-reverse' },
  // Keeps the speech bubbles of the bottom bar above the list.
  bar: { zIndex: 1 },
  band: { height: 8, backgroundColor: '#f6f6f6' },
  panel: { paddingVertical: 20, paddingHorizontal: 10, backgroundColor: ColorPalette.panel },
  rowGap: { height: 24 },
});
