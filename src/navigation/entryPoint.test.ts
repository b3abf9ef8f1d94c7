import { entryPointOf } from './entryPoint';

const ordinary = {};
const farm = { service: 'Grovio', earns: { fertilizer: 5, water: 1000 } } as const;

test.each<[string | null | undefined, ReturnType<typeof entryPointOf>]>([
  ['Grovio_DailyPurchaseWaterRewardScreen', { ...farm, earns: { water: 700 } }],
  ['Grovio_DailyPurchaseWaterRewardScreen#sheet', { ...farm, earns: { water: 700 } }],
  ['GrovioPurchaseScreen', farm],
  ['Grovio_WinnerDealScreen#default', farm],
  ['Grovio_allBrandDealPurchase_brandTimeDeal', farm],
  ['Grovio_purchaseRewardScreen_Invited', farm],
  ['Shorts_Search_clip', { service: 'Shorts' }],
  ['Pemzi_basicPurchase', { service: 'Pemzi' }],
  ['DramaPurchaseScreen', { service: 'Drama' }],
  ['CheckInDeal', { service: 'CheckIn' }],
  ['CheckIn_BrandDeal_from_browsingMission', { service: 'CheckIn' }],
  ['CheckIn_Browsing_browsingMission', { service: 'CheckIn', checkInReward: 'food' }],
  ['DailyCheckIn_MainScreen', { service: 'CheckIn', checkInReward: 'point' }],

  ['CheckIn_Browsing_periodic-bonus-mission', { service: 'CheckIn', checkInReward: 'point' }],
  ['CheckIn_PurchaseMission_purchaseMission', { service: 'CheckIn', checkInReward: 'food' }],
  ['Grovio_FertilizerBrwosingQuest', { ...farm, earns: { fertilizer: 1 } }],
  ['Grovio_missionHunterPurchase', { ...farm, earns: { fertilizer: 8 } }],
  ['Grovio_newbiePurchaseWaterRewardScreen', { ...farm, earns: { water: 1000 } }],
  ['Lokri_BrandDealScreen', { service: 'Lokri', earns: { points: 3000 } }],
  [
    'Grovio_tenMinDealScreenBrowsingQuest',
    { ...farm, sale: 'tenMinDeal', earns: { fertilizer: 10, water: 2000 } },
  ],

  ['Grovio_Harvest', { ...farm, harvest: 'usual' }],
  ['Grovio_lastHarvestPurchase_onion', { ...farm, harvest: 'last' }],
  ['Grovio_brandAd#top', { ...farm, list: 'brandAd' }],
  ['Grovio_weeklyBingoPurchase_2', { ...farm, list: 'bingo' }],
  ['Grovio_quizAd', { ...farm, sale: 'advertised' }],
  ['Grovio_timeDealBrowsing_lureDeal', { ...farm, sale: 'lureDeal', isGuarded: true }],
  ['TimeDealScreen_goldenTimeDeal', { sale: 'goldenTimeDeal' }],
  ['CheckIn_FiveK_deals', { service: 'CheckIn', sale: 'fixedPrice' }],
  ['OneKDealScreen', { sale: 'fixedPrice' }],
  ['TenMinDealScreen', { sale: 'tenMinDeal' }],
  ['Brand_Week_ItemScreen_RelatedItems', { ...farm, sale: 'brandWeek' }],

  ['Home_OneKDeal', { sale: 'fixedPrice' }],
  ['AppPush_TreasureHunt_', { service: 'TreasureHunt' }],
  ['MyOrder_GrovioPhotoReview', farm],
  ['Home_Grovio_timeDealBrowsing', { ...farm, isGuarded: true }],
  ['Home_Grovio_lastHarvestPurchase_onion', { ...farm, harvest: 'last' }],
  ['my-grovio-shop', { harvest: 'usual' }],
  ['Home_BeautyItemComponent', { sale: 'beautyTrial' }],
  ['Home_Brand_Week', { ...farm, sale: 'brandWeek' }],
  ['tenMinDealScreen', { sale: 'tenMinDeal' }],

  ['Summer_shorts', ordinary],
  ['Home_TimeDealScreen_lureDeal', ordinary],
  ['Home_Grovio_Harvest', farm],
  ['Grovio_Harvest_2', farm],
  ['CheckIn_Browsing_browsingMission_2', { service: 'CheckIn' }],

  ['Home_Best_Horizontal_뷰티', ordinary],
  ['constructor', ordinary],
  ['', ordinary],
  [null, ordinary],
  [undefined, ordinary],
])('returns the service, reward and sale for a purchase from %s', (label, entry) => {
  expect(entryPointOf(label)).toEqual(entry);
});
