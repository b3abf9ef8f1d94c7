import { ItemStore } from '../../stores/ItemStore';
import type { PageCommand } from '../../webview/pageCommands';
import type { ScreenNavigationForPage } from '../../webview/useScreenNavigationForPage';

type Payload = Record<string, unknown>;

const shouldOpenCategoryShop = () => Math.random() < 0.5;

const createOpenCommand = (
  navigate: ScreenNavigationForPage['navigate'],
  marker: string,
  screen: string | undefined,
  paramsOf: (payload: Payload) => Payload = () => ({}),
): PageCommand => ({
  marker,
  hasArgument: true,
  run: (payload: Payload) =>
    navigate({ screen: screen ?? String(payload.screen), prop: paramsOf(payload) }),
});

const pick =
  (...names: string[]) =>
  (payload: Payload): Payload =>
    Object.fromEntries(names.map((name) => [name, payload[name]]));

const questProduct =
  (...names: string[]) =>
  (payload: Payload): Payload => ({
    ...pick('itemId', 'enteringComponent', ...names)(payload),
    isFrom: payload.enteringComponent,
  });

const rewardType = (grovioRewardType: string) => () => ({ grovioRewardType });

const purchaseReward = (
  navigate: ScreenNavigationForPage['navigate'],
  marker: string,
  grovioRewardType: string,
  fixed: Payload,
): PageCommand => ({
  marker,
  hasArgument: true,
  run: (payload: Payload) =>
    payload.isTester !== true && shouldOpenCategoryShop()
      ? navigate({ screen: 'GrovioPurchaseScreen', prop: { grovioRewardType } })
      : navigate({
          screen: 'GrovioNewBrandDealScreen',
          prop: {
            title: '그로비오',
            timer: 10,
            enabledScrollTimer: true,
            visibleSearch: true,
            ...fixed,
            ...payload,
          },
        }),
});

const dailyWater = 'Grovio_DailyPurchaseWaterRewardScreen';
const withBrandDeals = ['Grovio_missionHunterPurchase', dailyWater];

function openCommonReward(navigate: ScreenNavigationForPage['navigate'], payload: Payload) {
  const { enteringComponent, isTimerOn, isCPSGoods } = payload;
  const opensCategoryShop =
    !withBrandDeals.includes(String(enteringComponent)) ||
    isCPSGoods === true ||
    (isTimerOn !== true && shouldOpenCategoryShop());
  if (opensCategoryShop)
    return navigate({ screen: 'GrovioPurchaseScreenNew', prop: { data: { ...payload } } });
  navigate({
    screen: 'GrovioNewBrandDealScreen',
    prop: {
      ...payload,
      title: payload.text,
      isFrom: payload.isFrom || enteringComponent,
      timer: isTimerOn === true ? payload.questAmount : 10,
      enabledScrollTimer: true,
      isBrowsingQuestAvailable: isTimerOn || payload.isBrowsingQuestAvailable,
      visibleSearch: payload.isGrovioSearchMission,
    },
  });
}

function openRecommendQuest(navigate: ScreenNavigationForPage['navigate'], payload: Payload) {
  const enteringComponent = payload.enteringComponent || 'Grovio_FertilizerBrwosingQuest';
  if (payload.screen !== 'GrovioQuestLinkRecommendItem')
    return navigate({ screen: String(payload.screen), prop: { enteringComponent } });
  navigate({
    screen: 'GrovioNewBrandDealScreen',
    prop: {
      ...payload,
      enteringComponent,
      isFrom: enteringComponent,
      title: '그로비오',
      dealType: 'newBrandDeal',
    },
  });
}

export function createFarmScreenCommands({
  navigate,
  push,
}: ScreenNavigationForPage): PageCommand[] {
  const createNamedCommand = (marker: string, paramsOf?: (payload: Payload) => Payload) =>
    createOpenCommand(navigate, marker, undefined, paramsOf);
  const createShopCommand = (marker: string, type: string): PageCommand => ({
    marker,
    run: () => navigate({ screen: 'GrovioPurchaseScreen', prop: rewardType(type)() }),
  });
  const asData = (payload: Payload) => ({ data: { ...payload } });
  const passPayload = (payload: Payload) => payload;
  return [
    { marker: '#navigate.', hasArgument: true, run: navigate },
    {
      marker: '#questRecommend.',
      hasArgument: true,
      run: (payload) => openRecommendQuest(navigate, payload),
    },
    createNamedCommand('#questSuccess.'),
    createNamedCommand('#questTenkDeal.'),
    createNamedCommand('#questTimeDeal.', (payload) => ({
      isTimeDealBrowsingMission: true,
      enteringComponent: payload.enteringComponent,
    })),
    createNamedCommand('#adTreasureHunt.'),
    createNamedCommand('#timeDealPurchase.', pick('enteringComponent')),
    createOpenCommand(navigate, '#timeDealPurchaseNew.', 'GrovioTimeDealScreenNew', asData),
    createOpenCommand(
      navigate,
      '#GrovioBrandDealBannerListScreen.',
      'GrovioBrandDealBannerListScreen',
      asData,
    ),
    createNamedCommand('#questFashionMission.', () => ({ isFromGrovio: true })),
    createNamedCommand('#questDailyCheckInScreen.'),
    purchaseReward(navigate, '#purchaseRewardFert.', 'basic', {
      enteringComponent: 'Grovio_purchaseRewardScreen',
      dealType: 'newBrandDeal',
      scrollQuestReward: '물 10g',
    }),
    purchaseReward(navigate, '#purchaseRewardWater.', 'dailyPurchaseWater', {
      enteringComponent: dailyWater,
      isFrom: `${dailyWater}#bottomSheetPurchaseMission`,
    }),
    createOpenCommand(
      navigate,
      '#openGrovioAffiliation.',
      'GrovioPurchaseScreenNew',
      (payload) => ({
        grovioRewardType: 'dailyPurchaseWater',
        zumivoInvitorId: payload.zumivoInvitorId,
        // With this `enteringComponent`, purchases earn water for the farm.
        data: {
          text: '그로비오',
          enteringComponent: dailyWater,
        },
      }),
    ),
    createOpenCommand(navigate, '#grovioSingleDeal.', 'ProductDetailScreen', (payload) => ({
      ...questProduct('type', 'itemDetailScreenImage')(payload),
      grovioRewardType: payload.rewardType,
      grovioRewardAmount: payload.rewardAmount,
    })),
    createShopCommand('#newbiePurchaseRewardWater', 'newbieWater'),
    createShopCommand('#secretScratchReward', 'secretScratch'),
    createShopCommand('#luckydrawPurchaseReward.', 'luckydraw'),
    createShopCommand('#puppyPurchaseReward.', 'puppy'),
    createShopCommand('#purchaseForGganbu', 'purchaseForGganbu'),
    createShopCommand('#cherryPickPurchaseReward', 'cherryPickPurchaseReward'),
    {
      marker: '#commonPurchaseReward.',
      hasArgument: true,
      run: (payload) => openCommonReward(navigate, payload),
    },
    createOpenCommand(navigate, '#browsingCPCV.', 'BrowsingCPCVAdScreen', (parsedData) => ({
      parsedData,
    })),
    createOpenCommand(navigate, '#playtimeWebScreen.', 'PlaytimeWebScreen', passPayload),
    createOpenCommand(
      navigate,
      '#AllBrandDealScreen.',
      'AllBrandDealScreen',
      pick('enteringComponent', 'source', 'isTimerOn', 'rewardText'),
    ),
    createOpenCommand(push, '#quizPurchaseReward.', 'ProductDetailScreen', (payload) => ({
      ...questProduct('isTimerOn', 'reward', 'teamDealId')(payload),
      imageSource: payload.source,
    })),
    createOpenCommand(push, '#adItemBrowsing.', 'ProductDetailScreen', (payload) => ({
      ...questProduct('itemInfo', 'isTimerOn', 'timerText', 'payload', 'isBannerOnly')(payload),
      data: { imageSource: payload.source },
    })),
    createOpenCommand(
      push,
      '#sellerStorePurchase.',
      'ProductDetailScreen',
      questProduct('imageSource', 'sellerStoreId'),
    ),
    createOpenCommand(push, '#eggBreakers.', 'ProductDetailScreen', (payload) => ({
      ...questProduct('imageSource', 'eggId', 'isTimerOn')(payload),
      initialComponent: payload.enteringComponent,
      reward: payload.questAmount,
    })),
    createOpenCommand(navigate, '#grovioDealScreen.', 'GrovioDealScreen', passPayload),
    createOpenCommand(
      navigate,
      '#grovioNewBrandDealScreen.',
      'GrovioNewBrandDealScreen',
      passPayload,
    ),
    createOpenCommand(navigate, '#grovioWinnerDealScreen.', 'GrovioWinnerDealScreen', passPayload),
    createNamedCommand('#sellerCouponPurchase.', (payload) => {
      ItemStore.setVisitLeftType('click_ViewMoreSellerItemsFromGrovio');
      return {
        isFromGrovio: true,
        ...pick('sellerId', 'enteringComponent', 'initialComponent')(payload),
      };
    }),
    createNamedCommand('#outletScreen.', (payload) => ({
      isFromGrovio: true,
      enteringComponent: payload.enteringComponent,
    })),
    createNamedCommand('#generalNavigator.', (payload) => ({ ...(payload.params as Payload) })),
  ];
}
