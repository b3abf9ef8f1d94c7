import { NavigationContainer, StackActions } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, render } from '@testing-library/react-native';
import { navigationRef } from './navigationRef';
import { useCloseScreen } from './useCloseScreen';

test('a covered screen closes itself and not what lies on top of it', () => {
  jest.useFakeTimers();
  const Stack = createNativeStackNavigator();
  let closeDeal = (_count?: number) => {};
  const Deal = () => {
    closeDeal = useCloseScreen();
    return null;
  };
  const Plain = () => null;
  render(
    <NavigationContainer ref={navigationRef}>
      <Stack.Navigator>
        <Stack.Screen name="Home" component={Plain} />
        <Stack.Screen name="Deal" component={Deal} />
        <Stack.Screen name="Payment" component={Plain} />
      </Stack.Navigator>
    </NavigationContainer>,
  );
  const names = () => navigationRef.getRootState()?.routes.map(({ name }) => name);
  act(() => navigationRef.dispatch(StackActions.push('Deal')));
  act(() => navigationRef.dispatch(StackActions.push('Payment')));

  act(() => closeDeal());
  expect(names()).toEqual(['Home', 'Payment']);
  act(() => closeDeal());
  expect(names()).toEqual(['Home', 'Payment']);

  act(() => navigationRef.dispatch(StackActions.push('Deal')));
  act(() => closeDeal(2));
  expect(names()).toEqual(['Home']);
});
