import { AppConfig } from '../config/AppConfig';
import { toHttps } from '../platform/toHttps';
import { AB } from '../stores/experiments/AB';
import { UserStore } from '../stores/UserStore';

// The shop's images are stored in a bucket, and a service resizes them on request:
//
//   http://localhost:8080/pictures/goods/rice.png             a URL that `resize` accepts (`pictureCdnUrl` + key)
//   http://localhost:8080/resized/eyJidWNrZXROYW1lIjoi…       the URL that it returns (`pictureResizerUrl` + request)
//
// The request is the standard Base64 of {"bucketName":"zumivo-pictures","key":"goods/rice.png","edits":{"resize":
// {"width":360,"height":360,"fit":"cover"},"toFormat":"webp"}}. Base64 may contain "/", so the whole rest of the
// path belongs to it. Without a size there are no `edits`, and only some users request `toFormat`.
//
// The local backend has to serve these two prefixes. Its data doesn't use the others in AppConfig.ts (see "Remote
// images").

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

/** Converts a text for `btoa`: one character for each UTF-8 byte. */
const utf8 = (text: string) =>
  encodeURIComponent(text).replace(/%(..)/g, (_, byte) =>
    String.fromCharCode(Number.parseInt(byte, 16)),
  );

/** Returns whether the user is in the test group that gets the smaller WebP images. */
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
    // A resized GIF would lose its animation, and the service can't read HEIC.
    if (!key || /\.(gif|heic)/i.test(key)) return imageUrl;
    return source.endpoint + getMetadataHash(source.bucket, key, width, height, fit);
  } catch {
    return imageUrl;
  }
}

/**
 * Returns the URL of the image in this size, in pixels. Without `height`, the image becomes a square. Without `width`,
 * it keeps its size. Images on other hosts aren't resized.
 */
export const resize = <ImageUrl extends string | null | undefined>(
  imageUrl: ImageUrl,
  width = 0,
  height = 0,
  fit = 'cover',
): ImageUrl | string => (imageUrl ? toHttps(toResizedUrl(imageUrl, width, height, fit)) : imageUrl);
