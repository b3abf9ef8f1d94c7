import type { MaterialTopTabBarProps } from '@react-navigation/material-top-tabs';
import { useEffect, useRef } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { StoredPicture } from '../platform/StoredPicture';
import { ColorPalette } from '../ui/ColorPalette';
import { TextAtom } from '../ui/TextAtom';
import { useZumivoWindowDimensions } from '../ui/useZumivoWindowDimensions';
import { BrandDealTabIcon } from './BrandDealTabIcon';
import type { HomeTab } from './homeTabs';
import { MainBannerTabIcon } from './MainBannerTabIcon';

const red = '#EB4F47';

function TabLabel({ tab, isOpen }: { tab: HomeTab; isOpen: boolean }) {
  const { name, picture } = tab;
  if (picture === 'brandDeal') return <BrandDealTabIcon />;
  if (picture === 'mainBanner') return <MainBannerTabIcon />;
  if (picture) {
    return (
      <StoredPicture
        fit="contain"
        style={[styles.picture, { marginTop: picture.top }]}
        uri={picture.uri}
      />
    );
  }
  return (
    <TextAtom
      color={isOpen ? red : '#666'}
      fontSize={16}
      fontWeight={isOpen ? 'bold' : 'normal'}
      numberOfLines={1}
      text={name}
    />
  );
}

/** The tabs in one row that scrolls sideways and keeps the open one in the middle. */
export function HomeTabBar({ state, jumpTo, tabs }: MaterialTopTabBarProps & { tabs: HomeTab[] }) {
  const { width } = useZumivoWindowDimensions();
  const row = useRef<ScrollView>(null);
  const places = useRef<Record<string, { x: number; width: number }>>({});
  const openKey = state.routes[state.index]!.key;
  const centre = (animated: boolean) => {
    const place = places.current[openKey];
    if (place) row.current?.scrollTo({ x: place.x - (width - place.width) / 2, animated });
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: another tab was opened
  useEffect(() => centre(true), [openKey]);

  return (
    <View style={styles.bar}>
      <ScrollView
        accessibilityRole="tablist"
        horizontal
        onContentSizeChange={() => centre(false)}
        ref={row}
        showsHorizontalScrollIndicator={false}
      >
        {state.routes.map(({ key, name }) => {
          const tab = tabs.find((each) => each.name === name);
          const isOpen = key === openKey;
          return (
            tab && (
              <Pressable
                accessibilityLabel={name}
                accessibilityRole="tab"
                android_ripple={{ color: ColorPalette.gray20 }}
                aria-selected={isOpen}
                key={key}
                onLayout={({ nativeEvent }) => {
                  places.current[key] = nativeEvent.layout;
                }}
                onPress={() => jumpTo(key)}
                style={styles.tab}
              >
                <TabLabel isOpen={isOpen} tab={tab} />
                {isOpen && <View style={[styles.line, { backgroundColor: tab.color ?? red }]} />}
              </Pressable>
            )
          );
        })}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    height: 44,
    borderBottomWidth: 0.5,
    borderBottomColor: ColorPalette.gray20,
    backgroundColor: ColorPalette.white,
  },
  tab: { minWidth: 60, alignItems: 'center', justifyContent: 'center', paddingHorizontal: 12 },
  picture: { width: 62, height: 20 },
  line: { position: 'absolute', left: 0, right: 0, bottom: 0, height: 2 },
});
