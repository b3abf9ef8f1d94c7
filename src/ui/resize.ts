import { AppConfig } from '../config/AppConfig';
import { toHttps } from '../platform/toHttps';
import { AB } from '../stores/experiments/AB';
import { UserStore } from '../stores/UserStore';

// Pictures of ours lie in a bucket and are drawn through a service that resizes them:
//
//   http://localhost:8080/pictures/goods/rice.png             an address that `resize` accepts (`pictureCdnUrl` + key)
//   http://localhost:8080/resized/eyJidWNrZXROYW1lIjoi…       what it makes of it (`pictureResizerUrl` + request)
//
// The request is the standard Base64 of {"bucketName":"zumivo-pictures","key":"goods/rice.png","edits":{"resize":
// {"width":360,"height":360,"fit":"cover"},"toFormat":"webp"}}. Base64 may contain "/": the whole rest of the path
// belongs to it. Without a wanted size there are no `edits`; `toFormat` comes only to some users.
//
// The local backend has to serve those two prefixes. Of the others (AppConfig.ts, "Remote pictures") it needs
// nothing as long as its own data names no such address.

const { pictureBucket, developmentPictureBucket } = AppConfig;

const IMAGE_RESIZE_SOURCES = [
  {
    bucket: developmentPictureBucket,
    match: AppConfig.developmentPictureStorageUrl,
    endpoint: AppConfig.developmentPictureResizerUrl,
  },
  {
    bucket: developmentPictureBucket,
    match: AppConfig.developmentPictureCdnUrl,
    endpoint: AppConfig.developmentPictureResizerUrl,
  },
  {
    bucket: pictureBucket,
    match: AppConfig.pictureStorageUrl,
    endpoint: AppConfig.pictureResizerUrl,
  },
  { bucket: pictureBucket, match: AppConfig.pictureCdnUrl, endpoint: AppConfig.pictureResizerUrl },
  {
    bucket: pictureBucket,
    match: AppConfig.pictureAssetUrl,
    endpoint: AppConfig.pictureResizerUrl,
  },
];

/** The UTF-8 bytes of a text as one character each, which is what `btoa` encodes. */
const utf8 = (text: string) =>
  encodeURIComponent(text).replace(/%(..)/g, (_, byte) =>
    String.fromCharCode(Number.parseInt(byte, 16)),
  );

/** Some users get the smaller WebP pictures, so that the two can be compared. */
function isWebpUser() {
  const toggle = UserStore.toggles.find(({ imageResizeWebp }) => imageResizeWebp);
  return toggle && AB(UserStore.userId, '0509imageResizeWebp', toggle.abRatio) === 'a';
}

export function getMetadataHash(
  bucketName: string,
  key: string,
  width: number,
  height: number,
  fit: string,
) {
  const edits =
    width > 0
      ? {
          resize: { width, height: height || width, fit },
          toFormat: isWebpUser() ? 'webp' : undefined,
        }
      : undefined;
  return btoa(utf8(JSON.stringify({ bucketName, key, edits })));
}

function toResizedUrl(imageUrl: string, width: number, height: number, fit: string) {
  try {
    const decodedUrl = decodeURIComponent(imageUrl);
    const { developmentPictureCdnUrl, developmentPictureStorageUrl } = AppConfig;
    if (decodedUrl.startsWith(developmentPictureCdnUrl)) return decodedUrl;
    if (decodedUrl.startsWith(developmentPictureStorageUrl)) {
      return decodedUrl.replace(developmentPictureStorageUrl, () => developmentPictureCdnUrl);
    }
    const source = IMAGE_RESIZE_SOURCES.findLast(({ match }) => decodedUrl.includes(match));
    const key = source && decodedUrl.split(source.match)[1]?.replaceAll('+', ' ');
    // A resized GIF would stand still, and the service cannot read HEIC.
    if (!key || /\.(gif|heic)/i.test(key)) return imageUrl;
    return source.endpoint + getMetadataHash(source.bucket, key, width, height, fit);
  } catch {
    return imageUrl;
  }
}

/**
 * The address to draw a picture from, scaled to the size in pixels that the screen needs. One size is a square, none
 * the remote picture. Pictures of other places, and those without a readable key, keep their size.
 */
export const resize = <ImageUrl extends string | null | undefined>(
  imageUrl: ImageUrl,
  width = 0,
  height = 0,
  fit = 'cover',
): ImageUrl | string => (imageUrl ? toHttps(toResizedUrl(imageUrl, width, height, fit)) : imageUrl);
