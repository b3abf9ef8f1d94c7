import type { ComponentType } from 'react';
import type { RouteName } from '../navigation/routes';

type ScreenLoader = () => Promise<ComponentType>;

/** Loads the screen of a route when it is first opened. A route without a row shows a placeholder with its name. */
export const screens: Partial<Record<RouteName, ScreenLoader>> = {};
