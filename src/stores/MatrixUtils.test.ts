/*
 * Checks the vector helpers; the rankings use scores too far apart for the random noise to reorder
 * them.
 */
import { MatrixUtils } from './MatrixUtils';

test('a shuffled list has the same entries', () => {
  const list = [1, 2, 3, 4, 5, 6, 7, 8];
  expect(MatrixUtils.shuffleArray(list)).toBe(list);
  expect([...list].sort()).toEqual([1, 2, 3, 4, 5, 6, 7, 8]);
  expect(MatrixUtils.shuffleArray([])).toEqual([]);
});

test('`calculateNewStateVector` returns the sum of two vectors, scaled to length 1', () => {
  // The sum [1, 1] has length 1.414, and 1 / 1.414 = 0.707 becomes 0.71.
  expect(MatrixUtils.calculateNewStateVector([1, 0], [0, 1])).toEqual([0.71, 0.71]);
});

test('`matrixMultiplication` makes negative results positive', () => {
  // 1 * 0 + -2 * 0.5 = -1. Its absolute value to the power of 1.3 is 1, times 3.
  expect(MatrixUtils.matrixMultiplication([[1, -2]], [[0], [0.5]], 3)).toEqual([[3]]);
});

test('ranks items from the worst to the best match', () => {
  expect(MatrixUtils.argSort([0.3, 0.1, 0.3, 0.2])).toEqual([1, 3, 0, 2]);
  const items = [
    [0, 9],
    [0, -2],
    [0, 5],
  ];
  expect(MatrixUtils.calculateItemMatchResultsForSmallCategories(items, [0, 1])).toEqual([1, 2, 0]);
  const vectors = { 1: [0, 10] };
  const known: Record<string, number> = { 1: 1 };
  // A weight without a vector adds 0 to each score.
  for (const weights of [known, { ...known, withoutVector: 1 }])
    expect(MatrixUtils.calculateItemMatchResults(items, vectors, weights)).toEqual([1, 2, 0]);
  // Without weights all scores are 0, so position decides.
  expect(MatrixUtils.calculateItemMatchResults(items, vectors, {})).toEqual([0, 1, 2]);
});
