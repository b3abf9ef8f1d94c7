import type { ComponentType } from 'react';
import { ScreenLoading } from '../ui/ScreenLoading';
import { createDeferredComponent } from './createDeferredComponent';
import type { DeferredBundle, ScreenName } from './DeferredBundleStore';

type Screens = Record<ScreenName & keyof DeferredBundle, ComponentType>;

const screens: Partial<Screens> = {};

/**
 * Returns the screen's component. Always returns the same one for a name, because React would remount a new component.
 */
export const screenOf = (name: keyof Screens): ComponentType => {
  screens[name] ??= createDeferredComponent((rest: Screens) => rest[name], <ScreenLoading />);
  return screens[name];
};
