import type { FlashListProps, FlashListRef } from '@shopify/flash-list';
import { type RefObject, useEffect, useLayoutEffect, useRef, useState } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';
import { useIsUnloaded } from '../UnloadWhenBuried';
import { anchorAt } from './anchorAt';

const scrollIdleMs = 100;
/** Rows that come into sight on the way back are measured a little later, and so is what stands above them. */
const settlingMs = 500;

function extentOf<Item>(list: FlashListRef<Item>, row: number) {
  const layout = list.getLayout(row);
  if (!layout) return undefined;
  const { x, y, width, height } = layout;
  const [start, length] = list.props.horizontal ? [x, width] : [y, height];
  return { start: list.getFirstItemOffset() + start, length };
}

const topRowOf = <Item>(list: FlashListRef<Item>) =>
  list.props.data?.length ? list.getFirstVisibleIndex() : -1;

/** Takes what lies so far down the list, and answers how far down that is at any later time. */
function trackOffset<Item>(offset: number, list: FlashListRef<Item>) {
  if (offset < list.getFirstItemOffset()) return anchorAt(offset, list.getNativeScrollRef());
  const row = topRowOf(list);
  const before = extentOf(list, row);
  if (!before?.length) return undefined;
  const share = (offset - before.start) / before.length;
  return () => {
    const now = extentOf(list, row);
    return now && now.start + share * now.length;
  };
}

function createScrollAnchor<Item>(
  held: RefObject<FlashListRef<Item> | null>,
  onResize: (top: number) => void,
) {
  let list: FlashListRef<Item> | null = null;
  let width = 0;
  /** As the scroller tells it. The list's own is wrong after a change of its header. */
  let offset = 0;
  let findPlace: ReturnType<typeof trackOffset>;
  let isSettling = false;
  let isResized = false;
  let timer: ReturnType<typeof setTimeout>;

  const note = () => {
    isSettling = false;
    findPlace = list && offset > 0 ? trackOffset(offset, list) : undefined;
  };
  const noteAtRest = () => {
    clearTimeout(timer);
    timer = setTimeout(note, scrollIdleMs);
  };
  const keep = () => {
    const place = findPlace?.();
    if (place !== undefined && Math.abs(place - offset) > 1)
      list?.scrollToOffset({ offset: place, animated: false });
  };
  const settle = () => {
    isSettling = true;
    clearTimeout(timer);
    timer = setTimeout(() => {
      keep();
      note();
    }, settlingMs);
    keep();
  };
  /** Wherever a finger or a press on "to the top" leads goes before. */
  const letGo = () => {
    if (isSettling) note();
  };
  return {
    settle,
    stop: () => clearTimeout(timer),
    ref(handle: FlashListRef<Item> | null) {
      list = handle;
      const scrollToOffset: FlashListRef<Item>['scrollToOffset'] = (target) => {
        letGo();
        // On a longer way the first row whose height has changed would stop the movement.
        handle?.scrollToOffset({ ...target, animated: target.animated && !isResized });
      };
      held.current = handle && Object.create(handle, { scrollToOffset: { value: scrollToOffset } });
    },
    onScroll({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) {
      const { x, y } = nativeEvent.contentOffset;
      offset = list?.props.horizontal ? x : y;
      if (isSettling) keep();
      else if (width) noteAtRest();
    },
    onTouchStart: letGo,
    onCommitLayoutEffect() {
      const before = width;
      width = list?.getWindowSize().width ?? 0;
      // Some covered screens have no size.
      if (!width) clearTimeout(timer);
      else if (width !== before) {
        settle();
        if (!before || !list) return;
        isResized = true;
        onResize(topRowOf(list));
      } else if (isSettling) keep();
      else noteAtRest();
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
  const keyOf = (row: number) => data?.[row] && keyExtractor?.(data[row], row);
  const latestKeyOf = useRef(keyOf);
  latestKeyOf.current = keyOf;
  /** The first row, and the one that was on top when the list got another width. */
  const [resized, setResized] = useState<{ row: number; key?: string }[]>();
  const [{ settle, stop, ...events }] = useState(() =>
    createScrollAnchor(list, (top) =>
      setResized([0, top].map((row) => ({ row, key: latestKeyOf.current(row) }))),
    ),
  );
  const isFolded = useIsUnloaded();
  useEffect(() => stop, [stop]);
  // Deep down only the room of the rows is there, as high as it was before.
  useLayoutEffect(() => {
    if (!isFolded) settle();
  }, [isFolded, settle]);
  // Some lists want to stay where they are when their rows change places. But rows above, which still have their old height
  // when they come into sight again, would push away what is being read.
  const isSameList = resized?.every(({ row, key }) => key !== undefined && key === keyOf(row));
  if (resized && !isSameList) setResized(undefined);
  return {
    ...events,
    maintainVisibleContentPosition: isSameList ? undefined : maintainVisibleContentPosition,
  };
}
