import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { useFocusEffect, useIsFocused } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { type ReactNode, useEffect } from 'react';
import { StatusBar, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { HomeTopTabNavigator } from '../home/HomeTopTabNavigator';
import { AutoPopupStore } from '../stores/AutoPopupStore';
import { useVariloGateway } from '../stores/experiments/useVariloGateway';
import { ItemStore } from '../stores/ItemStore';
import { UserStore } from '../stores/UserStore';
import { ColorPalette } from '../ui/ColorPalette';
import { ErrorBoundary } from '../ui/screens/ErrorBoundary';
import { screenLayout } from '../ui/screens/screenLayout';
import { IsolatedHook } from './IsolatedHook';
import { MainBottomTabBar } from './MainBottomTabBar';
import { OverlayLayer } from './OverlayLayer';
import { bottomTabOverlays } from './overlays';
import { screenOf } from './screenOf';
import { TabsFocusStore } from './TabsFocusStore';
import { useMyInfoScreenSelector } from './useMyInfoScreenSelector';
import { useReviewNudge } from './useReviewNudge';

const Tabs = createBottomTabNavigator();

const shopPage = (url: string) => ({
  timer: 0,
  webviewPrefixType: 'shop',
  url,
  isFullScreen: true,
});
const noInsets = { top: 0, bottom: 0, left: 0, right: 0 };

/** A separate component, so that a change of focus doesn't re-render the whole navigator. */
const TabsFocus = observer(function TabsFocus({ isDark }: { isDark: boolean }) {
  const isFocused = useIsFocused();
  useEffect(() => {
    TabsFocusStore.setAreTabsFocused(isFocused);
    // Forgets the mini-service that the user has left, so that this service doesn't reward the next purchase.
    if (isFocused) ItemStore.setJourneyBlock(null);
  }, [isFocused]);
  return isDark && isFocused && <StatusBar barStyle="light-content" />;
});

/** Returns `false`, so that the touched element still handles the touch. */
const recordInteraction = () => {
  AutoPopupStore.markInteraction();
  return false;
};

/**
 * After the user has touched a tab's screen, only mandatory popups open (see `AutoPopupStore`). Focusing a tab allows
 * all popups again.
 */
function TabFrame({ children }: { children: ReactNode }) {
  useFocusEffect(AutoPopupStore.resetInteraction);
  return (
    <View onStartShouldSetResponderCapture={recordInteraction} style={styles.screen}>
      {children}
    </View>
  );
}
const layout = (props: Parameters<typeof screenLayout>[0]) => (
  <TabFrame>{screenLayout(props)}</TabFrame>
);

/** A separate component, so that only this tab waits for the feature flag. */
const MyInfoTab = observer(function MyInfoTab() {
  const Screen = useMyInfoScreenSelector();
  return <Screen />;
});

export const MainBottomTabNavigator = observer(function MainBottomTabNavigator() {
  const isDark = Boolean(UserStore.shortsClicked);
  const isHomeWebPage = useVariloGateway('home-webview').data;
  const insets = useSafeAreaInsets();

  return (
    <View
      style={[
        styles.frame,
        { paddingTop: isDark ? 0 : insets.top, paddingBottom: insets.bottom },
        isDark && styles.dark,
      ]}
    >
      <Tabs.Navigator
        safeAreaInsets={noInsets}
        screenLayout={layout}
        screenOptions={{ headerShown: false }}
        tabBar={(props) => (
          <ErrorBoundary>
            <MainBottomTabBar {...props} />
          </ErrorBoundary>
        )}
      >
        <Tabs.Screen
          name="MainALargeCategoryTabNavigator"
          component={isHomeWebPage ? screenOf('WebviewScreen') : HomeTopTabNavigator}
          initialParams={
            isHomeWebPage
              ? { enteringComponent: 'Home_MainBanner', ...shopPage('/home') }
              : undefined
          }
        />
        <Tabs.Screen
          name="MainBMyInfoScreen"
          component={MyInfoTab}
          initialParams={shopPage('/my-info')}
        />
        {/* The tab bar has no button for this screen. The quick link "팀구매" opens it. */}
        <Tabs.Screen name="MainCImminentScreen" component={screenOf('MainCImminentScreen')} />
        <Tabs.Screen name="ItemOfUserScreen" component={screenOf('ItemOfUserScreen')} />
        <Tabs.Screen name="CategoryGatheredScreen" component={screenOf('CategoryGatheredScreen')} />
        <Tabs.Screen name="ContentsTabScreen" component={screenOf('ContentsTabScreen')} />
      </Tabs.Navigator>
      <OverlayLayer overlays={bottomTabOverlays} />
      <TabsFocus isDark={isDark} />
      <IsolatedHook use={useReviewNudge} />
    </View>
  );
});

const styles = StyleSheet.create({
  frame: { flex: 1, backgroundColor: ColorPalette.white },
  screen: { flex: 1 },
  dark: { backgroundColor: ColorPalette.black },
});
