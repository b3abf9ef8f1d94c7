/*
 * Returns a sorted copy, highest weight first. Missing weights count as 0, and without `weights`
 * the order stays.
 */
import type { MediumCategory } from '../net/endpoints/recommendations';

export const sortMediumCategoriesByWeight = (
  categories: readonly MediumCategory[],
  weights: Record<string, number> | undefined,
): MediumCategory[] =>
  weights
    ? [...categories].sort((a, b) => (weights[b._id] ?? 0) - (weights[a._id] ?? 0))
    : [...categories];
