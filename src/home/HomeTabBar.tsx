import type { MaterialTopTabBarProps } from '@react-navigation/material-top-tabs';
import { memo, useCallback, useEffect, useRef } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { usePressedTab } from '../navigation/usePressedTab';
import { BundledPicture } from '../platform/BundledPicture';
import { RemotePicture } from '../platform/RemotePicture';
import { ColorPalette } from '../ui/ColorPalette';
import { startPictures } from '../ui/startPictures';
import { TextAtom } from '../ui/TextAtom';
import { useZumivoWindowDimensions } from '../ui/useZumivoWindowDimensions';
import type { HomeTab } from './homeTabs';

const red = ColorPalette.dealRed;

function TabLabel({ tab, isOpen }: { tab: HomeTab; isOpen: boolean }) {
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
      color={isOpen ? red : '#666'}
      fontSize={16}
      fontWeight={isOpen ? 'bold' : 'normal'}
      numberOfLines={1}
      text={name}
    />
  );
}

type Places = Record<string, { x: number; width: number }>;

interface TabButtonProps {
  tab: HomeTab;
  routeKey: string;
  isOpen: boolean;
  /** Looks open, and is about to be. */
  isMarked: boolean;
  /** Where it notes its own place. */
  places: Places;
  open: (key: string) => void;
}

/** The navigators around the home draw it anew several times while the shop opens. */
const TabButton = memo(function TabButton(props: TabButtonProps) {
  const { tab, routeKey, isOpen, isMarked, places, open } = props;
  return (
    <Pressable
      accessibilityLabel={tab.name}
      accessibilityRole="tab"
      android_ripple={{ color: ColorPalette.gray20 }}
      aria-selected={isOpen}
      onLayout={({ nativeEvent }) => {
        places[routeKey] = nativeEvent.layout;
      }}
      onPress={() => open(routeKey)}
      style={styles.tab}
    >
      <TabLabel isOpen={isMarked} tab={tab} />
      {isMarked && <View style={[styles.line, { backgroundColor: tab.color ?? red }]} />}
    </Pressable>
  );
});

/** The tabs in one row that scrolls sideways and keeps the open one in the middle. */
export function HomeTabBar({ state, jumpTo, tabs }: MaterialTopTabBarProps & { tabs: HomeTab[] }) {
  const { width } = useZumivoWindowDimensions();
  const row = useRef<ScrollView>(null);
  const places = useRef<Places>({});
  const openKey = state.routes[state.index]!.key;
  const { markedTab, openAfterMark } = usePressedTab(openKey);
  const open = useCallback(
    (key: string) => openAfterMark(key, () => jumpTo(key)),
    [openAfterMark, jumpTo],
  );
  const centre = (animated: boolean) => {
    const place = places.current[openKey];
    if (place) row.current?.scrollTo({ x: place.x - (width - place.width) / 2, animated });
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: another tab was opened
  useEffect(() => centre(true), [openKey]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the phone was folded or turned
  useEffect(() => centre(false), [width]);

  return (
    <View style={styles.bar}>
      <ScrollView
        accessibilityRole="tablist"
        horizontal
        onContentSizeChange={() => centre(false)}
        ref={row}
        showsHorizontalScrollIndicator={false}
        style={styles.row}
      >
        {state.routes.map(({ key, name }) => {
          const tab = tabs.find((each) => each.name === name);
          return (
            tab && (
              <TabButton
                isMarked={key === markedTab}
                isOpen={key === openKey}
                key={key}
                open={open}
                places={places.current}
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
/** A finger finds the tabs a little below the bar, too. */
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
