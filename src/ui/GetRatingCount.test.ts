import { GetRatingCount } from './GetRatingCount';

const padded = {
  totalRatingCount: 10,
  totalRatingScore: 45,
  totalRatingCountRandom: 5,
  totalRatingScoreRandom: 30,
};

test.each([
  [undefined, 0, 0],
  [{ totalRatingCount: 0 }, 0, 0],
  [{ totalRatingCount: 4, totalRatingScore: 18 }, 4.5, 4],
  [padded, 4.5, 10],
])('%j has the rating %d from %d reviews', (record, getRating, getRatingCount) => {
  expect(GetRatingCount(record)).toEqual({ getRating, getRatingCount });
});
