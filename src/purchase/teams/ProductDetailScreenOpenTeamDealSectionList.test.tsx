/*
 * Runs the real query against the test backend and watches which rows the section hands to its
 * list. The list and its hook are mocked, so no cards or timers are rendered. The test visits the
 * screen twice with a completed team in between, then changes the user to check the filter for own
 * teams.
 */
import { StackActions } from '@react-navigation/native';
import { act, waitFor } from '@testing-library/react-native';
import { testBackend } from '../../../backend/startTestBackend';
import { navigationRef } from '../../navigation/navigationRef';
import { openScreen } from '../../navigation/screensInTest';
import { UserStore } from '../../stores/UserStore';
import { ProductDetailScreenOpenTeamDealSectionList } from './ProductDetailScreenOpenTeamDealSectionList';

interface Row {
  teamDeal: { _id: string; creator?: { _id: string } };
}
/**
 * Needs the prefix `mock`: Jest moves `jest.mock` calls to the top of the file and rejects
 * factories that use other outside variables.
 */
let mockRows: readonly Row[];
jest.mock('../../catalog/useTypedHorizontalItemListV3', () => ({
  useTypedHorizontalItemListV3: ({ data }: { data: readonly Row[] }) => {
    mockRows = data;
    return { data };
  },
}));
jest.mock('../../catalog/TypedHorizontalItemListV3', () => ({
  TypedHorizontalItemListV3: () => null,
}));

const backend = testBackend();
const ids = () => mockRows.map(({ teamDeal }) => teamDeal._id);

test('a completed team disappears from the list, and the other teams keep their order', async () => {
  const page = { ProductDetailScreen: () => <ProductDetailScreenOpenTeamDealSectionList inView /> };
  await openScreen({ Home: null, ...page }, 'ProductDetailScreen');
  await waitFor(() => expect(mockRows).toHaveLength(20));
  const [full] = ids();
  await backend.simulate('join-team', { teamDealId: full });

  // Going back and pushing the screen again mounts a new list, which first shows the cached teams
  // and then refetches.
  await act(async () => navigationRef.goBack());
  await act(async () => navigationRef.dispatch(StackActions.push('ProductDetailScreen')));
  // Taken before the answer of the refetch arrives, so the completed team is still among the rows.
  const shownIds = ids();
  expect(shownIds).toContain(full);
  await waitFor(() => expect(ids()).not.toContain(full));
  // Other teams may have ended in the meantime.
  const left = ids().filter((id) => shownIds.includes(id));
  // At most 19 of the 20 teams can remain, so the check leaves room for three more to have ended.
  expect(left.length).toBeGreaterThan(15);
  // Both sides contain the same teams, so a difference can come from the order alone.
  expect(left).toEqual(shownIds.filter((id) => left.includes(id)));
  // The list leaves out the user's own team.
  const { _id, creator } = mockRows[0]!.teamDeal;
  // Makes the current user the creator of the first team. The row has to go without a new request.
  await act(async () => UserStore.changeUserInfo({ _id: creator!._id }));
  expect(ids()).not.toContain(_id);
  expect(ids().length).toBeGreaterThan(0);
});
