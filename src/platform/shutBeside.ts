import type { View } from 'react-native';

/**
 * Keeps the keyboard and a screen reader away from what lies beside a cover, as the cover does with touches. Returns the
 * function that ends it. Phones have no such switch.
 */
export const shutBeside =
  (_cover: View | null): (() => void) =>
  () => {};
