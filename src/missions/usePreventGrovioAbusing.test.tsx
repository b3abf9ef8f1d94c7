import { NavigationContainer, StackActions } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, render, waitFor } from '@testing-library/react-native';
import { startTestBackend } from '../../backend/startTestBackend';
import { navigationRef } from '../navigation/navigationRef';
import { usePreventGrovioAbusing } from './usePreventGrovioAbusing';

const Stack = createNativeStackNavigator();
const Plain = () => null;
const Search = () => {
  usePreventGrovioAbusing(true);
  return null;
};

test('the search closes when the buyer returns to it and the game wants no purchase now', async () => {
  const backend = await startTestBackend();
  const path = '/games/general/get-specific-ongoing-grovio-info';
  const answer = (purchasePop: boolean) =>
    backend.local('rules', { path, body: { status: 200, data: { purchasePop } }, times: 1 });
  const asked = () => backend.local(`requests?path=${path}`);
  const names = () => navigationRef.getRootState()?.routes.map(({ name }) => name);

  render(
    <NavigationContainer ref={navigationRef}>
      <Stack.Navigator>
        <Stack.Screen component={Plain} name="Farm" />
        <Stack.Screen component={Search} name="Search" />
        <Stack.Screen component={Plain} name="Product" />
      </Stack.Navigator>
    </NavigationContainer>,
  );
  await answer(false);
  act(() => navigationRef.dispatch(StackActions.push('Search')));
  await waitFor(async () => expect(await asked()).toHaveLength(1));
  act(() => navigationRef.dispatch(StackActions.push('Product')));
  expect(names()).toEqual(['Farm', 'Search', 'Product']);

  await answer(true);
  act(() => navigationRef.goBack());
  await waitFor(() => expect(names()).toEqual(['Farm']));
  expect((await asked())[0].query).toEqual({ fieldsProjected: '{"purchasePop":1}' });
  await backend.close();
});
