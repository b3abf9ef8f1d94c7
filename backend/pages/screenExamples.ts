import { farmRewardPrograms } from '../../src/farm/lists/farmRewardPrograms';
import type { ParamsOf } from '../../src/navigation/RouteParams';
import type { MainStackRoute } from '../../src/navigation/routes';
import type { ProductRepository } from '../database/ProductRepository';
import { soonTimestampPlaceholder } from './pageControls';

interface Example {
  screen: MainStackRoute;
  description: string;
  params: object;
}

export function createScreenExamples(
  { all }: Pick<ProductRepository, 'all'>,
  origin: string,
): Example[] {
  const getPictureUrl = (name: string) => `${origin}/pictures/shop/${name}.png`;
  const createExample = <Screen extends MainStackRoute>(
    screen: Screen,
    description: string,
    params: ParamsOf<Screen>,
  ): Example => ({ screen, description, params });

  const onSale = all.filter((each) => !each.soldOut && !each.ageLimited);
  const itemIds = onSale.slice(0, 12).map(({ _id }) => _id);
  const { _id: itemId, sellerId } = onSale[0]!;
  const ratio = 0.25;
  const farmList = { image: getPictureUrl('farmTimeDeal'), ratio };
  const rewardText = '초간 구경하면 물 30g을 받아요';
  const mission = { unit: '개', rewardAmount: 30, bannerUri: getPictureUrl('groceries') };
  const brandDeals = { title: '브랜드딜', dealType: 'newBrandDeal', timer: 30 };

  return [
    createExample('DailyCheckInCompatibleBrowsingMission', 'points for looking', {
      ...mission,
      missionType: 'pointBrowsingMission',
      missionName: '포인트 미션',
      rewardType: 'point',
      rewardTypeKor: '포인트',
      unit: 'P',
    }),
    createExample('DailyCheckInCompatibleBrowsingMission', 'feed for the pig', {
      ...mission,
      missionType: 'browsingMission',
      missionName: '사료 미션',
      rewardType: 'food',
      rewardTypeKor: '사료',
      unit: 'g',
    }),
    createExample('DailyCheckInCompatibleBrowsingMission', 'envelopes', {
      ...mission,
      missionType: 'periodic-bonus-mission',
      missionName: '봉투 미션',
      rewardType: 'point',
      rewardTypeKor: '포인트',
      unit: 'P',
      showEnvelopeList: true,
      showBrandDeal: true,
    }),
    createExample('WempaCompatibleMission', 'a reward of the webtoons', {
      ...mission,
      missionType: 'browsing',
      missionName: '웹툰 미션',
      rewardTypeKor: '웹툰 이용권',
      rewardAmount: 1,
    }),
    createExample('PemziWinnerDealScreen', 'a quest of the pedometer', {
      commonPurchaseReward: {
        text: '토브카',
        source: getPictureUrl('groceries'),
        enteringComponent: 'Pemzi_basicPurchase',
        isTimerOn: true,
        timeStamp: soonTimestampPlaceholder,
        timerText: '초 구경하면 보상을 드려요',
      },
    }),

    createExample('ReviewScreenV2', 'reviews of a product', { itemId }),

    createExample('GrovioAdPurchaseScreen', 'products of an advertiser', {
      ...farmList,
      title: '광고 상품',
      enteringComponent: 'Grovio_ad',
      itemIds,
      isTimerOn: true,
      questTimer: 0.5,
      questRewardText: rewardText,
      adId: 'ad',
      questReward: 30,
      questRewardType: 'water',
    }),
    createExample('GrovioCPMPurchaseScreen', 'advertised products', {
      title: '광고 상품',
      enteringComponent: 'Grovio_cpm',
      itemInfoList: itemIds.map((itemId) => ({ itemId, adSetId: 'ad' })),
      questTimer: 0.5,
      enabledIntervalTimer: true,
      buyingReward: '물 1,000g',
      scrollQuestReward: '물 30g',
    }),
    createExample('GrovioCPMPurchaseScreen', 'advertisers who pay by the press', {
      title: '추천 상품',
      enteringComponent: 'Grovio_waterBrowsingAd',
      questTimer: 0.5,
      enabledIntervalTimer: true,
      buyingReward: '물 1,000g',
      scrollQuestReward: '물 30g',
    }),
    createExample('GrovioSellerFarmPurchaseScreen', 'the farm of a seller', {
      ...farmList,
      title: '판매자 농장',
      enteringComponent: 'Grovio_sellerFarm',
      sellerStoreId: sellerId,
      itemIds: onSale.filter((each) => each.sellerId === sellerId).map(({ _id }) => _id),
    }),
    createExample('GrovioFastArrivalShopScreen', 'what arrives soon', {
      ...farmList,
      title: '바로도착 상점',
      enteringComponent: 'Grovio_fastArrivalShop',
    }),
    createExample('GrovioDealScreen', 'deals of the brands', {
      ...farmList,
      title: '브랜드딜',
      dealType: 'newBrandDeal',
    }),
    createExample('PriceSortDealScreen', 'deals by their price', {
      enteringComponent: 'Grovio_priceSortDeal',
    }),
    createExample('GrovioTimeDealScreenNew', 'deals of the hour', {
      data: { source: getPictureUrl('farmTimeDeal'), enteringComponent: 'Grovio_timeDealPurchase' },
    }),
    createExample('GrovioQuestLinkTimeDeal', 'a treasure hunt among them', {
      enteringComponent: 'Grovio_SelmuBrowsing',
    }),
    createExample('GrovioQuestLinkRecommendItem', 'fertilizer for looking', {
      enteringComponent: 'Grovio_FertilizerBrwosingQuest',
    }),
    createExample('TenMinDealScreen', 'a quest of the farm', {
      enteringComponent: 'Grovio_tenMinDealScreenBrowsingQuest',
      tenMinDealBrowsingQuestStatus: 'available',
    }),
    createExample('GrovioNewBrandDealScreen', 'a quest with water', {
      ...brandDeals,
      enteringComponent: 'Grovio_grovioBrandDealScreenBrowsingQuest',
    }),
    createExample('GrovioNewBrandDealScreen', 'a treasure hunt', {
      ...brandDeals,
      enteringComponent: 'Grovio_SelmuBrowsing',
    }),
    createExample('GrovioNewBrandDealScreen', 'a list of the lottery', {
      ...brandDeals,
      enteringComponent: 'Lokri_BrandDealScreen',
    }),
    ...Object.keys(farmRewardPrograms).map((grovioRewardType) =>
      createExample('GrovioPurchaseScreen', grovioRewardType, { grovioRewardType }),
    ),
  ];
}
