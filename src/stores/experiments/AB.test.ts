/*
 * Pins down how a user id and a test name lead to an A/B group. `AB` and `legacyAB` are checked
 * directly with fixed ids, whose expected groups depend on the exact hash: a change of the hash
 * would move users to other groups. The last two tests go through forced groups and backend
 * toggles, which are shared objects that keep their entries from test to test.
 */
import { UserStore } from '../UserStore';
import { AB } from './AB';
import { forcedTestGroups, legacyForcedTestGroups } from './forcedTestGroups';
import { getABV3TestGroup } from './getABV3TestGroup';
import { AB as legacyAB } from './legacyAB';
import { useIsBGroup } from './useIsBGroup';

const user = '665f1c2ab3d4e5f601234567';

test.each([
  ['is "a" without a user id', '', 'onelink', [0, 100], 'a'],
  ['is "a" if the hashed user id is below the first limit', user, 'onelink', [6.44, 100], 'a'],
  ['is "b" if the hashed user id equals the first limit', user, 'onelink', [6.43, 100], 'b'],
  [
    'is "c" if the hashed user id is below the third limit',
    '665f1c2ab3d4e5f601234568',
    'onelink',
    [10, 82.39, 82.4],
    'c',
  ],
  ['can be computed for a Korean test name', user, '한글실험', [44.09, 44.1], 'b'],
  [
    'is "a" without limits if the hashed user id is 49.99',
    '665f1c2ab3d4e5f60000154e',
    'onelink',
    undefined,
    'a',
  ],
  [
    'is "b" without limits if the hashed user id is 50',
    '665f1c2ab3d4e5f600000b6e',
    'onelink',
    undefined,
    'b',
  ],
  [
    'is "c" if the hashed user id is above both limits',
    '665f1c2ab3d4e5f601234568',
    'onelink',
    [80, 3],
    'c',
  ],
  ['is "a" if the list of limits is empty', user, 'onelink', [], 'a'],
  [
    'is "a" if the limits are `null` and the hashed user id is below 50',
    user,
    'onelink',
    null as never,
    'a',
  ],
  ['is empty after the tenth group', user, 'onelink', Array(10).fill(0), ''],
])("the user's A/B test group %s", (_label, userId, testName, abRatio, group) => {
  // Limits are cumulative upper bounds, and a value equal to a limit belongs to the next group.
  // With 82.39, the limits 10, 82.39 and 82.4 give "c", as only the third is greater. Past the
  // last limit comes one more group, so `[80, 3]` gives "c" too.
  expect(AB(userId, testName, abRatio)).toBe(group);
});

test.each([
  ['is "a" without a user id', '', 'main0509', [0, 100], 'a'],
  [
    'is "a" if the hashed user id is below the limit',
    '665f1c2ab3d4e5f600000001',
    'main0509',
    13.467,
    'a',
  ],
  [
    'is "b" if the hashed user id is above the limit',
    '665f1c2ab3d4e5f600000001',
    'main0509',
    [13.466],
    'b',
  ],
  [
    'is "b" for a test with a Korean name, even if the limit for "a" is 100 %',
    user,
    'Test_한글실험이름입니다',
    [100],
    'b',
  ],
  ['can be computed for a test name with an underscore', user, 'fit_0902', [100], 'a'],
])("the user's `legacyAB` group %s", (_label, userId, testName, abRatio, group) => {
  // The limit may be a number or a list. The first id's value lies between 13.466 and 13.467, so
  // rounding it to two decimals would change a result.
  expect(legacyAB(userId, testName, abRatio)).toBe(group);
});

test("`forcedTestGroups` overrides the user's A/B test group", () => {
  // The key is the user id and the test name, joined by an underscore. The different letters show
  // that each function reads its own table.
  forcedTestGroups.pinned_onelink = 'd';
  legacyForcedTestGroups.pinned_onelink = 'e';
  expect(AB('pinned', 'onelink', [100])).toBe('d');
  expect(legacyAB('pinned', 'onelink', [100])).toBe('e');
  // The key is case-sensitive, so `Onelink` isn't forced and the limit of 100 gives "a".
  expect(AB('pinned', 'Onelink', [100])).toBe('a');
});

test('a backend toggle sets the sizes of the groups in an A/B test', () => {
  // The functions below take no user id, so the store has to hold it first.
  UserStore.setUserId(user);
  const isB = (abRatio: number[]) => {
    UserStore.setToggles([
      { testName: 'other', abRatio: [50] },
      { testName: 'onelink', abRatio },
    ]);
    return useIsBGroup('onelink');
  };
  // This user's value for `onelink` is 6.43: below 6.44 it gives "a", from 6.43 on "b", and after
  // two limits of 0 it gives "c". Only "b" counts as true.
  expect([isB([6.44]), isB([6.43, 100]), isB([0, 0, 100])]).toEqual([false, true, false]);
  // In production, `useIsBGroup` returns `false` for an A/B test without a toggle.
  expect(useIsBGroup('unheard')).toBe(false);

  const groupOf = (toggle: object) => {
    // The toggle is found by its `footer` property, not by its position or its `testName`.
    UserStore.setToggles([{ other: true }, { footer: true, ...toggle }]);
    return getABV3TestGroup({ testName: 'footer', defaultABRatio: [0, 0, 100] });
  };
  // The toggle's own `testName` goes into the hash: 6.43 for `onelink` lies below the second
  // limit, 6.44.
  expect(groupOf({ testName: 'onelink', abRatio: [6.43, 6.44, 100] })).toBe('b');
  // Without `abRatio` in the toggle, the default limits apply, and `[0, 0, 100]` puts every value
  // into "c".
  expect(groupOf({})).toBe('c');
});
