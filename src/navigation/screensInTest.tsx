import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { QueryClientProvider } from '@tanstack/react-query';
import { act, type RenderOptions, render, waitFor } from '@testing-library/react-native';
import { type ComponentType, Suspense } from 'react';
import { RelayProvider } from '../net/RelayProvider';
import { WindowInTest } from '../platform/WindowInTest';
import { queryClient } from '../stores/queryClient';
import { navigationRef } from './navigationRef';

const Root = createNativeStackNavigator();
const Main = createNativeStackNavigator();
const EmptyScreen = () => null;

type Screens = Record<string, ComponentType | null>;

/** Renders a main stack with these screens. `routes` are the open screens, lowest first. */
export function renderMainStack(
  screens: Screens,
  routes: { name: string; params?: object }[],
  options?: RenderOptions,
) {
  const MainStack = () => (
    <Main.Navigator
      id="MainStackNavigator"
      screenLayout={({ children }) => <Suspense fallback={null}>{children}</Suspense>}
      screenOptions={{ headerShown: false }}
    >
      {Object.entries(screens).map(([screenName, component]) => (
        <Main.Screen component={component ?? EmptyScreen} key={screenName} name={screenName} />
      ))}
    </Main.Navigator>
  );
  // Presets the feature flag that the cart button in the headers would request.
  queryClient.setQueryData(['variloGateway', 'cart-phase-one'], false);
  render(
    <WindowInTest>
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
    </WindowInTest>,
    options,
  );
}

/** Opens `name` on top of the first screen in `screens`. A screen without content has `null` as its component. */
export async function openScreen(screens: Screens, name?: string, params?: object) {
  const bottom = Object.keys(screens)[0]!;
  const opened = { name: name ?? bottom, params };
  renderMainStack(screens, opened.name === bottom ? [opened] : [{ name: bottom }, opened]);
  await act(async () => {});
}

/** Returns the names of the open screens, lowest first. */
export const getScreenNames = () =>
  navigationRef.getRootState()?.routes[0]?.state?.routes.map((route) => route.name);

export const waitForScreen = (name: string, params?: object) =>
  waitFor(() =>
    expect(navigationRef.getCurrentRoute()).toMatchObject({ name, ...(params && { params }) }),
  );
