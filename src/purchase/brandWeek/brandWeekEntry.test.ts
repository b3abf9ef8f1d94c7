/*
 * Runs the entry checks on tables of component names and addresses. The three booleans in the
 * first table stand for the brand week, group A and group B, in this order.
 */
import {
  checkIsBrandWeek,
  checkIsBrandWeekA,
  checkIsBrandWeekB,
  checkIsBrandWeekPromoMainPage,
} from './brandWeekEntry';

test.each([
  ['Brand_Week_ItemScreen_RelatedItems', 'the brand week', [true, false, false]],
  ['BrandWeek_Cart_Related', 'no brand week', [false, false, false]],
  ['Brand_Week_Sep2025_DailyBeauty', 'group A of the brand week', [true, true, false]],
  ['Brand_Week_Sep2025_Top10', 'group B of the brand week', [true, false, true]],
  ['Brand_Week_Sep2025_Top10_more', 'the brand week', [true, false, false]],
  ['', 'no brand week', [false, false, false]],
])('a product that was opened from "%s" belongs to %s', (name, _group, expected) => {
  // Either field alone must be enough, so each name is tried in both with the other one missing.
  for (const entry of [{ enteringComponent: name }, { initialComponent: name }]) {
    const checks = [checkIsBrandWeek, checkIsBrandWeekA, checkIsBrandWeekB];
    expect(checks.map((check) => check(entry))).toEqual(expected);
  }
});

// The cart and option sheet addresses contain the main page's path too, so these rows would fail
// if only that path were checked.
test.each([
  ['https://shop/deals/brand-week?tab=2', true],
  ['https://shop/deals/brand-week/cart', false],
  ['https://shop/deals/brand-week/option-sheet?id=1', false],
  ['https://shop/deals', false],
  ['', false],
])('for "%s", `checkIsBrandWeekPromoMainPage` returns %s', (address, isMainPage) => {
  expect(checkIsBrandWeekPromoMainPage(address)).toBe(isMainPage);
});
