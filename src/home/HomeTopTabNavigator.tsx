import { createMaterialTopTabNavigator } from '@react-navigation/material-top-tabs';
import { TabActions, useNavigation, useRoute } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useEffect, useMemo, useRef, useState } from 'react';
import { SearchButton } from '../categories/SearchButton';
import { useSortCategoryTree } from '../categories/useSortCategoryTree';
import { injectedComponents } from '../navigation/injectedComponents';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { canSwipeTabs } from '../platform/canSwipeTabs';
import { useIsBrandDealV2, useVariloGateway } from '../stores/experiments/useVariloGateway';
import { ItemStore } from '../stores/ItemStore';
import { UserStore } from '../stores/UserStore';
import { useZumivoWindowDimensions } from '../ui/hooks/useZumivoWindowDimensions';
import { screenLayout } from '../ui/screens/screenLayout';
import { UnthrottledSuspense } from '../ui/screens/UnthrottledSuspense';
import { HomeRecommendTab } from './HomeRecommendTab';
import { HomeSkeleton } from './HomeSkeleton';
import { HomeTabBar } from './HomeTabBar';
import { homeTabs } from './homeTabs';
import { reuseUnchangedRoutes } from './reuseUnchangedRoutes';
import { useTopNavigation } from './useTopNavigation';

const Tabs = createMaterialTopTabNavigator();

const useIsBrandWeekAOpened = () => useVariloGateway('is-brand-week-a-opened').data;
const useIsBrandWeekBOpened = () => useVariloGateway('is-brand-week-b-opened').data;

/** Opens the main tab when the user signs in or out. Otherwise, the previous tab would stay open. */
function useResetTabOnSignIn(isGuest: boolean) {
  const navigation = useNavigation();
  const { key } = useRoute();
  const previousIsGuest = useRef(isGuest);
  useEffect(() => {
    if (previousIsGuest.current === isGuest) return;
    previousIsGuest.current = isGuest;
    const home = navigation.getState()?.routes.find((route) => route.key === key);
    navigation.dispatch({ ...TabActions.jumpTo('추천'), target: home?.state?.key });
  }, [isGuest, navigation, key]);
}

const Home = observer(function Home() {
  const isGuest = UserStore.isGuest;
  useResetTabOnSignIn(isGuest);
  const categories = useSortCategoryTree();
  /** Whether the home screen opened before the categories had loaded. If so, their tabs are added later. */
  const [areCategoriesLate] = useState(() => !ItemStore.categoryTree.length);
  const { width } = useZumivoWindowDimensions();
  const navigation = useAppNavigation();
  const { data: topNavigation, isFetched } = useTopNavigation();
  const isBrandDealV2 = useIsBrandDealV2();
  const isBrandWeekAOpened = useIsBrandWeekAOpened();
  const isBrandWeekBOpened = useIsBrandWeekBOpened();
  // biome-ignore lint/correctness/useExhaustiveDependencies: `isGuest` is observable and can change
  const tabs = useMemo(
    () =>
      homeTabs({
        isGuest,
        isBrandDealV2,
        isBrandWeekAOpened,
        isBrandWeekBOpened,
        topNavigation,
        categories,
      }),
    [isGuest, isBrandDealV2, isBrandWeekAOpened, isBrandWeekBOpened, topNavigation, categories],
  );
  // Not `isPending`: after a failure, a retry would remount all tabs.
  if (!isFetched) return <HomeSkeleton />;
  // Skips the first render, in which `useSortCategoryTree` returns no categories yet.
  if (!areCategoriesLate && !categories.length) return null;

  return (
    <>
      <SearchButton onPress={() => navigation.navigate('SearchScreen')} />
      <Tabs.Navigator
        backBehavior="initialRoute"
        initialLayout={{ width }}
        initialRouteName="추천"
        key={String(isGuest)}
        screenLayout={screenLayout}
        screenOptions={{ lazy: true }}
        tabBar={(props) => <HomeTabBar {...props} tabs={tabs} />}
        UNSTABLE_router={reuseUnchangedRoutes}
      >
        {tabs.map(({ name, screen, params, isSwipeOff }) => (
          <Tabs.Screen
            component={
              screen === 'HomeRecommendTab' ? HomeRecommendTab : injectedComponents[screen]
            }
            initialParams={params}
            key={name}
            name={name}
            options={{ swipeEnabled: canSwipeTabs && !isSwipeOff }}
          />
        ))}
      </Tabs.Navigator>
    </>
  );
});

export const HomeTopTabNavigator = () => (
  <UnthrottledSuspense fallback={<HomeSkeleton />}>
    <Home />
  </UnthrottledSuspense>
);
