import { createNavigationContainerRef } from '@react-navigation/native';

// biome-ignore lint/suspicious/noExplicitAny: the backend and links can send any route name
export const navigationRef = createNavigationContainerRef<any>();
