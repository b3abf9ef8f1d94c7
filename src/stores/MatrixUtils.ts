type Vector = number[];
type Matrix = Vector[];

/** The vectors may have different lengths. */
const dotProduct = (a: Vector, b: Vector) =>
  a.reduce((sum, value, position) => sum + value * (b[position] ?? 0), 0);

const multiply = (a: Matrix, b: Matrix): Matrix => {
  const columns = (b[0] ?? []).map((_, column) => b.map((row) => row[column] ?? 0));
  return a.map((row) => columns.map((column) => dotProduct(row, column)));
};

/** Returns the indices that sort the values in ascending order. */
const argSort = (values: Vector) =>
  values
    .map((value, position) => ({ value, position }))
    .sort((a, b) => a.value - b.value || a.position - b.position)
    .map(({ position }) => position);

export const MatrixUtils = {
  /** Shuffles the list in place. */
  shuffleArray<Entry>(list: Entry[]): Entry[] {
    for (let lastIndex = list.length - 1; lastIndex > 0; lastIndex--) {
      const randomIndex = Math.floor(Math.random() * (lastIndex + 1));
      [list[lastIndex], list[randomIndex]] = [list[randomIndex]!, list[lastIndex]!];
    }
    return list;
  },

  argSort,

  matrixMultiplication: (a: Matrix, b: Matrix, factor: number | Matrix): Matrix =>
    multiply(a, b).map((row, rowIndex) =>
      row.map((value, column) => {
        const multiplier = typeof factor === 'number' ? factor : (factor[rowIndex]?.[column] ?? 0);
        return Math.abs(value) ** 1.3 * multiplier;
      }),
    ),

  /** Returns the sum of both vectors, scaled to length 1 and rounded to two significant digits. */
  calculateNewStateVector(a: Vector, b: Vector): Vector {
    const sum = a.map((value, position) => value + (b[position] ?? 0));
    const length = Math.hypot(...sum);
    return sum.map((value) => Number((value / length).toPrecision(2)));
  },

  /** Ranks items by the user's preferences, with some randomness. The best match is last. */
  calculateItemMatchResults(
    items: Matrix,
    stateVectors: Record<string, Vector>,
    weights: Record<string, number>,
  ): number[] {
    const preferences = Object.entries(weights).map(([id, weight]) => ({
      weight,
      vector: (stateVectors[id] ?? []).map((value) => value + Math.random()),
    }));
    return argSort(
      items.map((item) =>
        preferences.reduce(
          (sum, { weight, vector }) => sum + weight * dotProduct(item, vector) ** 2,
          0,
        ),
      ),
    );
  },

  calculateItemMatchResultsForSmallCategories(items: Matrix, stateVector: Vector): number[] {
    const noiseRange = stateVector.length / 75;
    const preference = stateVector.map((value) => value + (Math.random() - 0.5) * noiseRange);
    return argSort(items.map((item) => Math.abs(dotProduct(item, preference))));
  },
};
