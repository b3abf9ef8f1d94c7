import type { ScrollViewProps } from 'react-native';

export type DragEvents = Pick<
  ScrollViewProps,
  'onScroll' | 'onScrollBeginDrag' | 'onScrollEndDrag'
>;

/** Returns `events` unchanged, because native lists report when a drag begins and ends. */
export const useDragEvents = (events: DragEvents): DragEvents => events;
