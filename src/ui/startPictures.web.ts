// Written by scripts/makePictures.mjs.
import type * as Android from './startPictures';

// biome-ignore format: one file a line
const files = {
  ZumivoFullLogoRedVer2: 'images/logo/ZumivoFullLogoRedVer2.png',
  CartIcon: 'images/Icons/CartIcon.png',
  SearchGlassIcon: 'images/Icons/SearchGlassIcon.png',
  BrandDealTabIcon: 'images/Icons/BrandDealTabIcon.png',
  MainBannerTabIcon: 'images/Icons/MainBannerTabIcon.png',
  SearchVer2: 'images/Icons/SearchVer2.png',
  Up: 'images/Icons/Up.png',
  Back: 'images/Icons/Back.png',
  BackWhite: 'images/Icons/BackWhite.png',
  Delete: 'images/Icons/Delete.png',
  DeleteWhite: 'images/Icons/DeleteWhite.png',
  DeleteSmall: 'images/Icons/DeleteSmall.png',
  SearchDark: 'images/Icons/SearchDark.png',
  QuickLinkBadgePopular: 'images/Icons/QuickLinkBadgePopular.png',
  LokriIndicateIcon: 'images/Icons/LokriIndicateIcon.png',
  TodayDepartureRectangle: 'images/Icons/TodayDepartureRectangle.png',
  BaroArriveLabel: 'images/Icons/BaroArriveLabel.png',
  CategoryVer2: 'images/BottomTab/CategoryVer2.png',
  CategorySelectedVer2: 'images/BottomTab/CategorySelectedVer2.png',
  HeartVer2: 'images/BottomTab/HeartVer2.png',
  HeartSelectedVer2: 'images/BottomTab/HeartSelectedVer2.png',
  HomeVer2: 'images/BottomTab/HomeVer2.png',
  HomeDarkVer2: 'images/BottomTab/HomeDarkVer2.png',
  MyInfoVer2: 'images/BottomTab/MyInfoVer2.png',
  MyInfoDarkVer2: 'images/BottomTab/MyInfoDarkVer2.png',
  ContentsTabIcon: 'images/BottomTab/ContentsTabIcon.png',
  ContentsTabIconSelected: 'images/BottomTab/ContentsTabIconSelected.png',
  StarFullVer2: 'images/Star/StarFullVer2.png',
  DailyCheckInClose: 'images/Gamifications/DailyCheckInClose.png',
  CategoryWhite: 'images/BottomTab/darkMode/CategoryWhite.png',
  HeartWhite2: 'images/BottomTab/darkMode/HeartWhite2.png',
  HomeWhite: 'images/BottomTab/darkMode/HomeWhite.png',
  MyInfoWhite: 'images/BottomTab/darkMode/MyInfoWhite.png',
};

export const startPictures = Object.fromEntries(
  Object.entries(files).map(([name, file]) => [name, `/assets/assets/${file}?9dd7bead`]),
) as typeof Android.startPictures;
