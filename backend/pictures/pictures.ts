/*
 * Answers picture requests by finding or drawing an SVG for the path, rendering it at the wanted
 * size and encoding it as PNG. Both routes go through `renderPng`, which keeps recent results in a
 * shared cache; the resizing route first decodes its key and size from the path. A path that
 * matches no pattern, or whose product, seller, category or file does not exist, ends in a 404.
 */
import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { type ResvgRenderOptions, renderAsync } from '@resvg/resvg-js';
import { categoryTree } from '../catalog/categories';
import { products } from '../seeds/productList';
import { findSeller } from '../seeds/sellerList';
import { type Feature, HttpError, RawResponse, requireNumber } from '../server/Feature';
import { drawAvatar, drawCategoryIcon, drawProductPhoto, drawReviewPhoto } from './drawPhotos';
import { encodePng } from './encodePng';

/**
 * The number in a `people` path selects a face by remainder: with 12 faces, 14 gives index 2, the
 * fox. Adding or moving faces therefore changes existing avatars.
 */
const faces =
  'cat-face dog-face fox panda koala rabbit-face bear hamster tiger-face frog penguin owl'.split(
    ' ',
  );
/** Sellers' logos, by large category. */
const signs =
  'handbag cherry-blossom teddy-bear sheaf-of-rice cooking broom four-leaf-clover paw-prints high-voltage house-with-garden'.split(
    ' ',
  );

const byId = new Map(products.map((product) => [product._id, product]));

/** Maps patterns of picture paths to functions that return these pictures as SVG. */
const pictures: Record<string, (...parts: string[]) => string | undefined> = {
  'products/(\\w+)/(\\d+).png': (_id, photoNumber) => {
    const product = byId.get(_id!);
    return product && drawProductPhoto(product.picture, product.title, Number(photoNumber));
  },
  'reviews/(\\w+)/(\\d+).png': (_id, photoNumber) => {
    const product = byId.get(_id!);
    return product && drawReviewPhoto(product.picture, product.title, `${_id}/${photoNumber}`);
  },
  'sellers/(\\w+).png': (_id) => {
    const seller = findSeller(_id);
    // The category id is used directly as an index, so the order of `signs` must follow the ids.
    return seller && drawAvatar(signs[seller.largeCategoryId]!, seller.displayName);
  },
  'categories/(\\d+).png': (_id) => {
    const large = categoryTree.find(({ mediumCategories }) =>
      mediumCategories.some((medium) => medium._id === Number(_id)),
    );
    const medium = large?.mediumCategories.find((each) => each._id === Number(_id));
    return large && medium && drawCategoryIcon(medium.picture, large._id);
  },
  'emblems/(\\d)/([\\w-]+).png': (group, illustration) =>
    drawCategoryIcon(illustration!, Number(group)),
  'people/(\\d+).png': (number) => drawAvatar(faces[Number(number) % faces.length]!, number!),
  'shop/(\\w+).png': (name) => {
    // The pattern allows only letters, digits and underscores in the name, so the path stays
    // directly inside `stored`. Keep this in mind when changing the pattern.
    const file = join(__dirname, `stored/${name}.svg`);
    return existsSync(file) ? readFileSync(file, 'utf8') : undefined;
  },
};

/**
 * The first matching pattern decides: if its function returns undefined, no later pattern is
 * tried.
 */
function findPicture(key: string) {
  for (const [pattern, draw] of Object.entries(pictures)) {
    const parts = key.match(new RegExp(`^${pattern}$`));
    if (parts) return draw(...parts.slice(1));
  }
}

interface ResizeRequest {
  key: string;
  edits?: { resize?: { width: number; height: number } };
}

function parseResizeRequest(text: string): ResizeRequest {
  try {
    const request = JSON.parse(Buffer.from(text, 'base64').toString());
    // Reading `key` inside the try also turns a JSON `null` into a 400. The edits are passed on
    // unchecked, and their sizes are validated by the route.
    return { key: String(request.key), edits: request.edits };
  } catch {
    throw new HttpError(400);
  }
}

const maxSize = 1600;
/** Minimum size in pixels. */
const minSize = 10;
/** Ratio of width to height. Banners with a smaller ratio use their `High` picture, so that no text is cut off. */
const minBannerRatio = 2.75;

/** Scales and crops the picture like `object-fit: cover`. */
function coverOptions(picture: string, width: number, height: number): ResvgRenderOptions {
  const [sourceWidth, sourceHeight] = picture
    .match(/viewBox="0 0 ([\d.]+) ([\d.]+)"/)!
    .slice(1)
    .map(Number) as [number, number];
  // The larger scale fills both sides, and the excess is cropped equally around the center. For
  // 400 x 300 shown at 200 x 200, the scales are 0.5 and 0.667, so the picture is rendered 267 x
  // 200 and cropped from 33 to 233.
  const scale = Math.max(width / sourceWidth, height / sourceHeight);
  const left = Math.floor((Math.round(sourceWidth * scale) - width) / 2);
  const top = Math.floor((Math.round(sourceHeight * scale) - height) / 2);
  return {
    fitTo:
      width / sourceWidth > height / sourceHeight
        ? { mode: 'width', value: width }
        : { mode: 'height', value: height },
    crop: { left, top, right: left + width, bottom: top + height },
  };
}

const maxCachedPictures = 400;
/** Kept when the database is reset, because pictures never change and are slow to render. */
const pictureCache = new Map<string, Promise<Buffer>>();

function renderPng(key: string, width: number, height?: number) {
  // Without a height, the key ends in "undefined", which keeps uncropped pictures apart from
  // cropped ones.
  const cacheKey = `${key} ${width} ${height}`;
  const cachedImage = pictureCache.get(cacheKey);
  if (cachedImage) return cachedImage;
  // At 750 x 300 the ratio is 2.5, so `shop/sale.png` first tries `shop/saleHigh.png` and falls
  // back to the plain picture if that is missing. Other keys pass through the replacement
  // unchanged.
  const isTallBanner = height && width / height < minBannerRatio;
  const picture =
    (isTallBanner && findPicture(key.replace(/^(shop\/\w+)\.png$/, '$1High.png'))) ||
    findPicture(key);
  if (!picture) throw new HttpError(404);
  const image = renderAsync(picture, {
    font: { loadSystemFonts: false },
    ...(height ? coverOptions(picture, width, height) : { fitTo: { mode: 'width', value: width } }),
  }).then(encodePng);
  // Stores the promise before rendering has finished, so that simultaneous requests for the same
  // picture share one rendering.
  pictureCache.set(cacheKey, image);
  // A Map keeps insertion order, so this drops the entry added first, even if it was requested
  // recently.
  if (pictureCache.size > maxCachedPictures) pictureCache.delete(pictureCache.keys().next().value!);
  return image;
}

/**
 * Serves and resizes pictures. The files have to be small, because large pictures freeze lists while the user scrolls.
 */
export function pictureFeature(): Feature {
  const respond = async (picture: Promise<Buffer>) =>
    new RawResponse('image/png', await picture, { 'cache-control': 'max-age=3600' });

  return {
    rest: {
      'GET /pictures/*': ({ params }) => respond(renderPng(params['*']!, 750)),
      'GET /resized/*': ({ params }) => {
        const { key, edits } = parseResizeRequest(params['*']!);
        const { width = 750, height } = edits?.resize ?? {};
        // Limits each side separately, so 5000 becomes 1600 and 3 becomes 10, which can change the
        // requested ratio.
        const clampSize = (size: unknown) =>
          Math.min(maxSize, Math.max(minSize, Math.round(requireNumber(size))));
        // A missing or zero height skips the limits and keeps the picture's own proportions.
        return respond(renderPng(key, clampSize(width), height && clampSize(height)));
      },
    },
  };
}
