import { BackendApis } from '../../net/BackendApis';
import { userState } from './userState';

export async function loadImageBannersAll() {
  const answer = await BackendApis.getCurrentImageBannersAll();
  if (answer?.status !== 200 || !answer.data) return;
  const banners = answer.data;
  userState.setImageBannersAll(
    banners.filter(({ imageType }) => imageType !== 'mainBanner' && imageType !== 'mainRBSheet'),
  );
  userState.setImageBanners(
    banners.filter((each) => each.imageType === 'mainBanner' && each.isAvailable === true),
  );
  userState.setImageRBSheets(
    banners.filter((each) => each.imageType === 'mainRBSheet' && each.isRBSheetAvailable === true),
  );
}
