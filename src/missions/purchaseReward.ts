import type { FeatureToggle } from '../net/records/FeatureToggle';

/** A purchase earns `unit`, and once more for each full `datumPoint` of won. */
interface RewardSteps {
  datumPoint: number;
  unit: number;
}

type Kind = 'point' | 'food';

const defaultSteps: Record<Kind, RewardSteps> = {
  point: { datumPoint: 8000, unit: 100 },
  food: { datumPoint: 10000, unit: 10000 },
};

function stepsOf(kind: Kind, toggles: readonly FeatureToggle[]): RewardSteps {
  const toggle = toggles.find(({ purchaseReward }) => purchaseReward);
  const set = toggle?.datumPoint as Record<string, number | undefined> | undefined;
  return {
    datumPoint: set?.[`${kind}RewardDatumPoint`] || defaultSteps[kind].datumPoint,
    unit: set?.[`${kind}RewardUnit`] || defaultSteps[kind].unit,
  };
}

/** What buying a product earns at least: won for the golden envelope, or grams of feed. */
export function purchaseReward(
  kind: Kind,
  price: number,
  toggles: readonly FeatureToggle[],
): number {
  const { datumPoint, unit } = stepsOf(kind, toggles);
  return (Math.floor(price / datumPoint) + 1) * unit;
}
