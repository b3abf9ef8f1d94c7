import { UserStore } from '../UserStore';
import { AB } from './AB';
import { forcedTestGroups, legacyForcedTestGroups } from './forcedTestGroups';
import { getABV3TestGroup } from './getABV3TestGroup';
import { AB as legacyAB } from './legacyAB';
import { useIsBGroup } from './useIsBGroup';

const user = '665f1c2ab3d4e5f601234567';

test.each([
  ['nobody is in "a"', '', 'onelink', [0, 100], 'a'],
  ['bucket 6.43 below its bound', user, 'onelink', [6.44, 100], 'a'],
  ['bucket 6.43 on its bound', user, 'onelink', [6.43, 100], 'b'],
  ['another user, bucket 82.39', '665f1c2ab3d4e5f601234568', 'onelink', [10, 82.39, 82.4], 'c'],
  ['a Korean name, bucket 44.09', user, '한글실험', [44.09, 44.1], 'b'],
  ['bucket 49.99, half and half', '665f1c2ab3d4e5f60000154e', 'onelink', undefined, 'a'],
  ['bucket 50, half and half', '665f1c2ab3d4e5f600000b6e', 'onelink', undefined, 'b'],
  ['a falling bound closes no bucket', '665f1c2ab3d4e5f601234568', 'onelink', [80, 3], 'c'],
  ['no bounds', user, 'onelink', [], 'a'],
  ['null for bounds, bucket 6.43', user, 'onelink', null as never, 'a'],
  ['an eleventh group has no letter', user, 'onelink', Array(10).fill(0), ''],
])('%s', (_label, userId, testName, abRatio, group) => {
  expect(AB(userId, testName, abRatio)).toBe(group);
});

test.each([
  ['nobody is in "a"', '', 'main0509', [0, 100], 'a'],
  ['bucket 13.4667 below its bound', '665f1c2ab3d4e5f600000001', 'main0509', 13.467, 'a'],
  ['bucket 13.4667 above its bound', '665f1c2ab3d4e5f600000001', 'main0509', [13.466], 'b'],
  ['a name that is no number has no bucket', user, 'Test_한글실험이름입니다', [100], 'b'],
  ['reading a name stops at its first odd character', user, 'fit_0902', [100], 'a'],
])('older tests: %s', (_label, userId, testName, abRatio, group) => {
  expect(legacyAB(userId, testName, abRatio)).toBe(group);
});

test('a pinned account has its group whatever the ratios', () => {
  forcedTestGroups.pinned_onelink = 'd';
  legacyForcedTestGroups.pinned_onelink = 'e';
  expect(AB('pinned', 'onelink', [100])).toBe('d');
  expect(legacyAB('pinned', 'onelink', [100])).toBe('e');
  expect(AB('pinned', 'Onelink', [100])).toBe('a');
});

test('a switch of the server decides who is in group "b"', () => {
  UserStore.setUserId(user);
  const isB = (abRatio: number[]) => {
    UserStore.setToggles([
      { testName: 'other', abRatio: [50] },
      { testName: 'onelink', abRatio },
    ]);
    return useIsBGroup('onelink');
  };
  expect([isB([6.44]), isB([6.43, 100]), isB([0, 0, 100])]).toEqual([false, true, false]);
  // Nobody is, without a switch.
  expect(useIsBGroup('unheard')).toBe(false);

  // A test may go on under another name, with its own buckets.
  const groupOf = (toggle: object) => {
    UserStore.setToggles([{ other: true }, { footer: true, ...toggle }]);
    return getABV3TestGroup({ testName: 'footer', defaultABRatio: [0, 0, 100] });
  };
  expect(groupOf({ testName: 'onelink', abRatio: [6.43, 6.44, 100] })).toBe('b');
  expect(groupOf({})).toBe('c');
});
