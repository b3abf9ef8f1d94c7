import { describePurchaseRewards } from './describePurchaseRewards';

test.each([
  ['Grovio_purchaseRewardScreen', ['고급비료 2개']],
  ['Grovio_SelmuBrowsing', ['물 700g']],
  ['Brand_Week_Sep2025_Top10', ['고급비료 5개', '물 1,000g']],
  ['Lokri_BrandDealScreen', ['포인트 최대 3,000원']],
  ['SearchScreen', []],
])('describes the rewards for purchases from "%s" as %j', (label, rewards) => {
  expect(describePurchaseRewards(label)).toEqual(rewards);
});
