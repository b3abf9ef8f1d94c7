import type { ComponentType } from 'react';
import { ScreenLoading } from '../ui/ScreenLoading';
import { laterComponent } from './laterComponent';
import type { RestOfShop, ScreenName } from './RestOfShopStore';

type Screens = Record<ScreenName & keyof RestOfShop, ComponentType>;

const screens: Partial<Screens> = {};

/** The screen of that name, the same component each time. */
export const screenOf = (name: keyof Screens): ComponentType => {
  screens[name] ??= laterComponent((rest: Screens) => rest[name], <ScreenLoading />);
  return screens[name];
};
