import { BackendApis } from '../../net/BackendApis';
import { unwrapSessionRecords } from '../unwrapSessionRecords';
import { userState } from './userState';

export async function loadImageBannersAll(): Promise<boolean> {
  const banners = await unwrapSessionRecords(BackendApis.getCurrentImageBannersAll());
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
