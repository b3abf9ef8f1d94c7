import type { ComponentType } from 'react';
import { ScreenLoading } from '../ui/screens/ScreenLoading';
import { createDeferredComponent } from './createDeferredComponent';
import type { DeferredBundle, ScreenName } from './DeferredBundleStore';

type Screens = Record<ScreenName & keyof DeferredBundle, ComponentType>;

const screens: Partial<Screens> = {};

/** Creates each component only once, because React remounts a screen whose component changes. */
export const screenOf = (name: keyof Screens): ComponentType => {
  screens[name] ??= createDeferredComponent((rest: Screens) => rest[name], <ScreenLoading />);
  return screens[name];
};
