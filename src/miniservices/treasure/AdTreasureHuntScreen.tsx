/*
 * Renders the slides as full-height pages and connects the list's events to the hook that owns the
 * slides. Scrolling turns an offset into a page index, which may make the hook append slides.
 * Pressing a button goes to `open`, which claims the reward and then calls back to scroll on or to
 * close the screen.
 */
import { useRef, useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { useCloseScreen } from '../../navigation/useCloseScreen';
import { IconButton } from '../../ui/buttons/IconButton';
import { DarkStatusBar } from '../../ui/screens/DarkStatusBar';
import { useVisiblePageIndex } from '../../ui/visibility/useVisiblePageIndex';
import { AdmobTreasureSlide } from './AdmobTreasureSlide';
import { TreasureSlide } from './TreasureSlide';
import { type TreasureSlide as Slide, useAdTreasureHuntScreen } from './useAdTreasureHuntScreen';

/** Vertical pager with treasures, which contain water for the farming game. */
export function AdTreasureHuntScreen() {
  const closeScreen = useCloseScreen();
  const list = useRef<FlatList<Slide>>(null);
  // 0 means that the list isn't measured yet. It gets no slides until then, because item layout,
  // slide height and scroll offsets are all multiples of this value.
  const [height, setHeight] = useState(0);
  const { slides, handleSlideVisible, open, setIsAdAvailable } = useAdTreasureHuntScreen({
    // With a height of 800, `goTo(3)` scrolls to 2400. The arrow around `closeScreen` drops the
    // slide index that the hook passes to `close`.
    goTo: (index) => list.current?.scrollToOffset({ offset: index * height, animated: true }),
    close: () => closeScreen(),
  });
  const { updatePage } = useVisiblePageIndex(height, (offset) =>
    list.current?.scrollToOffset({ offset, animated: false }),
  );

  // `pagingEnabled` stops at multiples of the list's own height, so each slide must be exactly
  // that high. Index keys work because the hook only appends: a mounted slide keeps its key, and
  // with it the state of its button.
  return (
    <View style={styles.screen}>
      <DarkStatusBar />
      <IconButton
        accessibilityLabel="뒤로가기"
        onPress={() => closeScreen()}
        size={44}
        source="BackWhite"
        style={styles.back}
      />
      <FlatList
        data={height ? slides : []}
        getItemLayout={(_data, index) => ({ length: height, offset: height * index, index })}
        keyExtractor={(_slide, index) => String(index)}
        onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
        onScroll={({ nativeEvent }) => handleSlideVisible(updatePage(nativeEvent.contentOffset.y))}
        pagingEnabled
        ref={list}
        renderItem={({ item: { kind, picture }, index }) => {
          // Also built for ad slides, where it is the fallback. If slide 2 finds no ad, it shows
          // its own picture, and its button calls `open(2)` like that of a normal treasure.
          const treasure = (
            <TreasureSlide
              image={picture}
              isEndingPage={kind === 'end'}
              onAction={() => open(index)}
            />
          );
          return (
            <View style={[styles.slide, { height }]}>
              {kind === 'ad' ? (
                <AdmobTreasureSlide
                  errorSlide={treasure}
                  placement="selmuTreasureHunt"
                  setIsAdAvailable={setIsAdAvailable}
                />
              ) : (
                treasure
              )}
            </View>
          );
        }}
        scrollEventThrottle={16}
        showsVerticalScrollIndicator={false}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: 'black' },
  slide: { justifyContent: 'center' },
  back: { backgroundColor: 'transparent' },
});
