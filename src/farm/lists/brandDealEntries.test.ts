import { brandDealEntry } from './brandDealEntries';

test.each([
  ['Grovio_purchaseRewardScreen', '고급비료 2개'],
  ['Grovio_SelmuBrowsing', '물 700g'],
  ['Grovio_grovioBrandDealScreenBrowsingQuest', '고급비료 5개, 물 1,000g'],
  ['Lokri_BrandDealScreen', '포인트 최대 3,000원'],
  ['', '고급비료 5개, 물 1,000g'],
])('the list of "%s" promises %s', (label, reward) => {
  expect(brandDealEntry(label).buyingReward).toBe(reward);
});
