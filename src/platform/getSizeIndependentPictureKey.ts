import { AppConfig } from '../config/AppConfig';
import { toHttps } from './toHttps';

const resizers = [AppConfig.pictureResizerUrl, AppConfig.developmentPictureResizerUrl];

/**
 * What stands at an address, the same for each size of a picture. A view that gets another size shows the old one until
 * then.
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
