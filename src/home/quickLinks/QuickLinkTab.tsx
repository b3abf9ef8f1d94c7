/*
 * Lays the links from `useQuickLinks` out in two rows that scroll sideways together, with a small
 * position marker below. Links at even positions go into the top row and the others into the
 * bottom row. The link count is also stored in `UserStore`, from which `QuickLinkItem` derives its
 * width. The scroll offset goes into an `Animated.Value`, so scrolling moves the marker without
 * rendering the links again.
 */
import { observer } from 'mobx-react-lite';
import { useLayoutEffect, useRef, useState } from 'react';
import { Animated, ScrollView, StyleSheet, View } from 'react-native';
import { FarmSignUpNudgeModal } from '../../auth/FarmSignUpNudgeModal';
import { MainShortBanner } from '../../deals/banners/MainShortBanner';
import { UserStore } from '../../stores/UserStore';
import { ColorPalette } from '../../ui/ColorPalette';
import { useZumivoWindowDimensions } from '../../ui/hooks/useZumivoWindowDimensions';
import { isAlternativeAIOpen } from '../homeSections';
import { QuickLinkItem } from './QuickLinkItem';
import { countQuickLinkNum } from './quickLinkGates';
import { useQuickLinks } from './useQuickLinks';

/**
 * Equals two rows of `maxPerRow` in `QuickLinkItem`; if only one of them changed, links could
 * overflow without being scrollable.
 */
const maxWithoutScrolling = 12;

/** Two rows of quick links above `MainShortBanner`. */
export const QuickLinkTab = observer(function QuickLinkTab() {
  const { width } = useZumivoWindowDimensions();
  const isAlternativeAI = isAlternativeAIOpen();
  const { _id } = UserStore.userInfo;
  // Only the change between no toggles and some toggles counts, so the links are counted again
  // when toggles first arrive but not when their number changes later.
  const hasSwitches = UserStore.toggles.length > 0;
  // biome-ignore lint/correctness/useExhaustiveDependencies: later changes of the toggles must not resize the links
  useLayoutEffect(
    () => UserStore.setQuickLinkCount(countQuickLinkNum(isAlternativeAI)),
    [_id, isAlternativeAI, hasSwitches],
  );
  const [isFarmOffered, setIsFarmOffered] = useState(false);
  // The second argument lets a link open the sign-up dialog at the end of this component.
  const links = useQuickLinks(isAlternativeAI, () => setIsFarmOffered(true));

  const offset = useRef(new Animated.Value(0)).current;
  // Stays 1 until the content is measured; `scrollRange` is 1 during that time.
  const [contentWidth, setContentWidth] = useState(1);
  const isScrollable = links.length > maxWithoutScrolling;
  const trackWidth = width / 10;
  // A negative end would break the rising input range that `interpolate` requires. With a width of
  // 400 and content of 520, the range is 120, the track 40 wide and the thumb 24. An offset of 60
  // then moves the thumb by 8, half of the 16 it can travel.
  const scrollRange = Math.max(contentWidth - width, 1);
  return (
    <>
      <ScrollView
        bounces={false}
        horizontal
        onContentSizeChange={setContentWidth}
        onScroll={({ nativeEvent }) => offset.setValue(nativeEvent.contentOffset.x)}
        overScrollMode="never"
        scrollEnabled={isScrollable}
        scrollEventThrottle={16}
        showsHorizontalScrollIndicator={false}
        style={styles.rows}
      >
        <View style={{ minWidth: width, paddingHorizontal: 8 }}>
          {[0, 1].map((row) => (
            <View key={row} style={styles.row}>
              {links.map(
                (link, index) => index % 2 === row && <QuickLinkItem {...link} key={index} />,
              )}
            </View>
          ))}
        </View>
      </ScrollView>
      <View style={styles.foot}>
        {isScrollable && (
          <View style={[styles.track, { width: trackWidth }]}>
            <Animated.View
              style={[
                styles.thumb,
                {
                  transform: [
                    {
                      translateX: offset.interpolate({
                        inputRange: [0, scrollRange],
                        outputRange: [0, trackWidth * 0.4],
                        extrapolate: 'clamp',
                      }),
                    },
                  ],
                },
              ]}
            />
          </View>
        )}
      </View>
      <MainShortBanner />
      <FarmSignUpNudgeModal setShowModal={setIsFarmOffered} showModal={isFarmOffered} />
    </>
  );
});

const styles = StyleSheet.create({
  rows: { flexGrow: 0 },
  row: { flexDirection: 'row' },
  foot: { height: 24, alignItems: 'center', paddingTop: 6 },
  track: { height: 6, borderRadius: 3, overflow: 'hidden', backgroundColor: ColorPalette.gray20 },
  thumb: { width: '60%', height: 6, borderRadius: 3, backgroundColor: ColorPalette.gray50 },
});
