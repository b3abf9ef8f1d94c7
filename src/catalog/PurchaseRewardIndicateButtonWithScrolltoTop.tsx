import type { RefObject } from 'react';
import { ScrollToTopButtonWithPurchaseRewardGuide } from '../ui/ScrollToTopButtonWithPurchaseRewardGuide';

interface Props {
  /** Whether the way back to the top is offered. */
  visible?: boolean;
  flatListRef?: RefObject<{
    scrollToOffset: (target: { offset: number; animated: boolean }) => void;
  } | null>;
  /** From the list's lower edge. */
  bottom: number;
}

/** Floats over a list: the way back to its top, and on a reward journey a mark that explains itself. */
export const PurchaseRewardIndicateButtonWithScrolltoTop = ({
  visible = false,
  flatListRef,
  bottom,
}: Props) => (
  <ScrollToTopButtonWithPurchaseRewardGuide
    containerStyle={{ bottom }}
    onPressScrollToTop={() => flatListRef?.current?.scrollToOffset({ offset: 0, animated: true })}
    showScrollToTopButton={visible}
  />
);
