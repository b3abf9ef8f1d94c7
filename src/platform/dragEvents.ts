import type { ScrollViewProps } from 'react-native';

export type DragEvents = Pick<
  ScrollViewProps,
  'onScroll' | 'onScrollBeginDrag' | 'onScrollEndDrag'
>;

/** Native lists report drags themselves. `dragEvents.web` imitates these events in browsers. */
export const useDragEvents = (events: DragEvents): DragEvents => events;
