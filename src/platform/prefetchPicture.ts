import { Image } from 'expo-image';
import { toHttps } from './toHttps';

/** Loads an image into the cache. Returns whether that succeeded. */
export const prefetchPicture = (url: string): Promise<boolean> =>
  Image.prefetch(toHttps(url), 'memory-disk');
