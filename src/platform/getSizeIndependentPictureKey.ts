import { AppConfig } from '../config/AppConfig';
import { toHttps } from './toHttps';

const resizers = [AppConfig.pictureResizerUrl, AppConfig.developmentPictureResizerUrl];

/**
 * Returns a key that all sizes of a picture share. With it as `key` or `recyclingKey`, a view keeps showing the old
 * size until the new one has loaded.
 */
export function getSizeIndependentPictureKey(url: string) {
  const resizer = resizers.map(toHttps).find((each) => url.startsWith(each));
  if (!resizer) return url;
  try {
    const { bucketName, key } = JSON.parse(atob(url.slice(resizer.length)));
    return `${bucketName}/${key}`;
  } catch {
    return url;
  }
}
