import { UserStore } from '../UserStore';
import { AB } from './AB';
import { forcedTestGroups, legacyForcedTestGroups } from './forcedTestGroups';
import { getABV3TestGroup } from './getABV3TestGroup';
import { AB as legacyAB } from './legacyAB';
import { useIsBGroup } from './useIsBGroup';

const user = '665f1c2ab3d4e5f601234567';

test.each([
  ['is "a" without a user', '', 'onelink', [0, 100], 'a'],
  ['is the first if its bound is above the bucket (6.43)', user, 'onelink', [6.44, 100], 'a'],
  ['is the second if the first bound equals the bucket (6.43)', user, 'onelink', [6.43, 100], 'b'],
  [
    'is the third if only the third bound is above the bucket (82.39)',
    '665f1c2ab3d4e5f601234568',
    'onelink',
    [10, 82.39, 82.4],
    'c',
  ],
  ['can be computed for a Korean test name (bucket 44.09)', user, '한글실험', [44.09, 44.1], 'b'],
  [
    'is "a" for bucket 49.99 without a ratio',
    '665f1c2ab3d4e5f60000154e',
    'onelink',
    undefined,
    'a',
  ],
  ['is "b" for bucket 50 without a ratio', '665f1c2ab3d4e5f600000b6e', 'onelink', undefined, 'b'],
  [
    'is the one after the last bound, even if the bounds descend',
    '665f1c2ab3d4e5f601234568',
    'onelink',
    [80, 3],
    'c',
  ],
  ['is "a" if there are no bounds', user, 'onelink', [], 'a'],
  ['is the same for null as without a ratio (bucket 6.43)', user, 'onelink', null as never, 'a'],
  [
    'is empty after the tenth group, which has the last letter',
    user,
    'onelink',
    Array(10).fill(0),
    '',
  ],
])('the group %s', (_label, userId, testName, abRatio, group) => {
  expect(AB(userId, testName, abRatio)).toBe(group);
});

test.each([
  ['is "a" without a user', '', 'main0509', [0, 100], 'a'],
  [
    'is the first if its bound is above the bucket (13.4667)',
    '665f1c2ab3d4e5f600000001',
    'main0509',
    13.467,
    'a',
  ],
  [
    'is the second if the first bound is below the bucket (13.4667)',
    '665f1c2ab3d4e5f600000001',
    'main0509',
    [13.466],
    'b',
  ],
  [
    "is the one after the last bound if the test's name yields no number",
    user,
    'Test_한글실험이름입니다',
    [100],
    'b',
  ],
  ["ignores the test's name from the underscore on", user, 'fit_0902', [100], 'a'],
])('the group of a `legacyAB` test %s', (_label, userId, testName, abRatio, group) => {
  expect(legacyAB(userId, testName, abRatio)).toBe(group);
});

test('a pinned account keeps its group, whatever the ratios', () => {
  forcedTestGroups.pinned_onelink = 'd';
  legacyForcedTestGroups.pinned_onelink = 'e';
  expect(AB('pinned', 'onelink', [100])).toBe('d');
  expect(legacyAB('pinned', 'onelink', [100])).toBe('e');
  expect(AB('pinned', 'Onelink', [100])).toBe('a');
});

test('a backend toggle sets the ratios of a test', () => {
  UserStore.setUserId(user);
  const isB = (abRatio: number[]) => {
    UserStore.setToggles([
      { testName: 'other', abRatio: [50] },
      { testName: 'onelink', abRatio },
    ]);
    return useIsBGroup('onelink');
  };
  expect([isB([6.44]), isB([6.43, 100]), isB([0, 0, 100])]).toEqual([false, true, false]);
  // Without a toggle, all users are in group "a" in production.
  expect(useIsBGroup('unheard')).toBe(false);

  // The toggle can rename the test. Users then get other buckets.
  const groupOf = (toggle: object) => {
    UserStore.setToggles([{ other: true }, { footer: true, ...toggle }]);
    return getABV3TestGroup({ testName: 'footer', defaultABRatio: [0, 0, 100] });
  };
  expect(groupOf({ testName: 'onelink', abRatio: [6.43, 6.44, 100] })).toBe('b');
  expect(groupOf({})).toBe('c');
});
