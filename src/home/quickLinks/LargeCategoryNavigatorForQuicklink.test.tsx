/*
 * Opens the category tabs with a signed-in user, taps one tab and checks the route it leads to,
 * then follows the search button in the header.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { testBackend } from '../../../backend/startTestBackend';
import { navigationRef } from '../../navigation/navigationRef';
import { openScreen } from '../../navigation/screensInTest';
import { press } from '../../platform/pressInTest';
import { ItemStore } from '../../stores/ItemStore';
import { signInForTest } from '../../stores/signInForTest';
import { LargeCategoryNavigatorForQuicklink } from './LargeCategoryNavigatorForQuicklink';

const backend = testBackend();

test('shows the category of the tapped tab', async () => {
  await signInForTest(backend);
  await ItemStore.initialLoadDataAssets();
  await openScreen({ Page: LargeCategoryNavigatorForQuicklink, SearchScreen: null });
  // Needs the assets loaded above. The id is read from the tree, so the test doesn't depend on a
  // fixed one.
  const { _id, largeCategoryNames } = ItemStore.categoryTree.find(
    ({ largeCategoryNames: { kr } }) => kr === '건강',
  )!;
  await act(async () => fireEvent.press(screen.getByRole('tab', { name: '건강' })));
  // Finding this text shows that the tab's content was drawn, not just that the route changed.
  await screen.findByText('홍삼/즙');
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: '건강',
    params: { largeCategoryId: _id, categoryName: largeCategoryNames.en },
  });
  await press('검색');
  expect(navigationRef.getCurrentRoute()!.name).toBe('SearchScreen');
});
