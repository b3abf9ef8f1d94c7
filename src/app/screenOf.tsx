import type { ComponentType } from 'react';
import { ScreenLoading } from '../ui/ScreenLoading';
import { laterComponent } from './laterComponent';
import { PlaceholderScreen } from './PlaceholderScreen';
import type { ScreenName } from './RestOfShopStore';

type Screens = { [Name in ScreenName]?: ComponentType };

const screens: Screens = {};

/** The screen of that name, the same component each time. */
export const screenOf = (name: ScreenName): ComponentType => {
  screens[name] ??= laterComponent(
    (rest: Screens) => rest[name] ?? PlaceholderScreen,
    <ScreenLoading />,
  );
  return screens[name];
};
