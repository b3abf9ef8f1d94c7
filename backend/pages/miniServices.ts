/*
 * Describes the mini services and games as plain data: what their pages show, which message leaves
 * them, how users reach the reward and which messages can be tried by hand. `miniServicePages`
 * looks an entry up by path or game name and turns it into HTML. Small builders and shared
 * constants keep the messages alike across entries. Two kinds of placeholder remain in the data,
 * for a picture folder and for a time, because their values are known only when a page is served
 * or opened.
 */
import { type PageMessageOrCommand, soonTimestampPlaceholder, toPageCommand } from './pageControls';

/**
 * The mission fields work together. Without `missionMessage`, as for `viral`, the page has no
 * mission button and its rewards line stays empty, so it never asks for a count.
 */
interface Service {
  /**
   * Serves as page title, heading and label of the test controls. It goes into the heading
   * unescaped, as does `text`, so both must be free of HTML characters.
   */
  name: string;
  text: string;
  /** Name of an icon. */
  picture: string;
  /**
   * Fills the banner and is also the base of the palette in which `picture` is drawn.
   */
  color: string;
  /**
   * Sent when the user presses the page's exit button, and also when the app reports a back press.
   */
  leaveMessage: PageMessageOrCommand;
  /** Opens the product list in which users earn the service's reward. */
  missionMessage?: PageMessageOrCommand;
  /**
   * Changes the wording of the mission button from looking at products to buying them. It doesn't
   * check a purchase.
   */
  requiresPurchase?: true;
  /** Rewards whose names begin with this prefix belong to the service. */
  missionPrefix?: string;
  /**
   * Offered as test controls. If one of them is a `#navigate.` command, the page adds another that
   * opens an available product.
   */
  exampleMessages: PageMessageOrCommand[];
  /** Whether the app shows its own button over the page's upper left corner. */
  isBelowAppButton?: boolean;
}

/**
 * Base for the sharing examples. Others spread it into new objects, so a change here reaches all
 * of them.
 */
const shareData = {
  shareType: 'Bench_share',
  title: '함께 해요',
  description: '둘이면 더 재밌어요',
  imageUrl: '',
};
const kakaoShareData = { ...shareData, templateId: 1 };
/**
 * Both messages carry the same path, and only the Kakao one has a template id.
 */
const createShareMessages = (path: string): PageMessageOrCommand[] => [
  { type: 'openShare', payload: { ...shareData, path } },
  { type: 'kakaoShare', payload: { ...kakaoShareData, path } },
];
/**
 * For the `#sendMessage.` command, which has the phone number at the top level. The
 * `sendTextMessage` examples nest it under `message` instead.
 */
const textMessage = { ...shareData, phoneNumber: '01000000000', text: '같이 해요!' };
const rewardedAdMessage = {
  type: 'showRewardedAd',
  data: { adType: 'rewarded', placement: 'BENCH' },
};
const externalBrowserMessage = { type: 'externalBrowser', data: { url: '/web/bench' } };
/**
 * Carries the params as both `payload` and `prop`, like the product command that
 * `miniServicePages` builds.
 */
const searchScreen = { screen: 'SearchScreen', payload: {}, prop: {} };

/**
 * `service` must equal the entry's `missionPrefix`. The browsing routes derive the service from
 * `enteringComponent` and pay a reward named after it, and the page counts rewards by that prefix.
 * With `Kesho`, the entry point is `Kesho_Browsing`, and so is the reward. `SHOP_PICTURES` is
 * replaced when the page is rendered, while `timeStamp` stays a placeholder here because a time
 * fixed at load would soon be past.
 */
const createMissionParams = (service: string, text: string) => ({
  enteringComponent: `${service}_Browsing`,
  timeStamp: soonTimestampPlaceholder,
  isTimerOn: true,
  timerText: '초 구경하면 보상을 드려요',
  rewardText: '상품을 사면 보상을 드려요',
  source: 'SHOP_PICTURES/groceries.png',
  text,
});

/**
 * Messages that consist of a type alone, shared by the two walking services `pemzi` and `nubelo`.
 */
const stepMessages: PageMessageOrCommand[] = [
  'requestSteps',
  'restartModule',
  'loadUserCoupon',
  'reloaded',
].map((type) => ({ type }));
/**
 * Kept apart from `stepMessages` because these types concern permissions. The same two services
 * use them.
 */
const walkingPermissions: PageMessageOrCommand[] = [
  'androidPhysicalPermission',
  'androidNotiPermission',
  'androidNotiPermissionAgree',
].map((type) => ({ type }));

/**
 * Games differ only in name, text, color and picture. They all use the prefix `TreasureHunt`, for
 * the mission's entry point as well as for counting, so a browsing reward earned from one game
 * shows up in the count of the others too.
 */
const createGame = (name: string, text: string, color: string, picture: string): Service => ({
  name,
  picture,
  text,
  color,
  leaveMessage: { type: 'close' },
  missionPrefix: 'TreasureHunt',
  missionMessage: {
    type: 'navigate',
    data: {
      screen: 'TreasureHuntMissionPurchaseScreen',
      payload: createMissionParams('TreasureHunt', '보물찾기'),
    },
  },
  exampleMessages: [
    { type: 'ready' },
    { type: 'share', data: shareData },
    { type: 'kakaoShare', data: kakaoShareData },
    { type: 'copyAndGenerateLink', data: shareData },
    { type: 'sendTextMessage', data: { ...shareData, message: { phoneNumber: '01000000000' } } },
    ...[
      'findTreasure',
      'launchGPS',
      'requestAuthorization',
      'navigateToSettings',
      'uploadImage',
      'requestContactPermissionOnly',
      'checkContactPermission',
    ].map((type) => ({ type })),
    rewardedAdMessage,
    toPageCommand('#navigate.', searchScreen),
  ],
});

/** By the path of the service's page. */
export const miniServices: Record<string, Service> = {
  pemzi: {
    name: '토브카',
    picture: 'hiking-boot',
    text: '걸은 만큼 혜택을 받아요',
    color: '#2FA66A',
    leaveMessage: { type: 'goBack' },
    missionPrefix: 'Pemzi',
    missionMessage: toPageCommand('#purchase.', createMissionParams('Pemzi', '토브카')),
    exampleMessages: [
      { type: 'ready' },
      { type: 'startPemzi' },
      ...stepMessages,
      ...walkingPermissions,
      { type: 'moveToCoupon' },
      { type: 'moveToNubelo' },
      { type: 'share', data: shareData },
      { type: 'showAppLovinAd', data: { adType: 'rewarded' } },
      externalBrowserMessage,
      '#vibrate',
      '#closeGame',
    ],
  },
  nubelo: {
    name: '산책',
    picture: 'running-shoe',
    text: '걷고 나서 장을 봐요',
    color: '#3C8DBC',
    leaveMessage: { type: 'goBack' },
    missionPrefix: 'Pemzi',
    missionMessage: toPageCommand('#purchase.', createMissionParams('Pemzi', '산책')),
    exampleMessages: [
      { type: 'ready' },
      { type: 'nubeloReady' },
      { type: 'startNubelo' },
      ...stepMessages,
      ...walkingPermissions,
      { type: 'checkPermission' },
      { type: 'requestLocationPermission' },
      ...createShareMessages('/nubelo/home'),
      { type: 'removeDynamicLink' },
      { type: 'zumivoUpdate' },
      { type: 'vibrate', pattern: 50 },
      rewardedAdMessage,
      externalBrowserMessage,
      '#vibrate',
      '#redirectCouponBox',
      '#closeGame',
    ],
  },
  kesho: {
    name: '케쇼',
    picture: 'convenience-store',
    text: '내 마트를 열고 기프티콘을 받아요',
    color: '#F08A24',
    leaveMessage: { type: 'close' },
    missionPrefix: 'Kesho',
    missionMessage: {
      type: 'navigate',
      data: { screen: 'KeshoPurchaseScreen', payload: createMissionParams('Kesho', '케쇼') },
    },
    exampleMessages: [
      { type: 'ready' },
      { type: 'askRefillAndClose' },
      { type: 'alertLowStockClose' },
      { type: 'share', data: shareData },
      { type: 'kakaoShare', data: kakaoShareData },
      { type: 'sendTextMessage', data: { ...shareData, message: { phoneNumber: '01000000000' } } },
      { type: 'checkContactPermission' },
      { type: 'haptic' },
      rewardedAdMessage,
      toPageCommand('#navigate.', searchScreen),
    ],
  },
  jolvy: {
    name: '두뇌훈련',
    picture: 'brain',
    text: '하루 한 문제, 머리가 맑아져요',
    color: '#7A5AF0',
    leaveMessage: { type: 'closeJolvy' },
    missionPrefix: 'Jolvy',
    missionMessage: {
      type: 'navigate',
      data: { screen: 'JolvyPurchaseScreen', payload: createMissionParams('Jolvy', '두뇌훈련') },
    },
    exampleMessages: [
      { type: 'ready' },
      { type: 'navigateReplace', data: searchScreen },
      { type: 'share', data: shareData },
      { type: 'kakaoShare', data: kakaoShareData },
      { type: 'bandShare', data: { text: '함께 풀어요', link: 'https://localhost' } },
      { type: 'checkContactPermission' },
      { type: 'haptic', impactType: 'impactMedium' },
      rewardedAdMessage,
      toPageCommand('#shareLink.', shareData),
      toPageCommand('#sendMessage.', textMessage),
      '#uploadContacts',
      '#vibrate',
      '#goBack',
      toPageCommand('#navigate.', searchScreen),
    ],
  },
  lokri: {
    name: '로크리',
    picture: 'four-leaf-clover',
    text: '매일 새로운 행운을 뽑아요',
    color: '#D9486E',
    leaveMessage: { type: 'goBack' },
    missionPrefix: 'Lokri',
    requiresPurchase: true,
    missionMessage: {
      type: 'navigate',
      data: {
        screen: 'LokriPurchaseScreen',
        payload: {
          title: '로크리',
          enteringComponent: 'Lokri_DailyPurchaseScreen',
          rewardText: '상품을 사면 보상을 드려요',
        },
      },
    },
    exampleMessages: [
      { type: 'ready' },
      { type: 'navigate', data: searchScreen },
      ...createShareMessages('/lokri/main'),
      { type: 'removeDynamicLink' },
      { type: 'vibrate' },
      rewardedAdMessage,
      externalBrowserMessage,
    ],
  },
  viral: {
    name: '0원 상점',
    picture: 'wrapped-gift',
    text: '친구와 함께면 0원이에요',
    color: '#333333',
    leaveMessage: { type: 'goBack' },
    exampleMessages: [
      { type: 'ready' },
      { type: 'openShare', payload: { ...shareData, path: '/main' } },
      rewardedAdMessage,
    ],
  },
  drama: {
    name: '숏드라마',
    picture: 'clapper-board',
    text: '30초면 한 편',
    color: '#C0392B',
    leaveMessage: { type: 'goBack' },
    missionPrefix: 'Drama',
    missionMessage: {
      type: 'navigate',
      data: {
        screen: 'DramaPurchaseScreen',
        payload: {
          ...createMissionParams('Drama', '축하합니다! 숏드라마에서 보상을 확인하세요!'),
          title: '숏드라마',
        },
      },
    },
    exampleMessages: [
      { type: 'ready' },
      { type: 'needsLogin', data: { origin: 'Drama' } },
      { type: 'navigate', data: searchScreen },
      { type: 'share', data: shareData },
      { type: 'kakaoShare', data: kakaoShareData },
      { type: 'showAppLovinAd', data: { adType: 'rewarded', placement: 'BENCH', dramaData: '{}' } },
      externalBrowserMessage,
      toPageCommand('#shareLink.', shareData),
      toPageCommand('#shareKakao.', kakaoShareData),
      '#vibrate',
      '#closeGame',
      '#goBack',
    ],
  },
  shorts: {
    name: '비디오',
    picture: 'popcorn',
    text: '재밌는 영상 보고 돈도 벌어요',
    color: '#111111',
    isBelowAppButton: true,
    leaveMessage: '#closeShorts',
    missionPrefix: 'Shorts',
    requiresPurchase: true,
    missionMessage: toPageCommand('#purchase.', {
      title: '비디오',
      source: 'SHOP_PICTURES/groceries.png',
      ratio: 0.25,
      enteringComponent: 'Shorts_Purchase',
    }),
    exampleMessages: [
      { type: 'ready' },
      rewardedAdMessage,
      toPageCommand('#shareLink.', shareData),
      toPageCommand('#sendMessage.', textMessage),
      '#uploadContacts',
      '#vibrate',
      '#closeShorts',
    ],
  },
};

/** Keys are the names by which the app looks up a game's URL. */
export const miniGames: Record<string, Service> = {
  treasureHunt: createGame('보물찾기', '동네에 숨은 보물을 찾아요', '#8A6D3B', 'world-map'),
  watermelon: createGame('양파게임', '양파를 키우면 집으로 와요', '#9B59B6', 'onion'),
  frundle: createGame('프런들', '오늘의 낱말을 맞혀요', '#16A085', 'pencil'),
};
