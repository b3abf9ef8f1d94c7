import { observer } from 'mobx-react-lite';
import type { RefObject } from 'react';
import { ScrollToTopButtonWithPurchaseRewardGuide } from '../missions/ScrollToTopButtonWithPurchaseRewardGuide';
import { UserStore } from '../stores/UserStore';

interface Props {
  /** Whether the way back to the top is offered. The events tab has none in any case. */
  visible?: boolean;
  flatListRef?: RefObject<{
    scrollToOffset: (target: { offset: number; animated: boolean }) => void;
  } | null>;
  /** From the list's lower edge. */
  bottom: number;
}

/**
 * Floats over a list: the way back to its top, and on a reward journey a mark that explains itself. It looks for itself
 * which screen is in front: the list would be drawn anew whenever another one opens.
 */
export const PurchaseRewardIndicateButtonWithScrolltoTop = observer(
  function PurchaseRewardIndicateButtonWithScrolltoTop({
    visible = false,
    flatListRef,
    bottom,
  }: Props) {
    return (
      <ScrollToTopButtonWithPurchaseRewardGuide
        containerStyle={{ bottom }}
        onPressScrollToTop={() =>
          flatListRef?.current?.scrollToOffset({ offset: 0, animated: true })
        }
        showScrollToTopButton={visible && UserStore.currentScreenName !== '이벤트'}
      />
    );
  },
);
