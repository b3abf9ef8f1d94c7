/*
 * Holds one module-level flag for the visibility of the floating cart. Code outside React calls
 * the actions directly, while components use the hook to follow changes.
 */
import { reaction } from 'mobx';
import { useSyncExternalStore } from 'react';
import { byReference, createStore, extendStore } from '../../stores/createStore';

const state = createStore({ isFloatingCartVisible: byReference(false) });

export const BrandWeekStore = extendStore(state, {
  showFloatingCart: () => state.setIsFloatingCartVisible(true),
  hideFloatingCart: () => state.setIsFloatingCartVisible(false),
  toggleFloatingCart: () => state.setIsFloatingCartVisible(!state.isFloatingCartVisible),
  resetFloatingCartState: () => state.setIsFloatingCartVisible(false),
});

const isVisible = () => BrandWeekStore.isFloatingCartVisible;
/**
 * `reaction` returns its disposer, which is the unsubscribe function that React expects. Defined
 * outside the hook, `subscribe` stays the same between renders, so React doesn't subscribe again
 * each time.
 */
const subscribe = (onChange: () => void) => reaction(isVisible, onChange);

/** Re-renders the component when the floating cart appears or disappears. */
export function useBrandWeekStore() {
  useSyncExternalStore(subscribe, isVisible);
  return BrandWeekStore;
}
