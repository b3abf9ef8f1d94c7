/** Services that fill the whole screen, and places where somebody is being helped or pays. */
const COUPON_MODAL_EXCEPTION_SCREENS = [
  'GrovioMain',
  'PemziScreen',
  'FAQScreen',
  'WebScreen',
  'WebEventPage',
  'Shorts',
  'ContentsTabScreen',
  'ShortsScreen',
  'KeshoScreen',
  'TreasureHuntWeb',
  'TenMinDealScreen',
  'Jolvy',
  'ViralScreen',
  'LokriScreen',
  'Drama',
  'WebScreenV2',
  'NubeloScreen',
  'TozelScreen',
  'SellerItemsScreen',
  'ChannelTalkScreen',
  'MakeQuestionScreen',
  'QuestionTabNavigator',
  'QuestionScreen',
  'OrderMain',
  'VimzaScreen',
];

/** Parts of the addresses of such pages. */
const COUPON_MODAL_EXCEPTION_WEBVIEW_URLS = [
  '/assistant',
  '/beauty',
  '/parenting',
  '/fashion',
  '/health',
  '/vimza',
];

const isCouponModalExceptionWebviewUrl = (url = '') =>
  COUPON_MODAL_EXCEPTION_WEBVIEW_URLS.some((urlPart) => url.includes(urlPart));

interface ScreenLocation {
  currentScreenName: string;
  currentWebViewScreenUrl?: string;
  /** The user is in the short-video service. */
  shortsClicked?: boolean;
}

/** Whether the reminder of coupons that run out may lie over this place. */
export const shouldShowCouponModal = ({
  currentScreenName,
  currentWebViewScreenUrl,
  shortsClicked,
}: ScreenLocation): boolean =>
  !shortsClicked &&
  !COUPON_MODAL_EXCEPTION_SCREENS.includes(currentScreenName) &&
  !isCouponModalExceptionWebviewUrl(currentWebViewScreenUrl);
