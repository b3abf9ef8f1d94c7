/*
 * Checks `findJoinableTeam` against a local backend whose GraphQL response is set for each case.
 * The cases start from one team that can be joined and override the fields that matter, so a
 * changed result points to those fields.
 */
import { testBackend } from '../../../backend/startTestBackend';
import { UserStore } from '../../stores/UserStore';
import { findJoinableTeam } from './findJoinableTeam';

const backend = testBackend();
/**
 * For example, `hoursAgo(2)` is 7,200,000 ms before now, as an ISO string.
 */
const hoursAgo = (hours: number) => new Date(Date.now() - hours * 3_600_000).toISOString();
const member = (_id: string) => ({ __typename: 'User', _id });
/**
 * Has no `_id`, because the function returns the id it was called with and not one from the
 * response.
 */
const team = {
  createdAt: hoursAgo(23),
  restartedAt: null,
  deletedAt: null,
  isCompleted: false,
  membersInfo: [member('friend')],
  product: { _id: 'apple', id: 'Product#apple' },
  id: 'TeamDeal#team',
};

// The 23 hours of the base team are within the gathering time and 25 hours are not. In the restart
// case, 30 hours since creation would be too long, so the 2 hours since the restart must count.
test.each([
  ['that is open', {}, 'team'],
  ['whose time is over', { createdAt: hoursAgo(25) }, undefined],
  ['that was restarted', { createdAt: hoursAgo(30), restartedAt: hoursAgo(2) }, 'team'],
  ['that is full', { isCompleted: true }, undefined],
  ['that was deleted', { deletedAt: hoursAgo(1) }, undefined],
  ['for another product', { product: { _id: 'pear', id: 'Product#pear' } }, undefined],
  ['that includes the user', { membersInfo: [member('friend'), member('me')] }, undefined],
])('checks whether the user can join a team %s', async (_label, more, expectedTeam) => {
  UserStore.changeUserInfo({ _id: 'me' });
  const body = { data: { teamDeal: { ...team, ...more } } };
  await backend.callLocalApi('rules', { path: '/bff/graphql', body });
  expect(await findJoinableTeam('team', 'apple')).toBe(expectedTeam);
});

test('returns the team if the request fails, because the payment checks it again', async () => {
  await backend.callLocalApi('rules', { path: '/bff/graphql', status: 500 });
  expect(await findJoinableTeam('team', 'apple')).toBe('team');
});
