type Vector = number[];
type Matrix = Vector[];

const map = (matrix: Matrix, change: (value: number, row: number, column: number) => number) =>
  matrix.map((row, rowIndex) => row.map((value, column) => change(value, rowIndex, column)));

const multiply = (a: Matrix, b: Matrix): Matrix =>
  a.map((row) =>
    b[0].map((_, column) =>
      row.reduce((sum, value, position) => sum + value * b[position][column], 0),
    ),
  );

const column = (values: Vector): Matrix => values.map((value) => [value]);

/** Positions of the values, the lowest value first. */
const argSort = (values: Vector) =>
  values
    .map((value, position) => ({ value, position }))
    .sort((a, b) => a.value - b.value || a.position - b.position)
    .map(({ position }) => position);

export const MatrixUtils = {
  /** Shuffles the list itself; every order is equally likely. */
  shuffleArray<Entry>(list: Entry[]): Entry[] {
    for (let last = list.length - 1; last > 0; last--) {
      const chosen = Math.floor(Math.random() * (last + 1));
      [list[last], list[chosen]] = [list[chosen], list[last]];
    }
    return list;
  },

  argSort,

  matrixMultiplication: (a: Matrix, b: Matrix, factor: number | Matrix): Matrix =>
    map(
      multiply(a, b),
      (value, row, position) =>
        Math.abs(value) ** 1.3 * (typeof factor === 'number' ? factor : factor[row][position]),
    ),

  /** The direction between two vectors. */
  calculateNewStateVector(a: Vector, b: Vector): Vector {
    const sum = a.map((value, position) => value + b[position]);
    const length = Math.hypot(...sum);
    return sum.map((value) => Number((value / length).toPrecision(2)));
  },

  /** Ranks items by how well they match the categories that the user prefers, with some chance. */
  calculateItemMatchResults(
    items: Matrix,
    stateVectors: Record<string, Vector>,
    weights: Record<string, number>,
  ): number[] {
    const categories = Object.keys(weights);
    const preferences = stateVectors[categories[0]].map((_, dimension) =>
      categories.map((id) => stateVectors[id][dimension] + Math.random()),
    );
    const matches = map(multiply(items, preferences), (value) => value ** 2);
    return argSort(multiply(matches, column(Object.values(weights))).flat());
  },

  calculateItemMatchResultsForSmallCategories(items: Matrix, stateVector: Vector): number[] {
    const spread = stateVector.length / 75;
    const preference = stateVector.map((value) => value + (Math.random() - 0.5) * spread);
    return argSort(multiply(items, column(preference)).flat().map(Math.abs));
  },
};
