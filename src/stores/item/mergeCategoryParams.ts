import type { CategoryWeightsAndVectors } from '../../net/endpoints/account';

const sum = (numbers: number[]) => numbers.reduce((total, each) => total + each, 0);
const mapValues = <From, To>(
  record: Record<string, From>,
  transform: (value: From, key: string) => To,
) => Object.fromEntries(Object.entries(record).map(([key, value]) => [key, transform(value, key)]));

/** Merges the user's category weights and vectors into the defaults. The user's own values take precedence. */
export function mergeCategoryParams(
  defaults: Partial<CategoryWeightsAndVectors>,
  userParams?: Partial<CategoryWeightsAndVectors> | null,
): CategoryWeightsAndVectors {
  return {
    weightsPerMediumCategories: mapValues(
      defaults.weightsPerMediumCategories ?? {},
      (weights, large) => {
        const merged = mapValues(
          weights,
          (weight, medium) => userParams?.weightsPerMediumCategories?.[large]?.[medium] || weight,
        );
        const total = sum(Object.values(merged)) || 1;
        return mapValues(merged, (weight) => weight / total);
      },
    ),
    vectorsPerMediumCategories: mapValues(
      defaults.vectorsPerMediumCategories ?? {},
      (vector, medium) => {
        const userVector = userParams?.vectorsPerMediumCategories?.[medium];
        const merged = userVector?.length === vector.length ? userVector : vector;
        return sum(merged) ? merged : merged.map(() => 1 / Math.sqrt(merged.length));
      },
    ),
  };
}
