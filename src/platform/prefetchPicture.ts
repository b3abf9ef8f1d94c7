import { Image } from 'expo-image';
import { toHttps } from './toHttps';

/** Returns whether the image was loaded into the cache. */
export const prefetchPicture = (url: string): Promise<boolean> =>
  Image.prefetch(toHttps(url), 'memory-disk');
