import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { QueryClientProvider } from '@tanstack/react-query';
import { act, type RenderOptions, render } from '@testing-library/react-native';
import { type ComponentType, Suspense } from 'react';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { RelayProvider } from '../net/RelayProvider';
import { queryClient } from '../stores/queryClient';
import { navigationRef } from './navigationRef';

const Root = createNativeStackNavigator();
const Main = createNativeStackNavigator();
const Empty = () => null;
const phone = {
  frame: { x: 0, y: 0, width: 390, height: 844 },
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
};

/**
 * For tests only: opens a screen in a main stack of these, each with its component, or null where it only has to be
 * reachable. The first of them is the bottom one. It is opened itself when no other is named.
 */
export async function openScreen(
  screens: Record<string, ComponentType | null>,
  name?: string,
  params?: object,
  options?: RenderOptions,
) {
  const [bottom] = Object.keys(screens);
  const opened = { name: name ?? bottom!, params };
  const routes = opened.name === bottom ? [opened] : [{ name: bottom! }, opened];
  const MainStack = () => (
    <Main.Navigator
      id="MainStackNavigator"
      screenLayout={({ children }) => <Suspense fallback={null}>{children}</Suspense>}
      screenOptions={{ headerShown: false }}
    >
      {Object.entries(screens).map(([each, component]) => (
        <Main.Screen component={component ?? Empty} key={each} name={each} />
      ))}
    </Main.Navigator>
  );
  // The button in each header would ask the gateway.
  queryClient.setQueryData(['variloGateway', 'cart-phase-one'], false);
  render(
    <SafeAreaProvider initialMetrics={phone}>
      <QueryClientProvider client={queryClient}>
        <RelayProvider>
          <NavigationContainer
            initialState={{ routes: [{ name: 'MainStackNavigator', state: { routes } }] }}
            ref={navigationRef}
          >
            <Root.Navigator screenOptions={{ headerShown: false }}>
              <Root.Screen component={MainStack} name="MainStackNavigator" />
            </Root.Navigator>
          </NavigationContainer>
        </RelayProvider>
      </QueryClientProvider>
    </SafeAreaProvider>,
    options,
  );
  await act(async () => {});
}

/** The names of the open screens, the lowest first. */
export const openScreens = () =>
  navigationRef.getRootState()?.routes[0]?.state?.routes.map((route) => route.name);
