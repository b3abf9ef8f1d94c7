import type { ClaimReason } from '../net/endpoints/claims';
import type { LargeCategory, MediumCategory } from '../net/endpoints/recommendations';
import type { LinkParams } from '../net/records/LinkParams';
import type { Order, OrderState } from '../net/records/Order';
import type { BrowsingMission } from './BrowsingMission';
import type { FarmRouteParams } from './FarmRouteParams';
import type { ProductDetailScreenParams } from './ProductDetailScreenParams';
import type { ReviewRouteParams } from './ReviewRouteParams';
import type { RouteName } from './routes';
import type { SearchScreenParams } from './SearchScreenParams';
import type { SelfAuthenticationParams } from './SelfAuthenticationParams';
import type { FarmLinkParams, SignInParams, SignInProduct } from './SignInParams';
import type { WalletRouteParams } from './WalletRouteParams';
import type { WebOrder } from './WebOrder';
import type { WebviewScreenParams } from './WebviewScreenParams';

interface MediumCategoryParams {
  mediumCategoryId?: number | string;
  mediumCategoryName?: string;
  /** Sent to the backend as a part of `isFrom`. */
  largeCategoryName?: string;
  smallCategories?: unknown[];
}

interface BrandDealListParams {
  bannerId?: string;
  bannerImageUri?: string;
  adType?: string;
  enteringComponent?: string;
  /** Fallback for products without a `dealType`. */
  dealType?: string;
  /** Duration of the browsing quest, in minutes. */
  timer?: number;
  grovioQuestLinkEnteredAt?: string | Date;
  isCleared?: boolean;
  reward?: string;
  missionText?: string;
  timeEnd?: boolean;
}

interface OfferwallParams {
  userId?: string;
  placement?: string;
  uaNetwork?: string;
  uaChannel?: string;
  uaSubPublisherCleartext?: string;
  uaSubPublisherEncrypted?: string;
}

interface EventPageParams {
  eventPageMapping?: { eventPageName?: string; redirectUrl?: string };
}

/** Parameters of the link that opened a game or service, such as Pemzi. */
interface ServiceParams {
  params?: LinkParams;
}

interface ServicePathParams {
  path?: string;
}

/** All parameters are optional, because links contain only a few (see `links/sanitizeLinkParams`). */
export interface RouteParams extends FarmRouteParams, ReviewRouteParams, WalletRouteParams {
  SearchScreen: SearchScreenParams;
  MainStackCSearchScreen: SearchScreenParams;
  SecondSplashScreen: {
    /** An image URL. */
    renderImage?: string;
    /** HTML to show instead of the image. */
    renderScript?: string;
  };
  추천: {
    categoryName?: string;
  };
  LargeCategoryScreen: {
    largeCategoryId?: number | string;
    mediumCategories?: MediumCategory[];
    categoryName?: string;
  };
  MediumCategoryTabNavigator: MediumCategoryParams;
  MainStackBMediumCategoryTabNavigator: MediumCategoryParams;
  ProductDetailScreen: ProductDetailScreenParams;
  MainStackDItemScreen: ProductDetailScreenParams;
  WebviewScreen: WebviewScreenParams;
  BrandDealScreen: {
    /** "Home_BrandDeal_BrandDeal" if the screen is a tab of the home screen. Such a tab has no title bar. */
    categoryName?: string;
    /** The brand that is selected at first. */
    initialBrandDealId?: string;
    enteringComponent?: string;
    journeyBlock?: string | null;
    isFrom?: string;
  };
  BrandDealProductItemListScreen: BrandDealListParams;
  LotteryResultScreen: { item?: Order };
  TenMinDealScreen: {
    /** An image above the products. Its height is `ratio` times its width. */
    imageBannerUri?: string;
    ratio?: number;
    showItem?: boolean;
    isFrom?: string;
    enteringComponent?: string;
    initialComponent?: string;
    tenMinDealBrowsingQuestStatus?: 'waiting' | 'available' | 'done';
    /** Whether to show that the user has just checked in. */
    checkIn?: boolean;
    /** Whether a notification opened the screen. */
    pushEntering?: boolean;
  };
  BestDealScreen: {
    /** The large categories in the order in which the screen shows them. */
    categoryTree?: LargeCategory[];
    /** "tab" hides the title bar. */
    isfrom?: string;
  };
  BestDealSeeMoreScreen: { largeCategoryId?: number; title?: string };
  CertainItemScreen: { screenName?: string; initialComponent?: string; isFrom?: string };
  FirstConversionNudgeScreen: { enteringComponent?: string; isFrom?: string };
  LivingExpensesDealScreen: { enteringComponent?: string; isFrom?: string };
  LowestPriceDealScreen: {
    /** How many products to skip. */
    loadedItemsNum?: number;
    itemIndex?: number[];
    enteringComponent?: string;
  };
  ShortsPurchaseScreen: {
    screenInfo?: {
      title?: string;
      /** URL of the banner, and its height divided by its width. */
      source?: string;
      ratio?: number;
      enteringComponent?: string;
    };
  };
  HeartScreen: { initialComponent?: string };
  ItemOfUserScreen: { initialComponent?: string };
  EndOrderScreen: {
    /** The orders that the user has just paid. */
    currentOrders?: Order[];
    orderState?: OrderState;
  };
  OrderDetailScreen: { orderId?: string; item?: Order };
  /** `status` selects a filter of the list. `orderId` is the order that the tapped notification is about. */
  MyOrderListScreen: { status?: string; orderId?: string };
  RefundApplication: {
    item?: Order;
    largeCategoryId?: number;
    mediumCategoryId?: number;
    /** The reasons for a return. Missing for a cancellation, or if loading the reasons has failed. */
    itemRefundReasonData?: ClaimReason[];
  };
  WebEventPage: EventPageParams;
  WebScreen: EventPageParams;
  WebScreenV2: EventPageParams & ServiceParams;
  PemziScreen: ServiceParams;
  KeshoScreen: ServiceParams;
  /** `sendTo` is the path of the page to open. */
  Jolvy: ServiceParams & { sendTo?: string };
  TreasureHuntWeb: ServiceParams & EventPageParams;
  LokriScreen: ServicePathParams;
  ViralScreen: ServicePathParams;
  NubeloScreen: ServiceParams & ServicePathParams;
  Drama: ServiceParams & EventPageParams & { isFrom?: string; didLogin?: boolean };
  PemziPurchaseScreen: { commonPurchaseReward?: BrowsingMission };
  KeshoPurchaseScreen: { payload?: BrowsingMission };
  JolvyPurchaseScreen: BrowsingMission;
  TreasureHuntMissionPurchaseScreen: { payload?: BrowsingMission };
  VimzaScreen: {
    id?: string | number;
    liveUrl?: string;
    /** "RECEIVED" once the user has the reward. */
    rewardStatus?: string;
  };
  PlaytimeWebScreen: { params?: OfferwallParams };
  Settings: { section?: string };
  CheckInSettingScreen: {
    /** Whether the reminder is on. */
    checkInAlarmConsent?: boolean;
    /** Hour of the reminder, from 0 to 23. */
    checkInAlarmTime?: number;
  };
  QuestionTabNavigator: {
    initialRouteName?: string;
    /** The tab to switch to, even if the screen is already open. */
    screen?: string;
  };
  AddOrderQuestionScreen: {
    orderInfo?: Order;
    /** The order status that the question is about. */
    origin?: string;
    /** Called when the user closes the success message. Default: closes the screen. */
    onSubmit?: () => void;
  };
  ItemQuestionSelection: { isFrom?: string; initialComponent?: string };
  NoticeDetailScreen: { noticeId?: string };
  MainBMyInfoScreen: FarmLinkParams &
    Pick<SignInParams, 'origin' | 'info'> & { loginImage?: string };
  SelfAuthenticationScreen: SelfAuthenticationParams;
  KakaoPayScreenForWebPay: { params?: WebOrder };
  LoginPhoneAndAuthScreen: SignInParams & SignInProduct;
  LoginDetailInfoInputScreen: SignInParams & { phoneNumber?: string };
}

export type ParamsOf<Name> = (Name extends keyof RouteParams
  ? RouteParams[Name]
  : Record<string, unknown>) & {
  /** Name of the screen or web page that navigated here. */
  previous_screen_name?: string;
};

export type AnyRouteName = RouteName | (string & {});
