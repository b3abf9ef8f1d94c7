import { AppConfig } from '../config/AppConfig';
import { toHttps } from './toHttps';

const resizers = [AppConfig.pictureResizerUrl, AppConfig.developmentPictureResizerUrl];

/** What stands at an address, the same for each size of a picture. A view that gets another size shows the old one until then. */
export function pictureKey(address: string) {
  const resizer = resizers.map(toHttps).find((each) => address.startsWith(each));
  if (!resizer) return address;
  try {
    const { bucketName, key } = JSON.parse(atob(address.slice(resizer.length)));
    return `${bucketName}/${key}`;
  } catch {
    return address;
  }
}
