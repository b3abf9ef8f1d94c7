import { parseDynamicLink } from './parseDynamicLink';

test.each([
  [
    'ignores a fragment between two params',
    'zumivo://appLink?shareType=itemShare&zumivoItemId=A#x&zumivoTeamDealId=C',
    { shareType: 'itemShare', zumivoItemId: 'A', zumivoTeamDealId: 'C' },
  ],
  ['uses the last value of a repeated key', 'https://shop/?a=1&a=2', { a: '2' }],
  ['keeps an empty value', '?a=&b=1', { a: '', b: '1' }],
  ['keeps "=" and "?" in a value', '?a=b=c?d', { a: 'b=c?d' }],
  ['skips a value without a key', '?=x&k=v', { k: 'v' }],
  ['joins a key without a value with the next key', '?flag&x=1', { 'flag&x': '1' }],
  ['does not decode values', '?name=%EA%B0%80', { name: '%EA%B0%80' }],
  [
    'converts the limit of a cohort to a number',
    '?cohort=c1&limit=30',
    { cohort: 'c1', limit: 30 },
  ],
  ['keeps a limit without a cohort as text', '?limit=30', { limit: '30' }],
  [
    'converts an invalid limit of a cohort to NaN',
    '?cohort=c1&limit=x',
    { cohort: 'c1', limit: Number.NaN },
  ],
  ['returns an empty record for a link without params', 'zumivo://', {}],
  ['returns undefined for an empty link', '', undefined],
  ['returns undefined for null', null, undefined],
])('%s', (_label, link, params) => {
  expect(parseDynamicLink(link)).toEqual(params);
});

test('parses a very long text quickly', () => {
  const startedAt = performance.now();
  expect(parseDynamicLink('?a&'.repeat(300_000))).toEqual({});
  expect(performance.now() - startedAt).toBeLessThan(10_000);
});
