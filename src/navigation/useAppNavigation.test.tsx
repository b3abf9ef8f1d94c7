import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, render } from '@testing-library/react-native';
import { mainStack as shop } from './mainStack';
import { navigationRef } from './navigationRef';
import { type AppNavigation, useAppNavigation } from './useAppNavigation';
import { withFocusGuard } from './withFocusGuard';

const Root = createNativeStackNavigator();
const Main = createNativeStackNavigator();
const Tabs = createBottomTabNavigator();
const HomeTabs = createBottomTabNavigator();

/** The navigation objects of the screens and of the tab bar, by name. */
const handles: Record<string, AppNavigation> = {};

function Screen({ route }: { route: { name: string } }) {
  handles[route.name] = useAppNavigation();
  return null;
}

function TabBar({ navigation }: { navigation: never }) {
  handles.TabBar = useAppNavigation(navigation);
  return null;
}

const Home = () => (
  <HomeTabs.Navigator>
    <HomeTabs.Screen name="추천" component={Screen} />
    <HomeTabs.Screen name="식품" component={Screen} />
    <HomeTabs.Screen name="생활" component={Screen} />
  </HomeTabs.Navigator>
);
const BottomTabs = () => (
  <Tabs.Navigator tabBar={({ navigation }) => <TabBar navigation={navigation as never} />}>
    <Tabs.Screen name="MainALargeCategoryTabNavigator" component={Home} />
    <Tabs.Screen name="ItemOfUserScreen" component={Screen} />
    <Tabs.Screen name="ContentsTabScreen" component={Screen} />
  </Tabs.Navigator>
);
const MainStack = () => {
  handles.MainStackNavigator = useAppNavigation();
  return (
    <Main.Navigator id="MainStackNavigator">
      <Main.Screen name="MainBottomTabNavigator" component={BottomTabs} />
      <Main.Screen name="ProductDetailScreen" component={Screen} />
      <Main.Screen name="Payment" component={Screen} />
      <Main.Screen name="ContentsTabScreen" component={Screen} />
    </Main.Navigator>
  );
};

beforeEach(() => {
  jest.useFakeTimers();
  jest.spyOn(console, 'error').mockImplementation(() => {});
  render(
    <NavigationContainer ref={navigationRef}>
      <Root.Navigator>
        <Root.Screen name="MainStackNavigator" component={MainStack} />
        <Root.Screen name="TermsofService" component={Screen} />
      </Root.Navigator>
    </NavigationContainer>,
  );
  act(() => jest.runAllTimers());
});

const from = (screen: string, move: (navigation: AppNavigation) => void) => {
  act(() => move(handles[screen] as AppNavigation));
  act(() => jest.runAllTimers());
};

interface State {
  index: number;
  routes: { name: string; params?: object; state?: State }[];
}
const mainStack = () =>
  (navigationRef.getRootState() as unknown as State).routes[0]?.state?.routes.map(
    ({ name }) => name,
  );
const getTopRoute = () => navigationRef.getCurrentRoute();

test.each([
  ['a full screen', 'ProductDetailScreen', 'ProductDetailScreen'],
  ['a bottom tab', 'ItemOfUserScreen', 'ItemOfUserScreen'],
  ['a home top tab', '식품', '식품'],
  ['a screen outside the main stack', 'TermsofService', 'TermsofService'],
  ['the full screen if a tab has the same name', 'ContentsTabScreen', 'ContentsTabScreen'],
  ['the home screen if its top tab does not exist', '가전', '추천'],
])('from the payment screen, navigate opens %s', (_label, name, expected) => {
  from('추천', (navigation) => navigation.navigate('Payment'));
  from('Payment', (navigation) => navigation.navigate(name, { origin: 'test' }));
  expect(getTopRoute()?.name).toBe(expected);
  if (name === 'ContentsTabScreen') expect(mainStack()).toContain(name);
  if (expected === name) {
    expect(getTopRoute()?.params).toEqual({ origin: 'test', previous_screen_name: 'Payment' });
  }
});

test('navigate returns to a screen that is already open', () => {
  for (let round = 0; round < 2; round++) {
    from('추천', (navigation) => navigation.navigate('Payment', { origin: 'myInfo' }));
    from('Payment', (navigation) => navigation.navigate('ProductDetailScreen'));
    from('ProductDetailScreen', (navigation) => navigation.navigate('TermsofService'));
    from('TermsofService', (navigation) => navigation.navigate('Payment', { origin: 'webpay' }));
    expect(mainStack()).toEqual(['MainBottomTabNavigator', 'Payment']);
    expect(getTopRoute()?.params).toMatchObject({ origin: 'webpay' });
    from('Payment', (navigation) => navigation.navigate('추천'));
    expect(mainStack()).toEqual(['MainBottomTabNavigator']);
    expect(getTopRoute()?.name).toBe('추천');
  }
});

test.each<[string, (navigation: AppNavigation) => Pick<AppNavigation, 'navigate'>]>([
  ['a list', (navigation) => navigation],
  ['a link', () => shop as never],
])(
  '%s opens a product on top of another product page, but not the same product twice',
  (_label, getNavigation) => {
    const open = (screen: string, itemId: string) =>
      from(screen, (navigation) =>
        getNavigation(navigation).navigate('ProductDetailScreen', { itemId }),
      );
    open('추천', 'a');
    from('ProductDetailScreen', (navigation) => navigation.navigate('Payment'));
    open('Payment', 'b');
    open('ProductDetailScreen', 'b');
    expect(mainStack()).toEqual([
      'MainBottomTabNavigator',
      'ProductDetailScreen',
      'Payment',
      'ProductDetailScreen',
    ]);
  },
);

test('two navigations in a row both take effect', () => {
  from('추천', (navigation) => {
    navigation.navigate('ProductDetailScreen');
    navigation.navigate('Payment');
  });
  expect(mainStack()).toEqual(['MainBottomTabNavigator', 'ProductDetailScreen', 'Payment']);
});

test("push opens a second instance of a screen, but can't open a tab", () => {
  from('추천', (navigation) => navigation.push('ProductDetailScreen', { itemId: 'a' }));
  from('ProductDetailScreen', (navigation) => navigation.push('ProductDetailScreen'));
  expect(mainStack()).toHaveLength(3);
  expect(getTopRoute()?.params).toEqual({ previous_screen_name: 'ProductDetailScreen' });
  from('ProductDetailScreen', (navigation) => navigation.push('ItemOfUserScreen'));
  expect(getTopRoute()?.name).toBe('ProductDetailScreen');
});

test('navigating to a name without a screen changes nothing', () => {
  from('추천', (navigation) => navigation.navigate('GrovioFruitScreen'));
  from('추천', (navigation) => navigation.navigate('NewDailyCheckInScreen'));
  from('추천', (navigation) => navigation.navigate('toString'));
  expect(mainStack()).toEqual(['MainBottomTabNavigator']);
  expect(getTopRoute()?.name).toBe('추천');
});

test('passes the name of the previous screen as a parameter', () => {
  from('TabBar', (navigation) =>
    navigation.navigate('MainBottomTabNavigator', { screen: 'ContentsTabScreen' }),
  );
  expect(mainStack()).toEqual(['MainBottomTabNavigator']);
  expect(getTopRoute()).toMatchObject({
    name: 'ContentsTabScreen',
    params: { previous_screen_name: 'MainBottomTabNavigator' },
  });

  from('MainStackNavigator', (navigation) =>
    navigation.navigate('Payment', { previous_screen_name: '' }),
  );
  expect(getTopRoute()?.params).toEqual({ previous_screen_name: 'MainStackNavigator' });

  from('Payment', (navigation) =>
    navigation.navigate('ProductDetailScreen', { previous_screen_name: 'WV_cart' }),
  );
  expect(getTopRoute()?.params).toEqual({ previous_screen_name: 'WV_cart' });

  from('ProductDetailScreen', (navigation) =>
    navigation.navigate({ name: 'Payment', params: { orderId: '1' } }),
  );
  expect(getTopRoute()?.params).toEqual({ orderId: '1' });
});

test('returns the same navigation object as long as the screen is open', () => {
  const before = handles.추천;
  from('추천', (navigation) => navigation.navigate('추천', { categoryName: 'other' }));
  expect(handles.추천).toBe(before);
});

const move = (change: () => void) => {
  act(change);
  act(() => jest.runAllTimers());
};

test('mainStack opens a screen even if a legal document covers the app', () => {
  from('추천', (navigation) => navigation.navigate('TermsofService'));
  move(() => shop.navigate('ItemOfUserScreen', { origin: 'push' }));
  expect(getTopRoute()).toMatchObject({
    name: 'ItemOfUserScreen',
    params: { origin: 'push', previous_screen_name: 'MainStackNavigator' },
  });
});

test('`createStayCheck` detects a covered screen, and `createOpenCheck` detects a closed screen', () => {
  const areTabsOpen = shop.createOpenCheck();
  move(() => shop.push('Payment'));
  const [isOpen, hasStayed] = [shop.createOpenCheck(), shop.createStayCheck()];
  const guardedNavigation = withFocusGuard({ navigate: shop.navigate });
  expect([areTabsOpen(), isOpen(), hasStayed()]).toEqual([false, true, true]);
  move(() => shop.push('Payment'));
  expect([isOpen(), hasStayed()]).toEqual([true, false]);
  move(() => guardedNavigation.navigate('ProductDetailScreen', {}));
  expect(getTopRoute()?.name).toBe('Payment');
  move(() => shop.pop(2));
  expect(isOpen()).toBe(false);
  expect(mainStack()).toEqual(['MainBottomTabNavigator']);
});

test.each<[string, boolean, (() => void)[]]>([
  ['reports another screen', true, [() => shop.push('Payment')]],
  [
    'reports another screen that replaces the focused one',
    true,
    [shop.clear, () => shop.push('Payment')],
  ],
  ['reports another tab', true, [() => shop.navigate('ItemOfUserScreen')]],
  ['does not report a return to the tabs', false, [shop.clear]],
  [
    'does not report a return to the same screen',
    false,
    [() => shop.push('Payment'), () => shop.pop(1)],
  ],
])('createNewScreenCheck %s', (_label, expected, moves) => {
  from('추천', (navigation) => navigation.navigate('ProductDetailScreen'));
  const hasOpenedOthers = shop.createNewScreenCheck();
  for (const move of moves) act(move);
  act(() => jest.runAllTimers());
  expect(hasOpenedOthers()).toBe(expected);
});
