import { observer } from 'mobx-react-lite';
import { type RefObject, useState } from 'react';
import { StyleSheet } from 'react-native';
import { ScrollToTopButtonWithPurchaseRewardGuide } from '../missions/ScrollToTopButtonWithPurchaseRewardGuide';
import { UserStore } from '../stores/UserStore';
import { InView } from '../ui/lists/InView';

interface Props {
  /** Whether the way back to the top is offered. The events tab has none in any case. */
  visible?: boolean;
  flatListRef?: RefObject<{
    scrollToOffset: (target: { offset: number; animated: boolean }) => void;
    getAbsoluteLastScrollOffset: () => number;
  } | null>;
  /** From the list's lower edge. */
  bottom: number;
}

/** Nobody nearer to the top of a list needs a way back. */
const scrollToTopThreshold = 600;

/**
 * Floats over a list: the way back to its top once that is far, and on a reward journey a mark that explains itself. It
 * looks for itself which screen is in front: the list would be drawn anew whenever another one opens.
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
          // It hears whenever the list has moved.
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
