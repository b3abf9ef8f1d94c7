import { Image } from 'expo-image';
import { toHttps } from './toHttps';

/** Fetches a picture for whoever shows it next, and answers whether it came. */
export const prefetchPicture = (url: string): Promise<boolean> =>
  Image.prefetch(toHttps(url), 'memory-disk');
