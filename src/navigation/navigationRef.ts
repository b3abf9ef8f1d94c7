import { createNavigationContainerRef } from '@react-navigation/native';

/** The navigation container, for code outside screens. */
// biome-ignore lint/suspicious/noExplicitAny: the route names come from the server and from links, too
export const navigationRef = createNavigationContainerRef<any>();
