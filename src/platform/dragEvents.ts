import type { ScrollViewProps } from 'react-native';

export type DragEvents = Pick<
  ScrollViewProps,
  'onScroll' | 'onScrollBeginDrag' | 'onScrollEndDrag'
>;

/** The events of a list that tells by itself when a finger begins and ends to move it. */
export const useDragEvents = (events: DragEvents): DragEvents => events;
