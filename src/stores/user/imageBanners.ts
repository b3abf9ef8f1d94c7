import { BackendApis } from '../../net/BackendApis';
import { recordsIfSameSession } from '../recordsIfSameSession';
import { userState } from './userState';

export async function loadImageBannersAll(): Promise<boolean> {
  const banners = await recordsIfSameSession(BackendApis.getCurrentImageBannersAll());
  if (!banners) return false;
  userState.setImageBannersAll(
    banners.filter(({ imageType }) => imageType !== 'mainBanner' && imageType !== 'mainRBSheet'),
  );
  userState.setImageBanners(
    banners.filter((each) => each.imageType === 'mainBanner' && each.isAvailable === true),
  );
  userState.setImageRBSheets(
    banners.filter((each) => each.imageType === 'mainRBSheet' && each.isRBSheetAvailable === true),
  );
  return true;
}
