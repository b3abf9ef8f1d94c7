import type { FlashListProps, FlashListRef } from '@shopify/flash-list';
import { type RefObject, useEffect, useLayoutEffect, useRef, useState } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';
import { useIsUnloaded } from '../UnloadWhenBuried';
import { createAnchorOffsetGetter } from './createAnchorOffsetGetter';

const scrollIdleMs = 100;
/** How long the position is corrected after a resize. New rows and the header are measured a little later. */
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
 * Finds the row, or the view in the header, at this offset. Returns a function that calculates where this point is now.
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
  /** From scroll events. FlashList's own offset is wrong after its header has changed. */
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
  /** Called when the user touches the list, and when the list has to scroll somewhere else. */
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
        // Not animated after a resize, because the first row with another height would stop the animation.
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
      // Some covered screens have no size, so there is no position to save.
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
 * Keeps the visible row in place when the window and the rows change their size, for example when the phone is
 * unfolded. FlashList itself does this only for rows that it still renders. Pass the result to the list.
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
  /**
   * Set when the width changes: the first row of the list and the top visible row. If their keys change, the list shows
   * other data.
   */
  const [anchorRows, setAnchorRows] = useState<{ row: number; key?: string }[]>();
  const [{ startRestoring, stop, ...events }] = useState(() =>
    createScrollAnchor(list, (topRow) =>
      setAnchorRows([0, topRow].map((row) => ({ row, key: latestGetKey.current(row) }))),
    ),
  );
  const isUnloaded = useIsUnloaded();
  useEffect(() => stop, [stop]);
  // An unloaded list has empty rows with the old heights. When the real rows are back, the position has to be restored.
  useLayoutEffect(() => {
    if (!isUnloaded) startRestoring();
  }, [isUnloaded, startRestoring]);
  // Some lists turn `maintainVisibleContentPosition` off, so that they don't follow reordered rows. After a change of
  // width, it is on until the list shows other data. Otherwise, the visible rows would move when the rows above them
  // get their new heights.
  const isSameList = anchorRows?.every(({ row, key }) => key !== undefined && key === getKey(row));
  if (anchorRows && !isSameList) setAnchorRows(undefined);
  return {
    ...events,
    maintainVisibleContentPosition: isSameList ? undefined : maintainVisibleContentPosition,
  };
}
