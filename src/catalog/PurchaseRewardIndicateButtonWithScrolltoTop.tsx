import { observer } from 'mobx-react-lite';
import { type RefObject, useState } from 'react';
import { StyleSheet } from 'react-native';
import { ScrollToTopButtonWithPurchaseRewardGuide } from '../missions/ScrollToTopButtonWithPurchaseRewardGuide';
import { UserStore } from '../stores/UserStore';
import { InView } from '../ui/lists/InView';

interface Props {
  /**
   * Whether to show the scroll-to-top button after scrolling down. On the tab "이벤트" (events), the button is always
   * hidden.
   */
  visible?: boolean;
  flatListRef?: RefObject<{
    scrollToOffset: (target: { offset: number; animated: boolean }) => void;
    getAbsoluteLastScrollOffset: () => number;
  } | null>;
  /** Distance from the lower edge of the list. */
  bottom: number;
}

const scrollToTopThreshold = 600;

/**
 * The scroll-to-top button over a list, with a badge if the lottery rewards purchases. Reads the current screen from
 * the store. With a prop, the list would re-render whenever another screen opens.
 */
export const PurchaseRewardIndicateButtonWithScrolltoTop = observer(
  function PurchaseRewardIndicateButtonWithScrolltoTop({
    visible = false,
    flatListRef,
    bottom,
  }: Props) {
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

const styles = StyleSheet.create({
  scrollSensor: { position: 'absolute', top: 0, width: 1, height: 1 },
});
