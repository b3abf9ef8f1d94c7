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
  /** Where the buyer pressed the category. */
  largeCategoryName?: string;
  smallCategories?: unknown[];
}

/** The products of one deal, below the banner that led to them. */
interface BrandDealListParams {
  bannerId?: string;
  bannerImageUri?: string;
  adType?: string;
  enteringComponent?: string;
  /** Of products that have none of their own. */
  dealType?: string;
  /** Minutes of the browsing quest that the farming game began. */
  timer?: number;
  grovioQuestLinkEnteredAt?: string | Date;
  isCleared?: boolean;
  reward?: string;
  missionText?: string;
  timeEnd?: boolean;
}

/** By whom and from where the games that pay were opened, for their provider. */
interface OfferwallParams {
  userId?: string;
  placement?: string;
  uaNetwork?: string;
  uaChannel?: string;
  uaSubPublisherCleartext?: string;
  uaSubPublisherEncrypted?: string;
}

/** The page of an event, as the backend names it at present. */
interface EventPageParams {
  eventPageMapping?: { eventPageName?: string; redirectUrl?: string };
}

/** What the link said that led to a service. Its page learns of it. */
interface ServiceParams {
  params?: LinkParams;
}

/** Which page of a service to open. */
interface ServicePathParams {
  path?: string;
}

/**
 * What a caller may hand to a screen, for the routes that take something. Any link can name any route and brings no more
 * than `links/sanitizeLinkParams` lists, so every member is optional and a screen bears its absence.
 */
export interface RouteParams extends FarmRouteParams, ReviewRouteParams, WalletRouteParams {
  SearchScreen: SearchScreenParams;
  MainStackCSearchScreen: SearchScreenParams;
  SecondSplashScreen: {
    /** The address of a picture. */
    renderImage?: string;
    /** A page to show instead. */
    renderScript?: string;
  };
  추천: {
    /** Where the buyer is, for the logs and for the product pages that they open. */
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
    /** The home's tab has no title bar. */
    categoryName?: string;
    /** The brand to begin with. */
    initialBrandDealId?: string;
    enteringComponent?: string;
    journeyBlock?: string | null;
    isFrom?: string;
  };
  BrandDealProductItemListScreen: BrandDealListParams;
  LotteryResultScreen: { item?: Order };
  TenMinDealScreen: {
    /** Stands above the products, `ratio` times as high as it is wide. */
    imageBannerUri?: string;
    ratio?: number;
    showItem?: boolean;
    isFrom?: string;
    enteringComponent?: string;
    initialComponent?: string;
    tenMinDealBrowsingQuestStatus?: 'waiting' | 'available' | 'done';
    /** The visit counts for the day's attendance. */
    checkIn?: boolean;
    /** A notice led here. */
    pushEntering?: boolean;
  };
  BestDealScreen: {
    /** In the order of the home. */
    categoryTree?: LargeCategory[];
    /** As a tab it has no title bar. */
    isfrom?: string;
  };
  BestDealSeeMoreScreen: { largeCategoryId?: number; title?: string };
  CertainItemScreen: { screenName?: string; initialComponent?: string; isFrom?: string };
  FirstConversionNudgeScreen: { enteringComponent?: string; isFrom?: string };
  LivingExpensesDealScreen: { enteringComponent?: string; isFrom?: string };
  LowestPriceDealScreen: {
    /** Where the list begins, in the order of these catalog numbers. */
    loadedItemsNum?: number;
    itemIndex?: number[];
    enteringComponent?: string;
  };
  ShortsPurchaseScreen: {
    /** What the video says of its shop. */
    screenInfo?: {
      title?: string;
      /** The address of the banner, and its height by its width. */
      source?: string;
      ratio?: number;
      enteringComponent?: string;
    };
  };
  HeartScreen: { initialComponent?: string };
  ItemOfUserScreen: { initialComponent?: string };
  EndOrderScreen: {
    /** The paid orders of the kind that the screen congratulates on. */
    currentOrders?: Order[];
    orderState?: OrderState;
  };
  OrderDetailScreen: { orderId?: string; item?: Order };
  /** `status` is a group of the list's filter; the team of the order with this id may be complete now. */
  MyOrderListScreen: { status?: string; orderId?: string };
  RefundApplication: {
    item?: Order;
    largeCategoryId?: number;
    mediumCategoryId?: number;
    /** Missing when they could not be had. */
    itemRefundReasonData?: ClaimReason[];
  };
  WebEventPage: EventPageParams;
  WebScreen: EventPageParams;
  WebScreenV2: EventPageParams & ServiceParams;
  PemziScreen: ServiceParams;
  KeshoScreen: ServiceParams;
  /** A page below the first one of the games. */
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
    /** Whether the reminder is on, and its hour from 0 to 23. */
    checkInAlarmConsent?: boolean;
    checkInAlarmTime?: number;
  };
  QuestionTabNavigator: {
    /** The tab to begin with. */
    initialRouteName?: string;
    /** The tab to show, also when the screen is open already. */
    screen?: string;
  };
  AddOrderQuestionScreen: {
    orderInfo?: Order;
    /** How the order stood where the question began. */
    origin?: string;
    /** Runs once the question is sent. The screen closes unless it is given. */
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
  /** The route from whose screen the navigation was made. */
  previous_screen_name?: string;
};

export type AnyRouteName = RouteName | (string & {});
