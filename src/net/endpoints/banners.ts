/*
 * Loads banner data from the backend. Methods that use `get` return the service response, while
 * the ten-minute deal methods go through `fetchWithStatus`, which turns every failure into a
 * status.
 */
import { createServiceClient, type ServiceResponse } from '../service';

const { get, send } = createServiceClient('backendUrl');

export interface ImageBanner {
  _id: string;
  imageType: string;
  isAvailable?: boolean;
  isRBSheetAvailable?: boolean;
  [member: string]: unknown;
}

export interface ShortBanner {
  _id?: string;
  screen?: string;
  itemId?: string;
  [member: string]: unknown;
}

/** Returns the status and the whole response body, so callers find the content in `data.data`. */
async function fetchWithStatus<Data>(
  path: string,
): Promise<{ status: number; data?: ServiceResponse<Data> }> {
  try {
    const response = await send('GET', path);
    // Other statuses are passed on without reading the body: 404 gives `{ status: 404 }`.
    if (response.status !== 200) return { status: response.status };
    // Without this `await`, `data` would be a promise, and a parse error would escape the `catch`.
    return { status: 200, data: await response.json() };
  } catch {
    // A failed request or invalid JSON looks the same as a real status 500.
    return { status: 500 };
  }
}

export const banners = {
  getShortMainBanners: () => get<ShortBanner[]>('/users/image-short-banners'),
  getCurrentImageBannersAll: () => get<ImageBanner[]>('/users/imagebanners/all'),
  getBrandDealBanners: (type: string) =>
    get<{ banner: string }[]>('/users/brand-deal-banners', { type }),
  getTenMinDealBanner: () => fetchWithStatus<{ banner: string }[]>('/users/ten-min-deal-banners'),
  getTenMinDealGrovioAttendanceImage: () =>
    fetchWithStatus<{ modalFrame: string; button: string; xIcon: string }>(
      '/users/ten-min-deal-grovio-attendance-image',
    ),
};
