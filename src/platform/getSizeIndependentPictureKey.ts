import { AppConfig } from '../config/AppConfig';
import { toHttps } from './toHttps';

const resizers = [AppConfig.pictureResizerUrl, AppConfig.developmentPictureResizerUrl];

/** Returns the same key for all sizes of an image, so that a view keeps showing the image while another size loads. */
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
