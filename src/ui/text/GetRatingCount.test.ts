import { GetRatingCount } from './GetRatingCount';

const padded = {
  totalRatingCount: 10,
  totalRatingScore: 45,
  totalRatingCountRandom: 5,
  totalRatingScoreRandom: 30,
};

test.each([
  ['a missing record', 0, 0, undefined],
  ['a record without reviews', 0, 0, { totalRatingCount: 0 }],
  ['a record with reviews', 4.5, 4, { totalRatingCount: 4, totalRatingScore: 18 }],
  ['a record with `...Random` fields', 4.5, 10, padded],
])('%s has the rating %d from %d reviews', (_label, getRating, getRatingCount, record) => {
  expect(GetRatingCount(record)).toEqual({ getRating, getRatingCount });
});
