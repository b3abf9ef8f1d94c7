import { safeCodepushVersionCompare } from '../../text/safeCodepushVersionCompare';
import { chooseBanners, type ImageRBSheet } from './chooseBanners';

const banner = (_id: string, more: Partial<ImageRBSheet> = {}) =>
  ({ _id, imageType: 'mainRBSheet', ...more }) as ImageRBSheet;

const banners = [
  banner('guests', { needsLogin: true }),
  banner('group b', { testGroup: { testName: 'sale', groupName: 'b' } }),
  banner('everybody'),
  banner('heavy', { vectorWeight: 5 }),
  banner('next version', { codePushVersion: '99.0.0' }),
  banner('old time deal', { screen: 'TimeDealScreen', codePushVersion: '1.1.98' }),
];

test.each([
  [
    'shows a guest the banners for guests, for their test group and for everybody, by weight',
    { needsLogin: true, testGroup: { sale: 'b' } },
    'heavy,guests,group b,everybody',
  ],
  [
    'shows a member without a test group only the banners for everybody, by weight',
    { needsLogin: false, testGroup: '' as const },
    'heavy,everybody',
  ],
])('%s', (_label, user, ids) => {
  expect(
    chooseBanners(banners, user as never)
      .map(({ _id }) => _id)
      .join(),
  ).toBe(ids);
});

test.each([
  ['two equal versions as equal', '8.6.0', '8.6.0', 0],
  ['a missing version as the older one', '', '1.1.98', -1],
  ['an invalid version as 0.0.0', '12', '0.0.0', 0],
  ['1.10.0 as newer than 1.9.9', '1.10.0', '1.9.9', 1],
])('treats %s', (_label, a, b, sign) => {
  expect(Math.sign(safeCodepushVersionCompare(a, b))).toBe(sign);
});
