import { Image } from 'expo-image';
import { overHttps } from './overHttps';

/** Fetches a picture for whoever shows it next, and answers whether it came. */
export const fetchPicture = (address: string): Promise<boolean> =>
  Image.prefetch(overHttps(address), 'memory-disk');
