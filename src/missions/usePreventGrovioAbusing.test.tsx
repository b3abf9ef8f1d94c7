/*
 * Runs the hook inside a real navigation stack against the test backend, and checks that it asks
 * again on refocus and closes the screen only when told to.
 */
import { StackActions } from '@react-navigation/native';
import { act, waitFor } from '@testing-library/react-native';
import { testBackend } from '../../backend/startTestBackend';
import { navigationRef } from '../navigation/navigationRef';
import { getScreenNames, openScreen } from '../navigation/screensInTest';
import { usePreventGrovioAbusing } from './usePreventGrovioAbusing';

const backend = testBackend();
const Search = () => {
  usePreventGrovioAbusing(true);
  return null;
};

test("closes the screen when the user comes back to it, if the farming game's backend responds with `purchasePop`", async () => {
  const path = '/games/general/get-specific-ongoing-grovio-info';
  // Each rule is limited to one use, so the two visits to the screen can get different answers.
  const mockPurchasePop = (purchasePop: boolean) =>
    backend.callLocalApi('rules', { path, body: { status: 200, data: { purchasePop } }, times: 1 });
  const fetchRequests = () => backend.callLocalApi(`requests?path=${path}`);

  await mockPurchasePop(false);
  await openScreen({ Farm: null, Search, Product: null }, 'Search');
  // Waits for the first request before moving on. Otherwise the second rule could be set while the
  // first visit is still asking.
  await waitFor(async () => expect(await fetchRequests()).toHaveLength(1));
  act(() => navigationRef.dispatch(StackActions.push('Product')));
  // `Search` is still in the stack, so the `false` answer didn't close it.
  expect(getScreenNames()).toEqual(['Farm', 'Search', 'Product']);

  await mockPurchasePop(true);
  act(() => navigationRef.goBack());
  // `goBack` removes only `Product`. That `Search` is gone too is the work of the hook.
  await waitFor(() => expect(getScreenNames()).toEqual(['Farm']));
  expect((await fetchRequests())[0].query).toEqual({ fieldsProjected: '{"purchasePop":1}' });
});
