/** Pictures in the first bundle. After adding a name, run `npm run pictures`. */
export const drawnByStart = [
  // The tab bar at the bottom of the screen, and the badge of quick links.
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

  // Headers of screens, and the tabs of the home screen.
  'ZumivoFullLogoRedVer2',
  'SearchDark',
  'SearchVer2',
  'SearchGlassIcon',
  'CartIcon',
  'BrandDealTabIcon',
  'MainBannerTabIcon',
  'Back',
  'BackWhite',

  // Product cards and small buttons.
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
