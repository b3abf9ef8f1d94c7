import { createNavigationContainerRef } from '@react-navigation/native';

/** The navigation container, for code outside screens. */
// biome-ignore lint/suspicious/noExplicitAny: the backend and links can send any route name
export const navigationRef = createNavigationContainerRef<any>();
