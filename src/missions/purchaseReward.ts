import type { FeatureToggle } from '../net/records/FeatureToggle';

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

/** Returns the reward for a purchase: an amount in won for `point`, or grams of pig food for `food`. */
export function purchaseReward(
  kind: Kind,
  price: number,
  toggles: readonly FeatureToggle[],
): number {
  const { datumPoint, unit } = stepsOf(kind, toggles);
  return (Math.floor(price / datumPoint) + 1) * unit;
}
