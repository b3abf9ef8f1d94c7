/*
 * Describes the buttons of the bottom tab bar as data: the route, label and icons of each tab, and
 * what a tap does. A tap on a closed tab calls `open` with the navigation object, and a tap on the
 * open tab calls `pressAgain`, which mostly scrolls that tab's list to the top. The contents tab
 * is the only one whose target depends on the user.
 */
import type { BottomTabRoute } from '../navigation/routes';
import { scrollToTop } from '../navigation/tabScrollRefs';
import type { AppNavigation } from '../navigation/useAppNavigation';
import { BackendApis } from '../net/BackendApis';
import { hasToggle } from '../stores/experiments/hasToggle';
import { UserStore } from '../stores/UserStore';
import type { startPictures } from '../ui/pictures/startPictures';

type Icon = keyof typeof startPictures;

export interface TabButtonSpec {
  route: BottomTabRoute;
  label: string;
  /** `light` is for tabs that aren't selected, on a dark background. */
  icons: readonly [open: Icon, closed: Icon, light: Icon];
  open: (navigation: AppNavigation) => void;
  /** Called instead of `open` if the tab is already open. */
  pressAgain?: () => void;
}

/**
 * Guests don't get to the contents: they see the sign-up modal if the `newCustomerModal` toggle is
 * on, or else the screen `MainBMyInfoScreen`. The event is logged only when the contents really
 * open.
 */
function openContents(navigation: AppNavigation) {
  if (UserStore.userInfo.needsLogin) {
    const givesCoupons = hasToggle('newCustomerModal');
    if (givesCoupons) return UserStore.setShowSignUpModal(true);
    return navigation.navigate('MainBMyInfoScreen');
  }
  BackendApis.recordEventLog('bottomTabBar', 'contentsTab');
  // `navigate('ContentsTabScreen')` would open the screen without the tab bar.
  navigation.navigate('MainBottomTabNavigator', { screen: 'ContentsTabScreen' });
}

export const tabButtons: TabButtonSpec[] = [
  {
    route: 'MainALargeCategoryTabNavigator',
    label: '홈',
    icons: ['HomeDarkVer2', 'HomeVer2', 'HomeWhite'],
    // The nested `screen` selects the tab `추천`, so a tap on the home button leads there and not to
    // the category that was open last.
    open: (navigation) => navigation.navigate('MainALargeCategoryTabNavigator', { screen: '추천' }),
  },
  {
    route: 'ContentsTabScreen',
    label: '콘텐츠',
    icons: ['ContentsTabIconSelected', 'ContentsTabIcon', 'ContentsTabIcon'],
    open: openContents,
    pressAgain: () => scrollToTop('contents'),
  },
  {
    route: 'CategoryGatheredScreen',
    label: '카테고리',
    icons: ['CategorySelectedVer2', 'CategoryVer2', 'CategoryWhite'],
    open: (navigation) => navigation.navigate('CategoryGatheredScreen'),
    pressAgain: () => scrollToTop('category'),
  },
  {
    route: 'ItemOfUserScreen',
    label: '관심상품',
    icons: ['HeartSelectedVer2', 'HeartVer2', 'HeartWhite2'],
    open: (navigation) => navigation.navigate('ItemOfUserScreen'),
    // Stays defined although it is empty, because `pressAgain` takes the place of `open` on an
    // open tab.
    pressAgain: () => {
      // `ItemOfUserScreen` scrolls to the top itself, with `useScrollToTop`.
    },
  },
  {
    route: 'MainBMyInfoScreen',
    label: '내 정보',
    icons: ['MyInfoDarkVer2', 'MyInfoVer2', 'MyInfoWhite'],
    open: (navigation) => navigation.navigate('MainBMyInfoScreen'),
    pressAgain: () => scrollToTop('my'),
  },
];
