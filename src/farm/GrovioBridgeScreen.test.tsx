import { NavigationContainer, StackActions } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { navigationRef } from '../navigation/navigationRef';
import { BackendApis } from '../net/BackendApis';
import { ToastStore } from '../stores/ToastStore';
import { UserStore } from '../stores/UserStore';
import { GrovioBridgeScreen, GrovioCoffeeEventScreen } from './GrovioBridgeScreen';

jest.mock('../links/BasicHeaderWithShareButton', () => ({
  BasicHeaderWithShareButton: () => null,
}));

const Stack = createNativeStackNavigator();
const Plain = () => null;

async function open(Landing: ComponentType, name: string) {
  await render(
    <NavigationContainer ref={navigationRef}>
      <Stack.Navigator>
        <Stack.Screen component={Plain} name="MainStackNavigator" />
        <Stack.Screen component={Landing} name={name} />
      </Stack.Navigator>
    </NavigationContainer>,
  );
  await act(() => navigationRef.dispatch(StackActions.push(name)));
}

const bridge = ['GrovioBridgeScreen', GrovioBridgeScreen] as const;
const coffee = ['GrovioCoffeeEventScreen', GrovioCoffeeEventScreen] as const;
const event = { shareType: 'zumivoWeb_GrovioCoffeeEvent' };
const running = { status: 200, data: { _id: 'game', itemType: 'tomato' } };
const none = { status: 200, data: {} };

test.each([
  ['a running farm', ...bridge, running, { isAlreadyExist: true, itemType: 'tomato' }],
  ['no farm', ...bridge, none, { isAlreadyExist: false }],
  ['no farm, from the event', ...coffee, none, { isAlreadyExist: false, ...event }],
])('the game opens for a player with %s', async (_case, name, Landing, answer, expected) => {
  jest.spyOn(BackendApis, 'getSpecificOngoingGrovioInfo').mockResolvedValue(answer as never);
  const log = jest.spyOn(BackendApis, 'recordEventLog').mockResolvedValue(undefined as never);
  UserStore.setToggles([{ GrovioCoffeeEvent: true }]);
  await open(Landing, name);
  fireEvent.press(screen.getByText('그로비오 시작하기'));
  await waitFor(() =>
    expect(navigationRef.getCurrentRoute()?.params).toMatchObject({ screen: 'GrovioMain' }),
  );
  expect(navigationRef.getCurrentRoute()?.params).toHaveProperty('params', {
    enteringType: 'normal',
    previous_screen_name: name,
    ...expected,
  });
  expect(log).toHaveBeenCalledWith('campaignPage', name);
});

test('without an answer nobody is asked to begin a farm', async () => {
  jest.spyOn(BackendApis, 'getSpecificOngoingGrovioInfo').mockResolvedValue(undefined);
  await open(GrovioBridgeScreen, 'GrovioBridgeScreen');
  fireEvent.press(screen.getByText('그로비오 시작하기'));
  await waitFor(() => expect(ToastStore.toasts).toHaveLength(1));
  expect(navigationRef.getCurrentRoute()?.name).toBe('GrovioBridgeScreen');
});

test('an event that is not on for certain is over', async () => {
  UserStore.setToggles([]);
  const data = [{ GrovioCoffeeEvent: 'true' }];
  jest.spyOn(BackendApis, 'getCurrentToggles').mockResolvedValue({ status: 200, data });
  await open(GrovioCoffeeEventScreen, 'GrovioCoffeeEventScreen');
  expect(screen.queryByText('그로비오 시작하기')).toBeNull();
  fireEvent.press(await screen.findByText('확인'));
  await waitFor(() => expect(navigationRef.getCurrentRoute()?.name).toBe('MainStackNavigator'));
});
