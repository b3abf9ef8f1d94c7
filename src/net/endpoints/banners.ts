import { service } from '../service';

const { get } = service('backendUrl');

export interface ImageBanner {
  _id: string;
  imageType: string;
  isAvailable?: boolean;
  isRBSheetAvailable?: boolean;
  [member: string]: unknown;
}

export const banners = {
  getCurrentImageBannersAll: () => get<ImageBanner[]>('/users/imagebanners/all'),
};
