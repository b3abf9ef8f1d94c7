import type { ComponentType } from 'react';
import { ScreenLoading } from '../ui/ScreenLoading';
import { createDeferredComponent } from './createDeferredComponent';
import type { DeferredBundle, ScreenName } from './DeferredBundleStore';

type Screens = Record<ScreenName & keyof DeferredBundle, ComponentType>;

const screens: Partial<Screens> = {};

/** Returns the component of a screen. Each component is created only once, because React would remount a new one. */
export const screenOf = (name: keyof Screens): ComponentType => {
  screens[name] ??= createDeferredComponent((rest: Screens) => rest[name], <ScreenLoading />);
  return screens[name];
};
