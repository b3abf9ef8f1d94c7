/** What every kind of list offers. */
export interface ScrollableList {
  scrollToOffset(target: { offset: number; animated?: boolean }): void;
}

/** The lists of the tabs, each there once its screen has been opened. */
export const tabScrollRefs: Record<
  'main' | 'imminent' | 'category' | 'my',
  ScrollableList | null | undefined
> = { main: null, imminent: null, category: null, my: null };

export const scrollTabToTop = (tab: keyof typeof tabScrollRefs) =>
  tabScrollRefs[tab]?.scrollToOffset({ offset: 0, animated: true });
