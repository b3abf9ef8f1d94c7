import type { ComponentType } from 'react';
import { ScreenLoading } from '../ui/ScreenLoading';
import { lazyComponent } from './lazyComponent';
import { PlaceholderScreen } from './PlaceholderScreen';
import { type ScreenName, screens } from './screens';

const lazyScreens = new Map(
  Object.entries(screens).map(([name, load]) => [name, lazyComponent(load, <ScreenLoading />)]),
);

/** The screen of that name, the same component each time. */
export const screenOf = (name: ScreenName): ComponentType =>
  lazyScreens.get(name) ?? PlaceholderScreen;

/** Loads the code of a screen that is likely to open soon. */
export const preloadScreen = (name: ScreenName) =>
  lazyScreens
    .get(name)
    ?.preload()
    .catch(() => {
      // Opening the screen tries again and tells.
    });
