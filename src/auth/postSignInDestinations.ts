import { enterFarm } from '../links/enterFarm';
import { navigationRef } from '../navigation/navigationRef';
import type { ProductDetailScreenParams } from '../navigation/ProductDetailScreenParams';
import { MAIN_STACK_NAVIGATOR_SCREENS } from '../navigation/routes';
import type { SignInProduct } from '../navigation/SignInParams';
import type { AppNavigation } from '../navigation/useAppNavigation';
import { withFocusGuard } from '../navigation/withFocusGuard';
import { BackendApis } from '../net/BackendApis';
import { LokriStore } from '../stores/LokriStore';
import type { CheckInInvitation } from '../stores/MainStackStore';
import { NubeloStore } from '../stores/NubeloStore';
import { OrderStore } from '../stores/OrderStore';
import { UserStore } from '../stores/UserStore';
import { openEventPage } from '../webview/openEventPage';

/**
 * For destinations that have to load data first: the user may open another screen in the meantime. Omits `isFocused`,
 * because the screen of the sign-in may already be closed.
 */
const guarded = ({ navigate }: Parameters<typeof withFocusGuard>[0]) =>
  withFocusGuard({ navigate });

export const postSignInDestinations = {
  home: (navigation: AppNavigation) =>
    navigation.navigate('MainBottomTabNavigator', { screen: 'MainALargeCategoryTabNavigator' }),

  checkout(navigation: AppNavigation) {
    const cartItem = OrderStore.currentUserOrdersList[OrderStore.currentItemIndex];
    if (!cartItem) return;
    const { itemInfo } = cartItem;
    const isCashbackItem = String(itemInfo.isCashbackItem);
    navigation.navigate('OrderMain', { isCashbackItem, itemInfo });
  },

  /** Returns to the product, or to the deal in which the user found it. */
  product(navigation: AppNavigation, { productId, enteringComponent, isFrom }: SignInProduct) {
    if (!productId) return;
    if (isFrom?.includes('Deal') && Object.hasOwn(MAIN_STACK_NAVIGATOR_SCREENS, isFrom))
      return navigation.navigate(isFrom);
    const currentRoute = navigationRef.isReady() ? navigationRef.getCurrentRoute() : undefined;
    const { itemId } = (currentRoute?.params ?? {}) as ProductDetailScreenParams;
    if (currentRoute?.name === 'ProductDetailScreen' && itemId === productId) return;
    navigation.navigate('ProductDetailScreen', {
      itemId: productId,
      enteringComponent: enteringComponent ?? isFrom ?? undefined,
      isFrom: isFrom ?? undefined,
    });
  },

  farm: (navigation: Parameters<typeof guarded>[0], params?: object) =>
    enterFarm(guarded(navigation), params),

  /** Returns whether the page was opened. */
  checkIn: (navigation: AppNavigation, invitation?: CheckInInvitation) =>
    openEventPage(guarded(navigation), {
      screen: 'WebScreen',
      eventPageName: 'dailyCheckIn',
      pairs: invitation && {
        zumivoInvitorId: invitation.zumivoInvitorId,
        checkInInvitorName: invitation.checkInInvitorName,
      },
    }),

  async treasureHunt(navigation: AppNavigation) {
    UserStore.addPermanentMarks({ treasureHuntOn: true }, BackendApis.setUserTreasureHuntOn(true));
    postSignInDestinations.home(navigation);
    await openEventPage(guarded(navigation), {
      screen: 'TreasureHuntWeb',
      eventPageName: 'treasureHunt',
      params: { params: UserStore.userIsFrom },
    });
  },

  shorts(navigation: AppNavigation) {
    postSignInDestinations.home(navigation);
    UserStore.setShortsClicked(true);
    navigation.navigate('ShortsScreen');
    UserStore.uploadUserUsage('Shorts');
  },

  drama(navigation: AppNavigation) {
    navigation.navigate('Drama', { didLogin: true });
    UserStore.uploadUserUsage('Drama');
  },

  pemzi: (navigation: AppNavigation) => navigation.navigate('PemziScreen'),

  lokri(navigation: AppNavigation) {
    LokriStore.setDynamicLink('');
    navigation.navigate('LokriScreen', { path: '/lokri/main' });
  },

  nubelo(navigation: AppNavigation) {
    NubeloStore.setDynamicLink('');
    navigation.navigate('NubeloScreen', { path: '/nubelo/home' });
  },
};
