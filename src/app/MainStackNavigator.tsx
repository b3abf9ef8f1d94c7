import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { observer } from 'mobx-react-lite';
import type { ComponentType } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { MAIN_STACK_NAVIGATOR_SCREENS } from '../navigation/routes';
import { GameStore } from '../stores/GameStore';
import { BasicHeader } from '../ui/BasicHeader';
import { ColorPalette } from '../ui/ColorPalette';
import { ErrorBoundary } from '../ui/ErrorBoundary';
import { ToastHost } from '../ui/ToastHost';
import { MainBottomTabNavigator } from './MainBottomTabNavigator';
import { mainStackLayout } from './mainStackLayout';
import { formSubjects, mainStackDefaults, mainStackOptions } from './mainStackOptions';
import { OverlayLayer } from './OverlayLayer';
import { mainStackOverlays } from './overlays';
import { ProductPageRehearsal } from './ProductPageRehearsal';
import type { RestOfShop } from './RestOfShopStore';
import { ShellHook } from './ShellHook';
import { screenOf } from './screenOf';
import { useMainStackLifecycle } from './useMainStackLifecycle';
import { useRoomBetweenBars } from './useRoomBetweenBars';

const Stack = createNativeStackNavigator();

/** Links and pages still name these, and there is nothing to show for them. */
const { GrovioFruitScreen, BithumbHelpScreen, BithumbBridgeScreen, ...routes } =
  MAIN_STACK_NAVIGATOR_SCREENS;

type NotExportedByRestOfShop = Exclude<keyof typeof routes, keyof RestOfShop>;
/** They are there from the start. A route that is missing here has to be exported by `restOfShop.ts`. */
const screensOfStart: Record<NotExportedByRestOfShop, ComponentType> = {
  MainBottomTabNavigator,
  MainStackAMainTabNavigator: MainBottomTabNavigator,
};
const isOfStart = (name: string): name is NotExportedByRestOfShop => name in screensOfStart;

const componentOf = (name: keyof typeof routes) =>
  isOfStart(name) ? screensOfStart[name] : screenOf(name);

const MainStack = observer(function MainStack() {
  const { gestureEnabled } = GameStore;
  const contentStyle = useRoomBetweenBars();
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
          getId={({ params = {} }) => formSubjects[name]?.(params)}
          options={({ route }) => {
            const options = mainStackOptions[name]?.(route.params ?? {}, gestureEnabled);
            return {
              // The header takes the room at the status bar.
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

/** Every full screen of the shop, and what lies over all of them. Mounted once, when the splash screen hands over. */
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
        <ProductPageRehearsal />
      </ErrorBoundary>
      <ShellHook use={useMainStackLifecycle} />
    </>
  );
}

const styles = StyleSheet.create({ header: { backgroundColor: ColorPalette.white } });
