/*
 * Decides when the scroll-to-top button appears and what it does when pressed. An invisible sensor
 * keeps reporting while the list scrolls, and each report compares the list's offset with a
 * threshold. The resulting flag, the `visible` prop and the current screen together control the
 * button.
 */
import { observer } from 'mobx-react-lite';
import { type RefObject, useState } from 'react';
import { StyleSheet } from 'react-native';
import { ScrollToTopButtonWithPurchaseRewardGuide } from '../missions/ScrollToTopButtonWithPurchaseRewardGuide';
import { UserStore } from '../stores/UserStore';
import { InView } from '../ui/visibility/InView';

interface Props {
  /** Shows the button after scrolling down, except on the tab "이벤트" (events). */
  visible?: boolean;
  /**
   * Lists just the two methods used here, so a FlashList ref fits as well as a hand-made object
   * with the same methods.
   */
  flatListRef?: RefObject<{
    scrollToOffset: (target: { offset: number; animated: boolean }) => void;
    getAbsoluteLastScrollOffset: () => number;
  } | null>;
  bottom: number;
}

/**
 * In points. The comparison is strict: at 600 the button stays hidden, at 601 it shows.
 */
const scrollToTopThreshold = 600;

/** Reads the current screen from `UserStore`, so that the list doesn't re-render when another screen opens. */
export const PurchaseRewardIndicateButtonWithScrolltoTop = observer(
  function PurchaseRewardIndicateButtonWithScrolltoTop({
    visible = false,
    flatListRef,
    bottom,
  }: Props) {
    // Holds the outcome of the comparison rather than the offset. React skips the re-render when
    // the same boolean is set again, so it's the crossing of the threshold that costs a render. A
    // missing list counts as offset 0, which hides the button.
    const [isFarFromTop, setIsFarFromTop] = useState(false);
    return (
      <>
        <InView
          intersectRatio={0}
          // Called repeatedly while the list scrolls.
          onIntersect={() =>
            setIsFarFromTop(
              (flatListRef?.current?.getAbsoluteLastScrollOffset() ?? 0) > scrollToTopThreshold,
            )
          }
          pointerEvents="none"
          style={styles.scrollSensor}
        />
        <ScrollToTopButtonWithPurchaseRewardGuide
          containerStyle={{ bottom }}
          onPressScrollToTop={() =>
            flatListRef?.current?.scrollToOffset({ offset: 0, animated: true })
          }
          showScrollToTopButton={
            visible && isFarFromTop && UserStore.currentScreenName !== '이벤트'
          }
        />
      </>
    );
  },
);

/**
 * Positioned absolutely outside the scrolled content, so the sensor stays in place while the list
 * moves.
 */
const styles = StyleSheet.create({
  scrollSensor: { position: 'absolute', top: 0, width: 1, height: 1 },
});
