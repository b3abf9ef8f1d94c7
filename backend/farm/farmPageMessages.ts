/*
 * Describes how two versions of the farm page talk to the app: which quests they list, what they
 * send on start and on leaving, and which scripts they run. The first version builds many of its
 * messages as "#" commands, while the second wraps calls to the app in `appBridge.call` objects. A
 * quest's `name` ties its entry to the reward that the backend in farmQuests.ts records, so both
 * sides have to spell it alike. The scripts are plain strings that use `say`, `game`, `request`,
 * `look` and `data`, so the page must have these in scope where it runs them.
 */
import {
  type PageMessageOrCommand,
  soonTimestampPlaceholder,
  toPageCommand,
} from '../pages/pageControls';

/**
 * Serves as the first part of picture paths such as `SHOP_PICTURES/farmTimeDeal.png`. It isn't an
 * address, so a picture can load only after the real base URL has been put in its place.
 */
export const picturesUrlPlaceholder = 'SHOP_PICTURES';

/**
 * `text` and `reward` are only words for the user. The amount that is paid comes from the backend,
 * so changing "물 30g" here changes the promise but not the payment.
 */
interface Quest {
  text: string;
  reward: string;
  message: PageMessageOrCommand;
  /** The reward's name in the backend's list of rewards that were paid today. */
  name?: string;
}

/**
 * Each `name` must equal the backend's reward name to the letter, including a component after a
 * space: the brand banner's name ends in `Grovio_brandAd`, the same value that its message passes
 * as `enteringComponent`. With a different spelling, a paid quest couldn't be found in today's
 * list. The treasure quest has no name because its rewards are recorded under numbered names, and
 * the last two entries promise water for a purchase instead of a visit.
 */
const quests: Quest[] = [
  {
    text: '타임특가 구경하기',
    reward: '물 30g',
    name: 'grovio-quest-list/complete/timedeal-screen',
    message: toPageCommand('#questTimeDeal.', { screen: 'GrovioQuestLinkTimeDeal' }),
  },
  {
    text: '더 싼 상품 찾기',
    reward: '물 10g',
    name: 'grovio-quest-list/complete-winner-deal-browsing-ad-item',
    message: toPageCommand('#grovioWinnerDealScreen.', {
      title: '더 싼 상품 찾기',
      image: `${picturesUrlPlaceholder}/farmTimeDeal.png`,
      ratio: 0.25,
      enteringComponent: 'Grovio_grovioWinnerDealScreenBrowsingQuest',
    }),
  },
  {
    text: '브랜드 특가 배너',
    reward: '물 30g',
    name: 'grovio-quest-list/complete/grovio-ad-browsing Grovio_brandAd',
    message: toPageCommand('#GrovioBrandDealBannerListScreen.', {
      enteringComponent: 'Grovio_brandAd',
      timer: 0.5,
      missionText: '초간 구경하면 물 30g을 받아요',
    }),
  },
  {
    text: '광고 구경하기',
    reward: '물 30g',
    name: 'grovio-quest-list/complete/cpcv-ad-browsing',
    message: toPageCommand('#browsingCPCV.', {
      params: { url: 'OURS/smart-store/farm/products/1' },
    }),
  },
  {
    text: '맞춤 상점 구경하기',
    reward: '물 10g',
    name: 'personalized-shop/cleared-browsing',
    message: toPageCommand('#commonPurchaseReward.', {
      text: '맞춤 상점',
      source: `${picturesUrlPlaceholder}/farmTimeDeal.png`,
      enteringComponent: 'Grovio_personalizedShop',
      isTimerOn: true,
      timeStamp: soonTimestampPlaceholder,
      questAmount: 10,
    }),
  },
  {
    text: '추천 브랜드 구경하기',
    reward: '비료 1개',
    name: 'grovio-quest-list/complete/recommend-item',
    message: toPageCommand('#questRecommend.', { screen: 'GrovioQuestLinkRecommendItem' }),
  },
  {
    text: '모든 브랜드딜',
    reward: '비료 2개',
    name: 'all-brand-deal/cleared-browsing',
    message: toPageCommand('#AllBrandDealScreen.', {
      enteringComponent: 'Grovio_allBrandDealPurchase',
      source: `${picturesUrlPlaceholder}/farmTimeDeal.png`,
      isTimerOn: true,
    }),
  },
  {
    text: '보물 상자 열기',
    reward: '물 1g씩',
    message: toPageCommand('#adTreasureHunt.', { screen: 'AdTreasureHuntScreen' }),
  },
  { text: '비밀복권 상점', reward: '구매하면 물 30g', message: '#secretScratchReward' },
  { text: '새친구 상점', reward: '구매하면 물 1,000g', message: '#newbiePurchaseRewardWater' },
];

/**
 * Both page versions fill this same shape, so code that takes it can work with either without
 * knowing how the messages are encoded.
 */
export interface FarmPageMessages {
  quests: Quest[];
  /**
   * The order matters to a reader of the protocol: the second version lists `ready` before the
   * call that reports the web view as ready.
   */
  initialMessages: PageMessageOrCommand[];
  leaveMessage: PageMessageOrCommand;
  /**
   * Source text for the page, not a function. It reads the current `game` when it runs, and the
   * second version uses `await`, so it has to be run as the body of an async function.
   */
  harvestScript: string;
  /** Handles `data`, a message from the app. */
  messageScript?: string;
  /** Messages for manual tests, by group. */
  otherMessages: Record<string, PageMessageOrCommand[]>;
}

/** The first version of the page sends most messages as commands in its URL. */
export const farmPageV1Messages: FarmPageMessages = {
  quests,
  initialMessages: [{ type: 'ready' }],
  leaveMessage: { type: 'goBack' },
  harvestScript: `say('#openGrovio' + game.crop + '&key=' + game.key);`,
  otherMessages: {
    메시지: [
      { type: 'ready' },
      ...['checkButtonState', 'requestCPMExposedItems', 'choosePhoto', 'migrationV2'].map(
        (type) => ({
          type,
          data: {},
        }),
      ),
      ...['checkAppNotification', 'openSettings'].map((eventType) => ({ type: '', eventType })),
      { type: 'showRewardedAd', data: { adType: 'rewarded', placement: 'FARM' } },
      { type: 'kakaoShare', data: { shareType: 'GrovioKakaoInvite', templateId: 1 } },
      { type: 'externalBrowser', data: { url: '/web/bench' } },
    ],
    명령: [
      '#grovioInviteQuest',
      '#grovioGganbuInvite',
      '#grovioPuppyInvite',
      '#grovioChangePlantInvite',
      '#grovioIsLeftGganbu',
      '#grovioQRBonus',
      '#grovioAcceptContacts',
      '#redirect-couponBox',
      toPageCommand('#openBottomShareSheet.', { code: 'farm' }),
      toPageCommand('#grovioLastMinuteInvite.', { referralCode: 'ZU1' }),
      toPageCommand('#grovioSendMessage.', { phoneNumber: '01000000000' }),
      toPageCommand('#grovioDealScreen.', {
        title: '브랜드딜',
        dealType: 'newBrandDeal',
        ratio: 0,
      }),
      toPageCommand('#navigate.', {
        screen: 'PriceSortDealScreen',
        prop: { enteringComponent: 'Grovio_x' },
      }),
      '#closeGame',
    ],
  },
};

/**
 * Collects the remaining arguments into `args`, so `createCall('haptic', 'soft')` gives the id and
 * name `haptic` with `args: ['soft']`, and `createCall('goBack')` gives an empty list. The id
 * repeats the name, so two calls of the same function can't be told apart by their ids.
 */
const createCall = (name: string, ...args: unknown[]) => ({
  type: 'appBridge.call',
  id: name,
  name,
  args,
});

/** `referenceId` identifies the mission when the page claims its reward. */
const createMission = (
  text: string,
  referenceId: string,
  screen: string,
  params: Record<string, unknown>,
): Quest => ({
  text,
  reward: '물 10g',
  name: `mission ${referenceId}`,
  message: createCall('navigate', screen, { referenceId, ...params }),
});

/**
 * The sentence begins with the Korean unit for seconds, so it reads correctly only with a number
 * in front of it.
 */
const browsingText = '초간 구경하면 물 10g을 받아요';

/**
 * A mission's `referenceId` travels in a circle. Tapping the first quest navigates with
 * `referenceId: 'timeDeal'`; when the app reports `completeBrowsingMission`, `messageScript`
 * forwards the event's payload, and the backend records the `referenceId` in it as `mission
 * timeDeal`, the quest's name. The script then calls `look`, but only after the request has
 * finished. The three missions here use up the backend's limit of three different missions a day,
 * so a fourth would be refused once the others are paid.
 */
export const farmPageV2Messages: FarmPageMessages = {
  quests: [
    createMission('타임특가 구경하기', 'timeDeal', 'GrovioV2TimeDealScreen', {
      enteringComponent: 'Grovio_v2TimeDeal',
      isTimerOn: true,
      timerText: browsingText,
      upperImage: `${picturesUrlPlaceholder}/farmTimeDeal.png`,
    }),
    createMission('브랜드딜 구경하기', 'brandDeal', 'GrovioNewBrandDealScreen', {
      enteringComponent: 'Grovio_v2BrandDeal',
      title: '브랜드딜',
      dealType: 'newBrandDeal',
      isBrowsingQuestAvailable: true,
      enabledIntervalTimer: true,
      timer: 30,
      scrollQuestReward: '물 10g',
    }),
    createMission('맞춤 상점 구경하기', 'shop', 'GrovioPurchaseScreenNew', {
      data: {
        from: 'grovioV2',
        missionId: 'shop',
        text: '맞춤 상점',
        source: `${picturesUrlPlaceholder}/farmTimeDeal.png`,
        enteringComponent: 'Grovio_v2Shop',
        isTimerOn: true,
        timeStamp: soonTimestampPlaceholder,
        questAmount: 10,
      },
    }),
  ],
  initialMessages: [{ type: 'ready' }, createCall('setIsReadyWebView', true)],
  leaveMessage: createCall('goBack'),
  harvestScript: `
    const { data: itemId } = await request('GET', '/backend/items/grovio-item-id');
    const product = { itemId, enteringComponent: 'Grovio_Harvest', groviokey: game.key };
    say({ type: 'appBridge.call', id: 'harvest', name: 'navigateWithReset', args: ['GrovioHarvestScreen', product] });`,
  messageScript: `
    const { event, payload } = JSON.parse(data);
    if (event === 'completeBrowsingMission')
      request('PATCH', '/grovio-v2-backend/api/v1/browsing/complete', { ...payload, source: 'MISSION' }).then(look);`,
  otherMessages: {
    호출: [
      { type: 'appBridge.read' },
      createCall('getUserInfo'),
      createCall('isRewardedAdReady'),
      createCall('getOfferwallAdId'),
      createCall('haptic', 'soft'),
      createCall('showAd', 'rewarded', 'FARM'),
      createCall('openExternalBrowser', '/web/bench'),
      createCall('setOrderPayload', { missionId: 'purchase' }),
      createCall(
        'getDynamicLink',
        { shareType: 'GrovioGganbuInvite', title: '같이 키워요', desc: '둘이면 더 빨라요' },
        { openShareBottomSheet: true },
      ),
    ],
  },
};
