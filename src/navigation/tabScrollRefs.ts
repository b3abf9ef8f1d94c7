export interface ScrollableList {
  scrollToOffset(target: { offset: number; animated?: boolean }): void;
}

type ListName = 'main' | 'imminent' | 'category' | 'contents' | 'my';

/** The lists of the tabs. A list can be missing, for example before its tab has been opened. */
export const tabScrollRefs: Partial<Record<ListName, ScrollableList | null>> = {};

export const scrollToTop = (list: ListName) =>
  tabScrollRefs[list]?.scrollToOffset({ offset: 0, animated: true });
