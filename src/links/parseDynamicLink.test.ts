import { parseDynamicLink } from './parseDynamicLink';

test.each([
  [
    'zumivo://appLink?shareType=itemShare&zumivoItemId=A#x&zumivoTeamDealId=C',
    { shareType: 'itemShare', zumivoItemId: 'A', zumivoTeamDealId: 'C' },
  ],
  ['https://shop/?a=1&a=2', { a: '2' }],
  ['?a=&b=1', { a: '', b: '1' }],
  ['?a=b=c?d', { a: 'b=c?d' }],
  ['?=x&k=v', { k: 'v' }],
  ['?flag&x=1', { 'flag&x': '1' }],
  ['?name=%EA%B0%80', { name: '%EA%B0%80' }],
  ['?cohort=c1&limit=30', { cohort: 'c1', limit: 30 }],
  ['?limit=30', { limit: '30' }],
  ['?cohort=c1&limit=x', { cohort: 'c1', limit: Number.NaN }],
  ['zumivo://', {}],
  ['', undefined],
  [null, undefined],
])('parses %s', (link, params) => {
  expect(parseDynamicLink(link)).toEqual(params);
});

test('parses a very long text quickly', () => {
  expect(parseDynamicLink('?a&'.repeat(300_000))).toEqual({});
});
