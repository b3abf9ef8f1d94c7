import { createNavigationContainerRef } from '@react-navigation/native';

/** The navigation container, for code outside screens. */
// biome-ignore lint/suspicious/noExplicitAny: route names also come from the backend and from links
export const navigationRef = createNavigationContainerRef<any>();
