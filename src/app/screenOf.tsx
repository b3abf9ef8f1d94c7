import type { ComponentType } from 'react';
import { ScreenLoading } from '../ui/ScreenLoading';
import { lazyComponent } from './lazyComponent';
import { PlaceholderScreen } from './PlaceholderScreen';
import { type ScreenName, screens } from './screens';

const known = new Map<ScreenName, ComponentType>();

/** The screen of that name, the same component each time. */
export function screenOf(name: ScreenName): ComponentType {
  const load = screens[name];
  const screen =
    known.get(name) ?? (load ? lazyComponent(load, <ScreenLoading />) : PlaceholderScreen);
  known.set(name, screen);
  return screen;
}
