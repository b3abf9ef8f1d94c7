import type { CategoryParams } from '../../net/endpoints/account';

const sum = (numbers: number[]) => numbers.reduce((total, each) => total + each, 0);
const mapValues = <From, To>(
  record: Record<string, From>,
  change: (value: From, key: string) => To,
) => Object.fromEntries(Object.entries(record).map(([key, value]) => [key, change(value, key)]));

/** Every category of the defaults, with the user's own value wherever there is a usable one. New users have none. */
export function mergeCategoryParams(
  defaults: Partial<CategoryParams>,
  own?: Partial<CategoryParams> | null,
): CategoryParams {
  return {
    weightsPerMediumCategories: mapValues(
      defaults.weightsPerMediumCategories ?? {},
      (weights, large) => {
        const chosen = mapValues(
          weights,
          (weight, medium) => own?.weightsPerMediumCategories?.[large]?.[medium] || weight,
        );
        const total = sum(Object.values(chosen)) || 1;
        return mapValues(chosen, (weight) => weight / total);
      },
    ),
    vectorsPerMediumCategories: mapValues(
      defaults.vectorsPerMediumCategories ?? {},
      (vector, medium) => {
        const usersOwn = own?.vectorsPerMediumCategories?.[medium];
        const chosen = usersOwn?.length === vector.length ? usersOwn : vector;
        // A vector without a direction would match nothing.
        return sum(chosen) ? chosen : chosen.map(() => 1 / Math.sqrt(chosen.length));
      },
    ),
  };
}
