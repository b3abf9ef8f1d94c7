/**
 * Pictures used by the home screen and the first bundle. All others are loaded after the first products. After adding a
 * name, run `npm run pictures`.
 */
export const drawnByStart = [
  // Bottom tab bar: selected, not selected, and on a dark background.
  'HomeDarkVer2',
  'HomeVer2',
  'HomeWhite',
  'ContentsTabIconSelected',
  'ContentsTabIcon',
  'CategorySelectedVer2',
  'CategoryVer2',
  'CategoryWhite',
  'HeartSelectedVer2',
  'HeartVer2',
  'HeartWhite2',
  'MyInfoDarkVer2',
  'MyInfoVer2',
  'MyInfoWhite',
  'QuickLinkBadgePopular',

  // Top bars.
  'ZumivoFullLogoRedVer2',
  'SearchDark',
  'SearchVer2',
  'SearchGlassIcon',
  'CartIcon',
  'BrandDealTabIcon',
  'MainBannerTabIcon',
  'Back',
  'BackWhite',

  // Product cards, and overlays on them.
  'BaroArriveLabel',
  'TodayDepartureRectangle',
  'StarFullVer2',
  'Up',
  'LokriIndicateIcon',
  'Delete',
  'DeleteSmall',
  'DeleteWhite',
  'DailyCheckInClose',
];
