/** For `Animated`: whether animations can run on the native thread. */
export const useNativeDriver: boolean = true;
