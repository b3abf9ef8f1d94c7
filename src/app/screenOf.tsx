import type { ComponentType } from 'react';
import { ScreenLoading } from '../ui/ScreenLoading';
import { createDeferredComponent } from './createDeferredComponent';
import type { DeferredBundle, ScreenName } from './DeferredBundleStore';

type Screens = Record<ScreenName & keyof DeferredBundle, ComponentType>;

const screens: Partial<Screens> = {};

/** The screen of that name, the same component each time. */
export const screenOf = (name: keyof Screens): ComponentType => {
  screens[name] ??= createDeferredComponent((rest: Screens) => rest[name], <ScreenLoading />);
  return screens[name];
};
