import type { FlashListProps, FlashListRef } from '@shopify/flash-list';
import { type RefObject, useEffect, useLayoutEffect, useRef, useState } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';
import { useIsUnloaded } from '../visibility/UnloadWhenBuried';
import { createAnchorOffsetGetter } from './createAnchorOffsetGetter';

const scrollIdleMs = 100;
/** How long to keep restoring the scroll position, until the rows and the header have their final heights. */
const restoringMs = 500;

function getRowExtent<Item>(list: FlashListRef<Item>, row: number) {
  const layout = list.getLayout(row);
  if (!layout) return undefined;
  const { x, y, width, height } = layout;
  const [start, length] = list.props.horizontal ? [x, width] : [y, height];
  return { start: list.getFirstItemOffset() + start, length };
}

const getTopRow = <Item>(list: FlashListRef<Item>) =>
  list.props.data?.length ? list.getFirstVisibleIndex() : -1;

/**
 * Remembers the content at the scroll position `offset`. The returned function calculates this content's new position.
 */
function trackOffset<Item>(offset: number, list: FlashListRef<Item>) {
  if (offset < list.getFirstItemOffset())
    return createAnchorOffsetGetter(offset, list.getNativeScrollRef());
  const row = getTopRow(list);
  const extentBefore = getRowExtent(list, row);
  if (!extentBefore?.length) return undefined;
  const ratio = (offset - extentBefore.start) / extentBefore.length;
  return () => {
    const currentExtent = getRowExtent(list, row);
    return currentExtent && currentExtent.start + ratio * currentExtent.length;
  };
}

function createScrollAnchor<Item>(
  listRef: RefObject<FlashListRef<Item> | null>,
  onResize: (topRow: number) => void,
) {
  let list: FlashListRef<Item> | null = null;
  let width = 0;
  /** The scroll position. FlashList's own value is wrong after its header has changed. */
  let offset = 0;
  let getAnchorOffset: ReturnType<typeof trackOffset>;
  let isRestoring = false;
  let isResized = false;
  let timer: ReturnType<typeof setTimeout>;

  const saveAnchor = () => {
    isRestoring = false;
    getAnchorOffset = list && offset > 0 ? trackOffset(offset, list) : undefined;
  };
  const saveAnchorWhenIdle = () => {
    clearTimeout(timer);
    timer = setTimeout(saveAnchor, scrollIdleMs);
  };
  const restoreOffset = () => {
    const anchorOffset = getAnchorOffset?.();
    if (anchorOffset !== undefined && Math.abs(anchorOffset - offset) > 1)
      list?.scrollToOffset({ offset: anchorOffset, animated: false });
  };
  const startRestoring = () => {
    isRestoring = true;
    clearTimeout(timer);
    timer = setTimeout(() => {
      restoreOffset();
      saveAnchor();
    }, restoringMs);
    restoreOffset();
  };
  /** Stops restoring the scroll position when the user touches the list or the app calls `scrollToOffset`. */
  const stopRestoring = () => {
    if (isRestoring) saveAnchor();
  };
  return {
    startRestoring,
    stop: () => clearTimeout(timer),
    ref(handle: FlashListRef<Item> | null) {
      list = handle;
      const scrollToOffset: FlashListRef<Item>['scrollToOffset'] = (target) => {
        stopRestoring();
        // Scrolls without an animation after a resize. Rows with a new height would interrupt the animation.
        handle?.scrollToOffset({ ...target, animated: target.animated && !isResized });
      };
      listRef.current =
        handle && Object.create(handle, { scrollToOffset: { value: scrollToOffset } });
    },
    onScroll({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) {
      const { x, y } = nativeEvent.contentOffset;
      offset = list?.props.horizontal ? x : y;
      if (isRestoring) restoreOffset();
      else if (width) saveAnchorWhenIdle();
    },
    onTouchStart: stopRestoring,
    onCommitLayoutEffect() {
      const previousWidth = width;
      width = list?.getWindowSize().width ?? 0;
      // Doesn't save a position while the list has no width, as on some covered screens.
      if (!width) clearTimeout(timer);
      else if (width !== previousWidth) {
        startRestoring();
        if (!previousWidth || !list) return;
        isResized = true;
        onResize(getTopRow(list));
      } else if (isRestoring) restoreOffset();
      else saveAnchorWhenIdle();
    },
  };
}

/**
 * Keeps the visible row in place when the window changes its size, for example when the phone is unfolded. FlashList
 * does this only for rows that it still renders.
 */
export function useScrollAnchor<Item>(
  list: RefObject<FlashListRef<Item> | null>,
  {
    data,
    keyExtractor,
    maintainVisibleContentPosition,
  }: Pick<FlashListProps<Item>, 'data' | 'keyExtractor' | 'maintainVisibleContentPosition'>,
) {
  const getKey = (row: number) => data?.[row] && keyExtractor?.(data[row], row);
  const latestGetKey = useRef(getKey);
  latestGetKey.current = getKey;
  /** The first row and the topmost visible row, saved when the list last changed its width. */
  const [anchorRows, setAnchorRows] = useState<{ row: number; key?: string }[]>();
  const [{ startRestoring, stop, ...events }] = useState(() =>
    createScrollAnchor(list, (topRow) =>
      setAnchorRows([0, topRow].map((row) => ({ row, key: latestGetKey.current(row) }))),
    ),
  );
  const isUnloaded = useIsUnloaded();
  useEffect(() => stop, [stop]);
  // When an unloaded screen is shown again, the list restores its scroll position.
  useLayoutEffect(() => {
    if (!isUnloaded) startRestoring();
  }, [isUnloaded, startRestoring]);
  const isSameList = anchorRows?.every(({ row, key }) => key !== undefined && key === getKey(row));
  if (anchorRows && !isSameList) setAnchorRows(undefined);
  return {
    ...events,
    // By default, FlashList keeps the visible rows in place.
    maintainVisibleContentPosition: isSameList ? undefined : maintainVisibleContentPosition,
  };
}
