/*
 * Wires a recycling vertical list, a visibility provider and a scroll-to-top button together. The
 * caller's scroll, layout and content-size handlers go to the provider, whose `scrollViewProps`
 * are then spread onto the list. One inner ref serves both the button, which reads the offset and
 * scrolls through it, and the caller's `flashListRef`.
 */
import type { FlashListRef } from '@shopify/flash-list';
import { type ComponentProps, type Ref, useImperativeHandle, useRef } from 'react';
import { IntersectionObserverProvider } from '../ui/visibility/IntersectionObserverProvider';
import { PurchaseRewardIndicateButtonWithScrolltoTop } from './PurchaseRewardIndicateButtonWithScrolltoTop';
import { TypedVerticalListWithHeaderV3 } from './TypedVerticalListWithHeaderV3';

interface Props<Row>
  extends Omit<ComponentProps<typeof TypedVerticalListWithHeaderV3<Row>>, 'flashListRef'> {
  flashListRef?: Ref<FlashListRef<Row> | null>;
}

/**
 * `scrollViewProps` comes after `listProps`, so the provider's handlers win over a list prop of
 * the same name.
 */
export function ListWithScrollToTop<Row>({
  flashListRef,
  onScroll,
  onLayout,
  onContentSizeChange,
  ...listProps
}: Props<Row>) {
  const list = useRef<FlashListRef<Row>>(null);
  // Has no dependency array, so the caller's ref is filled again after every render of this
  // component.
  useImperativeHandle(flashListRef, () => list.current as FlashListRef<Row>);
  return (
    <IntersectionObserverProvider
      onContentSizeChange={onContentSizeChange}
      onLayout={onLayout}
      onScroll={onScroll}
    >
      {({ scrollViewProps }) => (
        <TypedVerticalListWithHeaderV3<Row> {...listProps} {...scrollViewProps} flashListRef={list}>
          <PurchaseRewardIndicateButtonWithScrolltoTop bottom={24} flatListRef={list} visible />
        </TypedVerticalListWithHeaderV3>
      )}
    </IntersectionObserverProvider>
  );
}
