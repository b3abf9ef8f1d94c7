/*
 * Checks how a score is rounded to full, half and empty stars, including the exact quarter limits
 * and scores outside 0 to 5.
 */
import { getStarPicture } from './RenderRating';

test.each([
  [-1, 'NNNNN'],
  [0, 'NNNNN'],
  [0.25, 'NNNNN'],
  [0.26, 'HNNNN'],
  [0.75, 'FNNNN'],
  [3.25, 'FFFNN'],
  [3.3, 'FFFHN'],
  [3.74, 'FFFHN'],
  [3.75, 'FFFFN'],
  [4.74, 'FFFFH'],
  [4.75, 'FFFFF'],
  [6, 'FFFFF'],
])('a score of %d shows the stars %s (F: full, H: half, N: empty)', (rate, stars) => {
  // StarHalf becomes H, so 3.3 reads FFFHN.
  const starLetters = [0, 1, 2, 3, 4].map(
    (index) => getStarPicture(index, rate).replace('Star', '')[0],
  );
  expect(starLetters.join('')).toBe(stars);
});
