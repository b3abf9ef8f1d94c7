import type * as Android from './nativeDriver';

export const useNativeDriver: typeof Android.useNativeDriver = false;
