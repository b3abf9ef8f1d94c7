/** For `Animated`: whether animations can run beside the event thread. */
export const useNativeDriver: boolean = true;
