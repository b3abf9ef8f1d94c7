/**
 * Pictures of the home, and of what it shares with later screens. The table of all others is loaded after the first
 * products. Whoever adds a name runs `npm run pictures`.
 */
export const drawnByStart = [
  // The bar at the bottom: open, closed, on the dark ground.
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

  // The bars at the top.
  'ZumivoFullLogoRedVer2',
  'SearchDark',
  'SearchVer2',
  'SearchGlassIcon',
  'CartIcon',
  'BrandDealTabIcon',
  'MainBannerTabIcon',
  'Back',
  'BackWhite',

  // Products, and what lies over them.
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
