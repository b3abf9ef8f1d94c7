import { reaction } from 'mobx';
import { useSyncExternalStore } from 'react';
import { byReference, createStore, extendStore } from '../../stores/createStore';

const state = createStore({ isFloatingCartVisible: byReference(false) });

/** Whether the cart of the brand week floats over the promotion's pages. */
export const BrandWeekStore = extendStore(state, {
  showFloatingCart: () => state.setIsFloatingCartVisible(true),
  hideFloatingCart: () => state.setIsFloatingCartVisible(false),
  toggleFloatingCart: () => state.setIsFloatingCartVisible(!state.isFloatingCartVisible),
  resetFloatingCartState: () => state.setIsFloatingCartVisible(false),
});

const isVisible = () => BrandWeekStore.isFloatingCartVisible;
const subscribe = (onChange: () => void) => reaction(isVisible, onChange);

/** The component is drawn anew when the cart appears or goes. */
export function useBrandWeekStore() {
  useSyncExternalStore(subscribe, isVisible);
  return BrandWeekStore;
}
