import { AppConfig } from '../../config/AppConfig';
import { toHttps } from '../../platform/toHttps';
import { AB } from '../../stores/experiments/AB';
import { UserStore } from '../../stores/UserStore';

// The URL of a resized image ends with a JSON request in Base64, for example:
//
//   {"bucketName":"zumivo-pictures","key":"goods/rice.png",
//    "edits":{"resize":{"width":360,"height":360,"fit":"cover"},"toFormat":"webp"}}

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
    // Leaves GIF and HEIC images unchanged, because the resizing service supports neither animations nor HEIC.
    if (!key || /\.(gif|heic)/i.test(key)) return imageUrl;
    return source.endpoint + getMetadataHash(source.bucket, key, width, height, fit);
  } catch {
    return imageUrl;
  }
}

/**
 * Returns the URL of the resized image, or of the original image if resizing isn't possible. `width` and `height` are
 * in pixels. With only a `width`, the image becomes a square. Without a `width`, the image keeps its size.
 */
export const resize = <ImageUrl extends string | null | undefined>(
  imageUrl: ImageUrl,
  width = 0,
  height = 0,
  fit = 'cover',
): ImageUrl | string => (imageUrl ? toHttps(toResizedUrl(imageUrl, width, height, fit)) : imageUrl);
