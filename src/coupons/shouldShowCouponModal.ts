/** Screens that don't show `CouponFloatingButton`. */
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

/** The coupon button is hidden on web pages whose URL contains one of these parts. */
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
  shortsClicked?: boolean;
}

/** Returns whether `CouponFloatingButton` may appear on the current screen. */
export const shouldShowCouponModal = ({
  currentScreenName,
  currentWebViewScreenUrl,
  shortsClicked,
}: ScreenLocation): boolean =>
  !shortsClicked &&
  !COUPON_MODAL_EXCEPTION_SCREENS.includes(currentScreenName) &&
  !isCouponModalExceptionWebviewUrl(currentWebViewScreenUrl);
