import {
  createNavigatorFactory,
  NavigationContainer,
  StackRouter,
  TabRouter,
  useNavigationBuilder,
} from '@react-navigation/native';
import { act, render } from '@testing-library/react-native';
import { Fragment } from 'react';
import type { testBackend } from '../../backend/startTestBackend';
import { AppConfig } from '../config/AppConfig';
import { mainStack } from '../navigation/mainStack';
import { navigationRef } from '../navigation/navigationRef';
import {
  MAIN_BOTTOM_TAB_NAVIGATOR_SCREENS,
  MAIN_STACK_NAVIGATOR_SCREENS,
} from '../navigation/routes';
import { BackendApis } from '../net/BackendApis';
import { AuthStore } from '../stores/AuthStore';
import { AutoPopupStore } from '../stores/AutoPopupStore';
import { MainStackStore } from '../stores/MainStackStore';
import { ModalStore } from '../stores/ModalStore';
import { setUpRequestSession } from '../stores/setUpRequestSession';
import { startSessionForTest } from '../stores/signInForTest';
import { UserStore } from '../stores/UserStore';
import { routeDynamicLink } from './routeDynamicLink';

/** Renders only the screens, without headers and tab bars. */
const createBareNavigator = (router: typeof StackRouter | typeof TabRouter) =>
  createNavigatorFactory(function Bare(props: Parameters<typeof useNavigationBuilder>[1]) {
    const { state, descriptors, NavigationContent } = useNavigationBuilder(
      router as typeof StackRouter,
      props,
    );
    return (
      <NavigationContent>
        {state.routes.map(({ key }) => (
          <Fragment key={key}>{descriptors[key]?.render()}</Fragment>
        ))}
      </NavigationContent>
    );
  })();
const Root = createBareNavigator(StackRouter);
const Main = createBareNavigator(StackRouter);
const Tabs = createBareNavigator(TabRouter);
const HomeTabs = createBareNavigator(TabRouter);
const Screen = () => null;

const Home = () => (
  <HomeTabs.Navigator>
    {['추천', '식품', '생활', 'Reduvuroreze'].map((name) => (
      <HomeTabs.Screen component={Screen} key={name} name={name} />
    ))}
  </HomeTabs.Navigator>
);
const BottomTabs = () => (
  <Tabs.Navigator>
    {Object.keys(MAIN_BOTTOM_TAB_NAVIGATOR_SCREENS).map((name, index) => (
      <Tabs.Screen component={index === 0 ? Home : Screen} key={name} name={name} />
    ))}
  </Tabs.Navigator>
);
const MainStack = () => (
  <Main.Navigator>
    {Object.keys(MAIN_STACK_NAVIGATOR_SCREENS).map((name, index) => (
      <Main.Screen component={index === 0 ? BottomTabs : Screen} key={name} name={name} />
    ))}
  </Main.Navigator>
);

/** Renders the main navigators with empty screens. Mocks the backend responses that links need. */
export async function renderShopInTest(backend: ReturnType<typeof testBackend>) {
  const responses = {
    '/event-page-mapping': { redirectUrl: `${AppConfig.webUrl}/event` },
    '/games/common/get-share-type-list': { shareTypeList: ['GrovioQRBonus'] },
    '/games/general/get-specific-ongoing-grovio-info': { _id: 'farm', itemType: 'apple' },
    '/games/gganbu/invite-gganbu': {},
    '/games/left-gganbu/invite': {},
    '/games/puppy/invite': { msg: 'puppySuccess' },
    '/users/basics/*': { _id: '2' },
    '/users/check-in-invite/invitor-user': { userName: '이보람' },
    '/users/log-reward-share-link/received': { _id: 'receipt' },
    '/items/current-winning-item/index': 'won',
    '/users/coupons/coupon-gifts': { _id: 'gift' },
    '/viralEngines/event-page-mapping': {
      action: 'push',
      screenName: 'ViralScreen',
      props: { path: '/event' },
    },
  };
  for (const [path, data] of Object.entries(responses))
    await backend.callLocalApi('rules', { path, body: { status: 200, data } });
  setUpRequestSession();
  await startSessionForTest(backend);
  render(
    <NavigationContainer ref={navigationRef}>
      <Root.Navigator>
        <Root.Screen component={MainStack} name="MainStackNavigator" />
        <Root.Screen component={Screen} name="TermsofService" />
      </Root.Navigator>
    </NavigationContainer>,
  );
}

interface State {
  index: number;
  routes: { name: string; params?: Record<string, unknown>; state?: State }[];
}

export const linkUsageSpy = jest.spyOn(BackendApis, 'uploadUserLinkUsage');
export const noOpenScreens = 'nothing';

/**
 * Returns the screens above the bottom tabs, each followed by its params. Without such screens, returns the open tab,
 * or `noOpenScreens` for the first tab.
 */
export function getOpenScreens() {
  const [shop] = (navigationRef.getRootState() as unknown as State).routes;
  const [, ...screens] = shop!.state!.routes;
  if (screens.length === 0) {
    const tab = navigationRef.getCurrentRoute()?.name;
    return tab === '추천' ? noOpenScreens : `tab ${tab}`;
  }
  return screens.flatMap(({ name, params }) => {
    const { previous_screen_name: _, ...rest } = params ?? {};
    // Removes the values that differ in each run: the cache buster, the session token and the backend's origin.
    const text = JSON.stringify(rest)
      .replace(/&?randomString=\w+/, '')
      .replaceAll(AuthStore.token, '');
    return [name, JSON.parse(text.replaceAll(new URL(AppConfig.backendUrl).origin, ''))];
  });
}

export function getOpenOverlays() {
  const { loginModalState } = ModalStore;
  const { showPedometerSignUpNudge, friendId, isCouponLinkOpen } = MainStackStore;
  const { showCheckInInvitation, checkInInvitation: invitation } = MainStackStore;
  return [
    loginModalState.visible && `sheet ${loginModalState.type}`,
    showPedometerSignUpNudge && 'pedometer',
    showCheckInInvitation &&
      `check-in of ${[invitation?.checkInInvitorName, invitation?.code].join(' ').trim()}`,
    isCouponLinkOpen && 'coupon gift',
    friendId && `friend ${friendId}`,
    UserStore.showShortsSignUpModal && 'shorts',
  ].filter(Boolean);
}
export function closeEverything() {
  mainStack.navigate('추천');
  ModalStore.setLoginModalState({ visible: false });
  MainStackStore.setShowPedometerSignUpNudge(false);
  MainStackStore.setShowCheckInInvitation(false);
  MainStackStore.setFriendId('');
  MainStackStore.setIsCouponLinkOpen(false);
  UserStore.setShowShortsSignUpModal(false);
}

export const followLink = (link: string) => act(() => routeDynamicLink(link));

/** For each link, returns how often it was reported to the backend, and what it opened. */
export async function followLinks(links: string[]) {
  const outcomes: Record<string, unknown[]> = {};
  // A tapped link doesn't wait for open sheets.
  AutoPopupStore.trackVisibleModal();
  for (const link of links) {
    await act(closeEverything);
    linkUsageSpy.mockClear();
    await followLink(`zumivo://appLink/?${link}`);
    outcomes[link] = [linkUsageSpy.mock.calls.length, getOpenOverlays(), getOpenScreens()].flat();
  }
  return outcomes;
}
