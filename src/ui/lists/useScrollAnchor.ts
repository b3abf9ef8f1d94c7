import type { FlashListProps, FlashListRef } from '@shopify/flash-list';
import { type RefObject, useEffect, useLayoutEffect, useRef, useState } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';
import { useIsUnloaded } from '../UnloadWhenBuried';
import { createAnchorOffsetGetter } from './createAnchorOffsetGetter';

const scrollIdleMs = 100;
/** Rows that come into sight on the way back are measured a little later, and so is what stands above them. */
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

/** Takes what lies so far down the list, and answers how far down that is at any later time. */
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
  /** As the scroller tells it. The list's own is wrong after a change of its header. */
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
  /** Wherever a finger or a press on "to the top" leads goes before. */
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
        // On a longer way the first row whose height has changed would stop the movement.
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
      // Some covered screens have no size.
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
 * A phone that is folded, turned or split changes the height of all rows. By itself a list goes back to the row that was on
 * top only as long as that is among the few it happens to draw. What this answers goes to the list.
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
  /** The first row, and the one that was on top when the list got another width. */
  const [anchorRows, setAnchorRows] = useState<{ row: number; key?: string }[]>();
  const [{ startRestoring, stop, ...events }] = useState(() =>
    createScrollAnchor(list, (topRow) =>
      setAnchorRows([0, topRow].map((row) => ({ row, key: latestGetKey.current(row) }))),
    ),
  );
  const isUnloaded = useIsUnloaded();
  useEffect(() => stop, [stop]);
  // Deep down only the room of the rows is there, as high as it was before.
  useLayoutEffect(() => {
    if (!isUnloaded) startRestoring();
  }, [isUnloaded, startRestoring]);
  // Some lists want to stay where they are when their rows change places. But rows above, which still have their old height
  // when they come into sight again, would push away what is being read.
  const isSameList = anchorRows?.every(({ row, key }) => key !== undefined && key === getKey(row));
  if (anchorRows && !isSameList) setAnchorRows(undefined);
  return {
    ...events,
    maintainVisibleContentPosition: isSameList ? undefined : maintainVisibleContentPosition,
  };
}
