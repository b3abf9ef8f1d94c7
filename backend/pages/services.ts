import { type PageMessageOrCommand, soonPlaceholder, toPageCommand } from './pageControls';

/** A service with a page of its own, which stands in for the real one. */
interface Service {
  name: string;
  text: string;
  /** An illustration. */
  picture: string;
  colour: string;
  /** What its page says when the user wants to leave. */
  leaving: PageMessageOrCommand;
  /** Leads to the products whose browsing the service rewards. */
  mission?: PageMessageOrCommand;
  /** Buying them counts, and not looking alone. */
  isForBuyers?: true;
  /** With this begin the names of its missions. */
  missions?: string;
  sayings: PageMessageOrCommand[];
  /** The application's own button lies over the page's upper left corner. */
  isUnderButton?: boolean;
}

const share = {
  shareType: 'Bench_share',
  title: '함께 해요',
  description: '둘이면 더 재밌어요',
  imageUrl: '',
};
const kakaoShare = { ...share, templateId: 1 };
/** A link leads to the page that its sender names. */
const shares = (path: string): PageMessageOrCommand[] => [
  { type: 'openShare', payload: { ...share, path } },
  { type: 'kakaoShare', payload: { ...kakaoShare, path } },
];
const message = { ...share, phoneNumber: '01000000000', text: '같이 해요!' };
const ad = { type: 'showRewardedAd', data: { adType: 'rewarded', placement: 'BENCH' } };
const outside = { type: 'externalBrowser', data: { url: '/web/bench' } };
const search = { screen: 'SearchScreen', payload: {}, prop: {} };

/** The parameters of a screen on which browsing is rewarded, for a mission that ends soon. */
const missionOf = (service: string, text: string) => ({
  enteringComponent: `${service}_Browsing`,
  timeStamp: soonPlaceholder,
  isTimerOn: true,
  timerText: '초 구경하면 보상을 드려요',
  rewardText: '상품을 사면 보상을 드려요',
  source: 'SHOP_PICTURES/groceries.png',
  text,
});

const steps: PageMessageOrCommand[] = [
  'requestSteps',
  'restartModule',
  'loadUserCoupon',
  'reloaded',
].map((type) => ({ type }));
const walkingPermissions: PageMessageOrCommand[] = [
  'androidPhysicalPermission',
  'androidNotiPermission',
  'androidNotiPermissionAgree',
].map((type) => ({ type }));

const game = (name: string, text: string, colour: string, picture: string): Service => ({
  name,
  picture,
  text,
  colour,
  leaving: { type: 'close' },
  missions: 'TreasureHunt',
  mission: {
    type: 'navigate',
    data: {
      screen: 'TreasureHuntMissionPurchaseScreen',
      payload: missionOf('TreasureHunt', '보물찾기'),
    },
  },
  sayings: [
    { type: 'ready' },
    { type: 'share', data: share },
    { type: 'kakaoShare', data: kakaoShare },
    { type: 'copyAndGenerateLink', data: share },
    { type: 'sendTextMessage', data: { ...share, message: { phoneNumber: '01000000000' } } },
    ...[
      'findTreasure',
      'launchGPS',
      'requestAuthorization',
      'navigateToSettings',
      'uploadImage',
      'requestContactPermissionOnly',
      'checkContactPermission',
    ].map((type) => ({ type })),
    ad,
    toPageCommand('#navigate.', search),
  ],
});

/** By the folder in which the application looks for their pages. */
export const services: Record<string, Service> = {
  pemzi: {
    name: '토브카',
    picture: 'hiking-boot',
    text: '걸은 만큼 혜택을 받아요',
    colour: '#2FA66A',
    leaving: { type: 'goBack' },
    missions: 'Pemzi',
    mission: toPageCommand('#purchase.', missionOf('Pemzi', '토브카')),
    sayings: [
      { type: 'ready' },
      { type: 'startPemzi' },
      ...steps,
      ...walkingPermissions,
      { type: 'moveToCoupon' },
      { type: 'moveToNubelo' },
      { type: 'share', data: share },
      { type: 'showAppLovinAd', data: { adType: 'rewarded' } },
      outside,
      '#vibrate',
      '#closeGame',
    ],
  },
  nubelo: {
    name: '산책',
    picture: 'running-shoe',
    text: '걷고 나서 장을 봐요',
    colour: '#3C8DBC',
    leaving: { type: 'goBack' },
    missions: 'Pemzi',
    mission: toPageCommand('#purchase.', missionOf('Pemzi', '산책')),
    sayings: [
      { type: 'ready' },
      { type: 'nubeloReady' },
      { type: 'startNubelo' },
      ...steps,
      ...walkingPermissions,
      { type: 'checkPermission' },
      { type: 'requestLocationPermission' },
      ...shares('/nubelo/home'),
      { type: 'removeDynamicLink' },
      { type: 'zumivoUpdate' },
      { type: 'vibrate', pattern: 50 },
      ad,
      outside,
      '#vibrate',
      '#redirectCouponBox',
      '#closeGame',
    ],
  },
  kesho: {
    name: '케쇼',
    picture: 'convenience-store',
    text: '내 마트를 열고 기프티콘을 받아요',
    colour: '#F08A24',
    leaving: { type: 'close' },
    missions: 'Kesho',
    mission: {
      type: 'navigate',
      data: { screen: 'KeshoPurchaseScreen', payload: missionOf('Kesho', '케쇼') },
    },
    sayings: [
      { type: 'ready' },
      { type: 'askRefillAndClose' },
      { type: 'alertLowStockClose' },
      { type: 'share', data: share },
      { type: 'kakaoShare', data: kakaoShare },
      { type: 'sendTextMessage', data: { ...share, message: { phoneNumber: '01000000000' } } },
      { type: 'checkContactPermission' },
      { type: 'haptic' },
      ad,
      toPageCommand('#navigate.', search),
    ],
  },
  jolvy: {
    name: '두뇌훈련',
    picture: 'brain',
    text: '하루 한 문제, 머리가 맑아져요',
    colour: '#7A5AF0',
    leaving: { type: 'closeJolvy' },
    missions: 'Jolvy',
    mission: {
      type: 'navigate',
      data: { screen: 'JolvyPurchaseScreen', payload: missionOf('Jolvy', '두뇌훈련') },
    },
    sayings: [
      { type: 'ready' },
      { type: 'navigateReplace', data: search },
      { type: 'share', data: share },
      { type: 'kakaoShare', data: kakaoShare },
      { type: 'bandShare', data: { text: '함께 풀어요', link: 'https://localhost' } },
      { type: 'checkContactPermission' },
      { type: 'haptic', impactType: 'impactMedium' },
      ad,
      toPageCommand('#shareLink.', share),
      toPageCommand('#sendMessage.', message),
      '#uploadContacts',
      '#vibrate',
      '#goBack',
      toPageCommand('#navigate.', search),
    ],
  },
  lokri: {
    name: '로크리',
    picture: 'four-leaf-clover',
    text: '매일 새로운 행운을 뽑아요',
    colour: '#D9486E',
    leaving: { type: 'goBack' },
    missions: 'Lokri',
    isForBuyers: true,
    mission: {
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
    sayings: [
      { type: 'ready' },
      { type: 'navigate', data: search },
      ...shares('/lokri/main'),
      { type: 'removeDynamicLink' },
      { type: 'vibrate' },
      ad,
      outside,
    ],
  },
  viral: {
    name: '0원 상점',
    picture: 'wrapped-gift',
    text: '친구와 함께면 0원이에요',
    colour: '#333333',
    leaving: { type: 'goBack' },
    sayings: [{ type: 'ready' }, { type: 'openShare', payload: { ...share, path: '/main' } }, ad],
  },
  drama: {
    name: '숏드라마',
    picture: 'clapper-board',
    text: '30초면 한 편',
    colour: '#C0392B',
    leaving: { type: 'goBack' },
    missions: 'Drama',
    mission: {
      type: 'navigate',
      data: {
        screen: 'DramaPurchaseScreen',
        payload: {
          ...missionOf('Drama', '축하합니다! 숏드라마에서 보상을 확인하세요!'),
          title: '숏드라마',
        },
      },
    },
    sayings: [
      { type: 'ready' },
      { type: 'needsLogin', data: { origin: 'Drama' } },
      { type: 'navigate', data: search },
      { type: 'share', data: share },
      { type: 'kakaoShare', data: kakaoShare },
      { type: 'showAppLovinAd', data: { adType: 'rewarded', placement: 'BENCH', dramaData: '{}' } },
      outside,
      toPageCommand('#shareLink.', share),
      toPageCommand('#shareKakao.', kakaoShare),
      '#vibrate',
      '#closeGame',
      '#goBack',
    ],
  },
  shorts: {
    name: '비디오',
    picture: 'popcorn',
    text: '재밌는 영상 보고 돈도 벌어요',
    colour: '#111111',
    isUnderButton: true,
    leaving: '#closeShorts',
    missions: 'Shorts',
    isForBuyers: true,
    mission: toPageCommand('#purchase.', {
      title: '비디오',
      source: 'SHOP_PICTURES/groceries.png',
      ratio: 0.25,
      enteringComponent: 'Shorts_Purchase',
    }),
    sayings: [
      { type: 'ready' },
      ad,
      toPageCommand('#shareLink.', share),
      toPageCommand('#sendMessage.', message),
      '#uploadContacts',
      '#vibrate',
      '#closeShorts',
    ],
  },
};

/** Three more share one screen, and are found by their names like events. */
export const games: Record<string, Service> = {
  treasureHunt: game('보물찾기', '동네에 숨은 보물을 찾아요', '#8A6D3B', 'world-map'),
  watermelon: game('양파게임', '양파를 키우면 집으로 와요', '#9B59B6', 'onion'),
  frundle: game('프런들', '오늘의 낱말을 맞혀요', '#16A085', 'pencil'),
};
