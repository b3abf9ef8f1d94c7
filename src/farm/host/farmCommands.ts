import { ItemStore } from '../../stores/ItemStore';
import type { PageCommand } from '../../webview/pageCommands';
import type { PageNavigation } from '../../webview/usePageNavigation';

type Payload = Record<string, unknown>;

/** Half of the users get the older list. */
const shouldShowOlderList = () => Math.random() < 0.5;

/** A command that opens a screen with some of what the page says. */
const createOpenCommand = (
  go: PageNavigation['navigate'],
  marker: string,
  screen: string | undefined,
  paramsOf: (payload: Payload) => Payload = () => ({}),
): PageCommand => ({
  marker,
  hasArgument: true,
  run: (payload: Payload) =>
    go({ screen: screen ?? String(payload.screen), prop: paramsOf(payload) }),
});

const pick =
  (...names: string[]) =>
  (payload: Payload): Payload =>
    Object.fromEntries(names.map((name) => [name, payload[name]]));

/** A product that a quest of the game shows: the buyer came from the quest. */
const questProduct =
  (...names: string[]) =>
  (payload: Payload): Payload => ({
    ...pick('itemId', 'enteringComponent', ...names)(payload),
    isFrom: payload.enteringComponent,
  });

const rewardType = (grovioRewardType: string) => () => ({ grovioRewardType });

/** What a purchase of fertilizer or water earns stands above a list of brand deals, for half of the users. */
const purchaseReward = (
  go: PageNavigation['navigate'],
  marker: string,
  grovioRewardType: string,
  fixed: Payload,
): PageCommand => ({
  marker,
  hasArgument: true,
  run: (payload: Payload) =>
    payload.isTester !== true && shouldShowOlderList()
      ? go({ screen: 'GrovioPurchaseScreen', prop: { grovioRewardType } })
      : go({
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

function openCommonReward(go: PageNavigation['navigate'], payload: Payload) {
  const { enteringComponent, isTimerOn, isCPSGoods } = payload;
  const isOlder =
    !withBrandDeals.includes(String(enteringComponent)) ||
    isCPSGoods === true ||
    (isTimerOn !== true && shouldShowOlderList());
  if (isOlder) return go({ screen: 'GrovioPurchaseScreenNew', prop: { data: { ...payload } } });
  go({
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

function openRecommendQuest(go: PageNavigation['navigate'], payload: Payload) {
  const enteringComponent = payload.enteringComponent || 'Grovio_FertilizerBrwosingQuest';
  if (payload.screen !== 'GrovioQuestLinkRecommendItem')
    return go({ screen: String(payload.screen), prop: { enteringComponent } });
  go({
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

/**
 * The screens that the game's page opens by its address, in the order in which an address is examined: some names begin
 * with others.
 */
export function farmScreenCommands({ navigate: go, push }: PageNavigation): PageCommand[] {
  const named = (marker: string, paramsOf?: (payload: Payload) => Payload) =>
    createOpenCommand(go, marker, undefined, paramsOf);
  const shop = (marker: string, type: string): PageCommand => ({
    marker,
    run: () => go({ screen: 'GrovioPurchaseScreen', prop: rewardType(type)() }),
  });
  const asData = (payload: Payload) => ({ data: { ...payload } });
  const whole = (payload: Payload) => payload;
  return [
    { marker: '#navigate.', hasArgument: true, run: go },
    { marker: '#questRecommend.', hasArgument: true, run: (said) => openRecommendQuest(go, said) },
    named('#questSuccess.'),
    named('#questTenkDeal.'),
    named('#questTimeDeal.', (said) => ({
      isTimeDealBrowsingMission: true,
      enteringComponent: said.enteringComponent,
    })),
    named('#adTreasureHunt.'),
    named('#timeDealPurchase.', pick('enteringComponent')),
    createOpenCommand(go, '#timeDealPurchaseNew.', 'GrovioTimeDealScreenNew', asData),
    createOpenCommand(
      go,
      '#GrovioBrandDealBannerListScreen.',
      'GrovioBrandDealBannerListScreen',
      asData,
    ),
    named('#questFashionMission.', () => ({ isFromGrovio: true })),
    named('#questDailyCheckInScreen.'),
    purchaseReward(go, '#purchaseRewardFert.', 'basic', {
      enteringComponent: 'Grovio_purchaseRewardScreen',
      dealType: 'newBrandDeal',
      scrollQuestReward: '물 10g',
    }),
    purchaseReward(go, '#purchaseRewardWater.', 'dailyPurchaseWater', {
      enteringComponent: dailyWater,
      isFrom: `${dailyWater}#bottomSheetPurchaseMission`,
    }),
    createOpenCommand(go, '#openGrovioAffiliation.', 'GrovioPurchaseScreenNew', (said) => ({
      grovioRewardType: 'dailyPurchaseWater',
      zumivoInvitorId: said.zumivoInvitorId,
      // By this the purchase is credited.
      data: {
        text: '그로비오',
        enteringComponent: dailyWater,
      },
    })),
    createOpenCommand(go, '#grovioSingleDeal.', 'ProductDetailScreen', (said) => ({
      ...questProduct('type', 'itemDetailScreenImage')(said),
      grovioRewardType: said.rewardType,
      grovioRewardAmount: said.rewardAmount,
    })),
    shop('#newbiePurchaseRewardWater', 'newbieWater'),
    shop('#secretScratchReward', 'secretScratch'),
    shop('#luckydrawPurchaseReward.', 'luckydraw'),
    shop('#puppyPurchaseReward.', 'puppy'),
    shop('#purchaseForGganbu', 'purchaseForGganbu'),
    shop('#cherryPickPurchaseReward', 'cherryPickPurchaseReward'),
    {
      marker: '#commonPurchaseReward.',
      hasArgument: true,
      run: (said) => openCommonReward(go, said),
    },
    createOpenCommand(go, '#browsingCPCV.', 'BrowsingCPCVAdScreen', (parsedData) => ({
      parsedData,
    })),
    createOpenCommand(go, '#playtimeWebScreen.', 'PlaytimeWebScreen', whole),
    createOpenCommand(
      go,
      '#AllBrandDealScreen.',
      'AllBrandDealScreen',
      pick('enteringComponent', 'source', 'isTimerOn', 'rewardText'),
    ),
    createOpenCommand(push, '#quizPurchaseReward.', 'ProductDetailScreen', (said) => ({
      ...questProduct('isTimerOn', 'reward', 'teamDealId')(said),
      imageSource: said.source,
    })),
    createOpenCommand(push, '#adItemBrowsing.', 'ProductDetailScreen', (said) => ({
      ...questProduct('itemInfo', 'isTimerOn', 'timerText', 'payload', 'isBannerOnly')(said),
      data: { imageSource: said.source },
    })),
    createOpenCommand(
      push,
      '#sellerStorePurchase.',
      'ProductDetailScreen',
      questProduct('imageSource', 'sellerStoreId'),
    ),
    createOpenCommand(push, '#eggBreakers.', 'ProductDetailScreen', (said) => ({
      ...questProduct('imageSource', 'eggId', 'isTimerOn')(said),
      initialComponent: said.enteringComponent,
      reward: said.questAmount,
    })),
    createOpenCommand(go, '#grovioDealScreen.', 'GrovioDealScreen', whole),
    createOpenCommand(go, '#grovioNewBrandDealScreen.', 'GrovioNewBrandDealScreen', whole),
    createOpenCommand(go, '#grovioWinnerDealScreen.', 'GrovioWinnerDealScreen', whole),
    named('#sellerCouponPurchase.', (said) => {
      ItemStore.setVisitLeftType('click_ViewMoreSellerItemsFromGrovio');
      return {
        isFromGrovio: true,
        ...pick('sellerId', 'enteringComponent', 'initialComponent')(said),
      };
    }),
    named('#outletScreen.', (said) => ({
      isFromGrovio: true,
      enteringComponent: said.enteringComponent,
    })),
    named('#generalNavigator.', (said) => ({ ...(said.params as Payload) })),
  ];
}
