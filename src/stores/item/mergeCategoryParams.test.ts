import { mergeCategoryParams } from './mergeCategoryParams';

test("uses the default if the user's value for a category is missing or invalid", () => {
  const defaults = {
    weightsPerMediumCategories: { 1: { 11: 0.5, 12: 0.5 }, 2: { 21: 1 } },
    vectorsPerMediumCategories: { 11: [1, 2], 12: [3, 4], 21: [0, 0, 0, 0] },
  };
  const userParams = {
    weightsPerMediumCategories: { 1: { 11: 1.5, 12: 0 }, 3: { 31: 1 } },
    vectorsPerMediumCategories: { 11: [5, 6], 12: [7, 8, 9] },
  };
  expect(mergeCategoryParams(defaults, userParams)).toEqual({
    weightsPerMediumCategories: { 1: { 11: 0.75, 12: 0.25 }, 2: { 21: 1 } },
    vectorsPerMediumCategories: { 11: [5, 6], 12: [3, 4], 21: [0.5, 0.5, 0.5, 0.5] },
  });
});
