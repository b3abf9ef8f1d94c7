import type { MaterialTopTabBarProps } from '@react-navigation/material-top-tabs';
import { memo, useCallback, useEffect, useRef } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { useTabHighlight } from '../navigation/useTabHighlight';
import { BundledPicture } from '../platform/BundledPicture';
import { RemotePicture } from '../platform/RemotePicture';
import { ColorPalette } from '../ui/ColorPalette';
import { useZumivoWindowDimensions } from '../ui/hooks/useZumivoWindowDimensions';
import { startPictures } from '../ui/pictures/startPictures';
import { TextAtom } from '../ui/text/TextAtom';
import type { HomeTab } from './homeTabs';

const red = ColorPalette.dealRed;

function TabLabel({ tab, isActive }: { tab: HomeTab; isActive: boolean }) {
  const { name, picture } = tab;
  if (typeof picture === 'string') {
    return <BundledPicture source={startPictures[picture]} style={styles.lettering} />;
  }
  if (picture) {
    return (
      <RemotePicture
        fit="contain"
        style={[styles.picture, { marginTop: picture.top }]}
        uri={picture.uri}
      />
    );
  }
  return (
    <TextAtom
      color={isActive ? red : '#666'}
      fontSize={16}
      fontWeight={isActive ? 'bold' : 'normal'}
      numberOfLines={1}
      text={name}
    />
  );
}

type TabLayouts = Record<string, { x: number; width: number }>;

interface TabButtonProps {
  tab: HomeTab;
  routeKey: string;
  isActive: boolean;
  /** A tapped tab is highlighted at once, even before it opens. */
  isHighlighted: boolean;
  /** Layouts by route key, for scrolling to the open tab. */
  tabLayouts: TabLayouts;
  openTab: (key: string) => void;
}

/** Memoized, because the surrounding navigators re-render the home screen several times during start-up. */
const TabButton = memo(function TabButton(props: TabButtonProps) {
  const { tab, routeKey, isActive, isHighlighted, tabLayouts, openTab } = props;
  return (
    <Pressable
      accessibilityLabel={tab.name}
      accessibilityRole="tab"
      android_ripple={{ color: ColorPalette.gray20 }}
      aria-selected={isActive}
      onLayout={({ nativeEvent }) => {
        tabLayouts[routeKey] = nativeEvent.layout;
      }}
      onPress={() => openTab(routeKey)}
      style={styles.tab}
    >
      <TabLabel isActive={isHighlighted} tab={tab} />
      {isHighlighted && <View style={[styles.line, { backgroundColor: tab.color ?? red }]} />}
    </Pressable>
  );
});

export function HomeTabBar({ state, jumpTo, tabs }: MaterialTopTabBarProps & { tabs: HomeTab[] }) {
  const { width } = useZumivoWindowDimensions();
  const row = useRef<ScrollView>(null);
  const tabLayouts = useRef<TabLayouts>({});
  const activeKey = state.routes[state.index]!.key;
  const { highlightedTab, openAfterHighlight } = useTabHighlight(activeKey);
  const openTab = useCallback(
    (key: string) => openAfterHighlight(key, () => jumpTo(key)),
    [openAfterHighlight, jumpTo],
  );
  const scrollToActiveTab = (animated: boolean) => {
    const layout = tabLayouts.current[activeKey];
    if (layout) row.current?.scrollTo({ x: layout.x - (width - layout.width) / 2, animated });
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: scrolls when another tab opens
  useEffect(() => scrollToActiveTab(true), [activeKey]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: scrolls when the width changes
  useEffect(() => scrollToActiveTab(false), [width]);

  return (
    <View style={styles.bar}>
      <ScrollView
        accessibilityRole="tablist"
        horizontal
        onContentSizeChange={() => scrollToActiveTab(false)}
        ref={row}
        showsHorizontalScrollIndicator={false}
        style={styles.row}
      >
        {state.routes.map(({ key, name }) => {
          const tab = tabs.find((each) => each.name === name);
          return (
            tab && (
              <TabButton
                isHighlighted={key === highlightedTab}
                isActive={key === activeKey}
                key={key}
                openTab={openTab}
                tabLayouts={tabLayouts.current}
                routeKey={key}
                tab={tab}
              />
            )
          );
        })}
      </ScrollView>
    </View>
  );
}

const height = 40;
/** The tabs can also be tapped slightly below the bar. */
const touchHeight = 44;

const styles = StyleSheet.create({
  bar: {
    zIndex: 1,
    height,
    borderBottomWidth: 0.5,
    borderBottomColor: ColorPalette.gray20,
    backgroundColor: ColorPalette.white,
  },
  row: { flexGrow: 0, flexShrink: 0, height: touchHeight },
  tab: {
    minWidth: 60,
    height: touchHeight,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 12,
    paddingBottom: touchHeight - height,
  },
  picture: { width: 62, height: 20 },
  lettering: { width: 62, height: 16 },
  line: { position: 'absolute', left: 0, right: 0, bottom: touchHeight - height, height: 2 },
});
