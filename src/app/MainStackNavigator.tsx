import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { observer } from 'mobx-react-lite';
import type { ComponentType } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { MAIN_STACK_NAVIGATOR_SCREENS } from '../navigation/routes';
import { GameStore } from '../stores/GameStore';
import { ColorPalette } from '../ui/ColorPalette';
import { ToastHost } from '../ui/modals/ToastHost';
import { BasicHeader } from '../ui/screens/BasicHeader';
import { ErrorBoundary } from '../ui/screens/ErrorBoundary';
import type { DeferredBundle } from './DeferredBundleStore';
import { IsolatedHook } from './IsolatedHook';
import { MainBottomTabNavigator } from './MainBottomTabNavigator';
import { mainStackLayout } from './mainStackLayout';
import { getIdByFormScreen, mainStackDefaults, mainStackOptions } from './mainStackOptions';
import { OverlayLayer } from './OverlayLayer';
import { mainStackOverlays } from './overlays';
import { ProductPagePrerender } from './ProductPagePrerender';
import { screenOf } from './screenOf';
import { useMainStackLifecycle } from './useMainStackLifecycle';
import { useSafeAreaPadding } from './useSafeAreaPadding';

const Stack = createNativeStackNavigator();

/** These routes no longer have a screen, but links may still name them. */
const { GrovioFruitScreen, BithumbHelpScreen, BithumbBridgeScreen, ...routes } =
  MAIN_STACK_NAVIGATOR_SCREENS;

type StartupScreenName = Exclude<keyof typeof routes, keyof DeferredBundle>;
/** Screens that are in the start bundle. All others have to be exported by `deferredBundle.ts`. */
const startupScreens: Record<StartupScreenName, ComponentType> = {
  MainBottomTabNavigator,
  MainStackAMainTabNavigator: MainBottomTabNavigator,
};
const isStartupScreen = (name: string): name is StartupScreenName => name in startupScreens;

const componentOf = (name: keyof typeof routes) =>
  isStartupScreen(name) ? startupScreens[name] : screenOf(name);

const MainStack = observer(function MainStack() {
  const { gestureEnabled } = GameStore;
  const contentStyle = useSafeAreaPadding();
  return (
    <Stack.Navigator
      id="MainStackNavigator"
      screenLayout={mainStackLayout}
      screenOptions={{ ...mainStackDefaults, contentStyle }}
    >
      {Object.values(routes).map((name) => (
        <Stack.Screen
          key={name}
          name={name}
          getComponent={() => componentOf(name)}
          getId={({ params = {} }) => getIdByFormScreen[name]?.(params)}
          options={({ route }) => {
            const options = mainStackOptions[name]?.(route.params ?? {}, gestureEnabled);
            return {
              // The header itself contains the padding for the status bar.
              ...(options?.headerShown && {
                contentStyle: { ...contentStyle, paddingTop: 0 },
                header: () => (
                  <View style={[styles.header, { paddingTop: contentStyle.paddingTop }]}>
                    <BasicHeader border title={options.title} />
                  </View>
                ),
              }),
              ...options,
            };
          }}
        />
      ))}
    </Stack.Navigator>
  );
});

export function MainStackNavigator() {
  const { top, bottom } = useSafeAreaInsets();
  return (
    <>
      <MainStack />
      <View pointerEvents="box-none" style={[StyleSheet.absoluteFill, { top, bottom }]}>
        <OverlayLayer overlays={mainStackOverlays} />
      </View>
      <ErrorBoundary>
        <ToastHost />
      </ErrorBoundary>
      <ErrorBoundary>
        <ProductPagePrerender />
      </ErrorBoundary>
      <IsolatedHook use={useMainStackLifecycle} />
    </>
  );
}

const styles = StyleSheet.create({ header: { backgroundColor: ColorPalette.white } });
