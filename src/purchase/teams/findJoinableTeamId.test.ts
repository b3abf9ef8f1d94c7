/*
 * Covers the reasons for which `findJoinableTeamId` accepts or refuses a team. Each case sets the
 * backend's answer first and then calls the function with the same team and product ids, so only
 * the answer decides the result.
 */
import { testBackend } from '../../../backend/startTestBackend';
import { UserStore } from '../../stores/UserStore';
import { findJoinableTeamId } from './findJoinableTeamId';

const backend = testBackend();
const hoursAgo = (hours: number) => new Date(Date.now() - hours * 3_600_000).toISOString();
const member = (_id: string) => ({ __typename: 'User', _id });
/**
 * Can be joined as it stands: it started 23 hours ago, isn't full or deleted, belongs to `apple`
 * and doesn't include the user.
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

test.each([
  ['can join an open team', {}, 'team'],
  ["can't join a team whose time is over", { createdAt: hoursAgo(25) }, undefined],
  [
    'can join a team that was restarted',
    { createdAt: hoursAgo(30), restartedAt: hoursAgo(2) },
    'team',
  ],
  ["can't join a full team", { isCompleted: true }, undefined],
  ["can't join a deleted team", { deletedAt: hoursAgo(1) }, undefined],
  [
    "can't join a team for another product",
    { product: { _id: 'pear', id: 'Product#pear' } },
    undefined,
  ],
  ["can't join the same team twice", { membersInfo: [member('friend'), member('me')] }, undefined],
])('the user %s', async (_label, more, expectedTeam) => {
  // The last case depends on this id, because membership is checked against the current user.
  UserStore.changeUserInfo({ _id: 'me' });
  const body = { data: { teamDeal: { ...team, ...more } } };
  // `more` is spread last so that its fields replace those of the base team.
  await backend.callLocalApi('rules', { path: '/bff/graphql', body });
  expect(await findJoinableTeamId('team', 'apple')).toBe(expectedTeam);
});

test("a failed request doesn't prevent the user from joining the team", async () => {
  // With status 500 there is no response to check, so the id comes back unchanged. This differs
  // from a refused team, which gives `undefined`.
  await backend.callLocalApi('rules', { path: '/bff/graphql', status: 500 });
  expect(await findJoinableTeamId('team', 'apple')).toBe('team');
});
