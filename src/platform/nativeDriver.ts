/** Whether `Animated` can run animations on the native thread. */
export const useNativeDriver: boolean = true;
