import { StackActions } from '@react-navigation/native';
import { act, waitFor } from '@testing-library/react-native';
import { testBackend } from '../../backend/startTestBackend';
import { navigationRef } from '../navigation/navigationRef';
import { getScreenNames, openScreen } from '../navigation/openScreen';
import { usePreventGrovioAbusing } from './usePreventGrovioAbusing';

const backend = testBackend();
const Search = () => {
  usePreventGrovioAbusing(true);
  return null;
};

test('the search closes when the buyer returns to it and the game wants no purchase now', async () => {
  const path = '/games/general/get-specific-ongoing-grovio-info';
  const answer = (purchasePop: boolean) =>
    backend.local('rules', { path, body: { status: 200, data: { purchasePop } }, times: 1 });
  const asked = () => backend.local(`requests?path=${path}`);

  await answer(false);
  await openScreen({ Farm: null, Search, Product: null }, 'Search');
  await waitFor(async () => expect(await asked()).toHaveLength(1));
  act(() => navigationRef.dispatch(StackActions.push('Product')));
  expect(getScreenNames()).toEqual(['Farm', 'Search', 'Product']);

  await answer(true);
  act(() => navigationRef.goBack());
  await waitFor(() => expect(getScreenNames()).toEqual(['Farm']));
  expect((await asked())[0].query).toEqual({ fieldsProjected: '{"purchasePop":1}' });
});
