/*
 * Combines a list that keeps its rows mounted with the same scroll-to-top button that the
 * recycling list uses. Scroll events pass through the provider to a small closure that remembers
 * the last offset, and the button reads that offset and scrolls back through an object shaped like
 * a list ref.
 */
import { useState } from 'react';
import type { FlatList, NativeScrollEvent, NativeSyntheticEvent } from 'react-native';
import { NonRecyclingList, type NonRecyclingListProps } from '../ui/lists/NonRecyclingList';
import { IntersectionObserverProvider } from '../ui/visibility/IntersectionObserverProvider';
import { PurchaseRewardIndicateButtonWithScrolltoTop } from './PurchaseRewardIndicateButtonWithScrolltoTop';

/** Doesn't reuse rows, so that a focused button stays with its item. */
export function NonRecyclingListWithScrollToTop<Item>(props: NonRecyclingListProps<Item>) {
  // React keeps the first result of the initializer, so the refs and the remembered offset survive
  // re-renders. Calling `createScroller` in the body instead would reset the offset to 0 on each
  // render.
  const [{ listRef, scrollerRef, onScroll }] = useState(createScroller<Item>);
  return (
    <IntersectionObserverProvider onScroll={onScroll}>
      {({ scrollViewProps }) => (
        <>
          <NonRecyclingList {...props} {...scrollViewProps} ref={listRef} />
          <PurchaseRewardIndicateButtonWithScrolltoTop
            bottom={24}
            flatListRef={scrollerRef}
            visible
          />
        </>
      )}
    </IntersectionObserverProvider>
  );
}

/** Tracks the scroll offset, which `FlatList` doesn't expose. */
function createScroller<Item>() {
  const listRef = { current: null as FlatList<Item> | null };
  // A plain variable rather than state, so scrolling doesn't re-render the list.
  let offset = 0;
  return {
    listRef,
    onScroll({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) {
      offset = nativeEvent.contentOffset.y;
    },
    scrollerRef: {
      current: {
        // Returns 0 until the first scroll event arrives.
        getAbsoluteLastScrollOffset: () => offset,
        // Looks up the list at call time, because `listRef.current` is still null when this object
        // is created.
        scrollToOffset: (target: { offset: number; animated: boolean }) =>
          listRef.current?.scrollToOffset(target),
      },
    },
  };
}
