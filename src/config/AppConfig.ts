import { buildNumber } from './build.json';
import { codePushVersion } from './codePushVersion';

/** Services without a setting use the local backend at this origin. */
const localOrigin =
  process.env.EXPO_PUBLIC_LOCAL_ORIGIN ?? globalThis.location?.origin ?? 'http://localhost:8080';

/** The local backend also listens on the next port, for pages that need another origin. */
const foreignOrigin = localOrigin.replace(/\d+$/, (port) => String(Number(port) + 1));

// The bundler replaces each `process.env.EXPO_PUBLIC_…` by its value, so each name has to be written out.
const baseUrls = {
  backendUrl: process.env.EXPO_PUBLIC_BACKEND_URL ?? `${localOrigin}/backend`,
  accountBackendUrl: process.env.EXPO_PUBLIC_ACCOUNT_BACKEND_URL ?? `${localOrigin}/account`,
  strategyBackendUrl: process.env.EXPO_PUBLIC_STRATEGY_BACKEND_URL ?? `${localOrigin}/strategy`,
  priceBackendUrl: process.env.EXPO_PUBLIC_PRICE_BACKEND_URL ?? `${localOrigin}/price`,
  milvusUrl: process.env.EXPO_PUBLIC_MILVUS_URL ?? `${localOrigin}/milvus`,
  grovioBackendUrl: process.env.EXPO_PUBLIC_GROVIO_BACKEND_URL ?? `${localOrigin}/grovio-backend`,
  grovioV2BackendUrl:
    process.env.EXPO_PUBLIC_GROVIO_V2_BACKEND_URL ?? `${localOrigin}/grovio-v2-backend`,
  zumivoAdsUrl: process.env.EXPO_PUBLIC_ADS_URL ?? `${localOrigin}/ads`,
  wempaBackendUrl: process.env.EXPO_PUBLIC_WEMPA_BACKEND_URL ?? `${localOrigin}/wempa-backend`,
  dramaBackendUrl: process.env.EXPO_PUBLIC_DRAMA_BACKEND_URL ?? `${localOrigin}/drama-backend`,
  shortsBackendUrl: process.env.EXPO_PUBLIC_SHORTS_BACKEND_URL ?? `${localOrigin}/shorts-backend`,
  keshoBackendUrl: process.env.EXPO_PUBLIC_KESHO_BACKEND_URL ?? `${localOrigin}/kesho-backend`,
  jolvyBackendUrl: process.env.EXPO_PUBLIC_JOLVY_BACKEND_URL ?? `${localOrigin}/jolvy-backend`,
  dockraUrl: process.env.EXPO_PUBLIC_DOCKRA_URL ?? `${localOrigin}/dockra`,
  kakaoApiUrl: process.env.EXPO_PUBLIC_KAKAO_API_URL ?? `${localOrigin}/kakao-api`,

  /** Short links begin with this URL. */
  shortLinkUrl: process.env.EXPO_PUBLIC_SHORT_LINK_URL ?? `${localOrigin}/links`,
  webUrl: process.env.EXPO_PUBLIC_WEB_URL ?? `${localOrigin}/web`,
  shopUrl: process.env.EXPO_PUBLIC_SHOP_URL ?? `${localOrigin}/shop`,
  grovioUrl: process.env.EXPO_PUBLIC_GROVIO_URL ?? `${localOrigin}/grovio`,
  grovioV2FrontUrl: process.env.EXPO_PUBLIC_GROVIO_V2_FRONT_URL ?? `${localOrigin}/grovio-v2`,
  shortsUrl: process.env.EXPO_PUBLIC_SHORTS_URL ?? `${localOrigin}/shorts`,
  dramaUrl: process.env.EXPO_PUBLIC_DRAMA_URL ?? `${localOrigin}/drama`,
  viralUrl: process.env.EXPO_PUBLIC_VIRAL_URL ?? `${localOrigin}/viral`,
  lokriUrl: process.env.EXPO_PUBLIC_LOKRI_URL ?? `${localOrigin}/lokri`,
  vimzaUrl: process.env.EXPO_PUBLIC_VIMZA_URL ?? `${localOrigin}/vimza`,
  nubeloUrl: process.env.EXPO_PUBLIC_NUBELO_URL ?? `${localOrigin}/nubelo`,
  pemziUrl: process.env.EXPO_PUBLIC_PEMZI_URL ?? `${localOrigin}/pemzi`,
  keshoUrl: process.env.EXPO_PUBLIC_KESHO_URL ?? `${localOrigin}/kesho`,
  jolvyUrl: process.env.EXPO_PUBLIC_JOLVY_URL ?? `${localOrigin}/jolvy`,
  groceryRecommendationUrl: process.env.EXPO_PUBLIC_GROCERY_URL ?? `${localOrigin}/grocery`,
  applianceRecommendationUrl: process.env.EXPO_PUBLIC_APPLIANCE_URL ?? `${localOrigin}/appliance`,

  // Unused so far, but kept on purpose (see CONTRIBUTING.md).
  pemziBackendUrl: process.env.EXPO_PUBLIC_PEMZI_BACKEND_URL ?? `${localOrigin}/pemzi-backend`,
  reviewBackendUrl: process.env.EXPO_PUBLIC_REVIEW_BACKEND_URL ?? `${localOrigin}/review-backend`,
  zumivoAdsPartnerUrl: process.env.EXPO_PUBLIC_ADS_PARTNER_URL ?? `${localOrigin}/ads-partner`,
  squareUrl: process.env.EXPO_PUBLIC_SQUARE_URL ?? `${localOrigin}/square`,
  tozelUrl: process.env.EXPO_PUBLIC_TOZEL_URL ?? `${localOrigin}/tozel`,
  quorixUrl: process.env.EXPO_PUBLIC_QUORIX_URL ?? `${localOrigin}/quorix`,
};

export type BaseUrlKey = keyof typeof baseUrls;

export const AppConfig = {
  ...baseUrls,
  codePushVersion,
  androidBuildNumber: String(buildNumber),
  iosBuildNumber: String(buildNumber),
  nodeEnv: 'production',
  kakaoAppKey: process.env.EXPO_PUBLIC_KAKAO_APP_KEY ?? '',
  kakaoJsKey: process.env.EXPO_PUBLIC_KAKAO_JS_KEY ?? '',
  /** The shop's id at the payment gateway. */
  impCode: process.env.EXPO_PUBLIC_IMP_CODE ?? 'imp00000000',
  gatewayScriptUrl:
    process.env.EXPO_PUBLIC_GATEWAY_SCRIPT_URL ?? `${localOrigin}/gateway/script.js`,
  /** The payment channel with the KakaoPay discount. */
  kakaoPayPromotionChannel: process.env.EXPO_PUBLIC_KAKAO_PAY_PROMOTION_CHANNEL ?? 'promotion',
  adjoeAndroidSdkHash: process.env.EXPO_PUBLIC_ADJOE_HASH ?? '',
  halfDayDealAccessToken: process.env.EXPO_PUBLIC_HALF_DAY_DEAL_TOKEN ?? '',
  /** Origins of the web pages that may receive the session token. */
  allowedPageOrigins: process.env.EXPO_PUBLIC_ALLOWED_PAGE_ORIGINS?.split(',') ?? [localOrigin],
  /** For these users, the settings screen has a button that opens the app's store review. */
  staffUserIds: (process.env.EXPO_PUBLIC_STAFF_USER_IDS ?? '').split(',').filter(Boolean),
  groupPurchaseUrl: undefined,
  storeManagerToggle: undefined,

  pictureBucket: process.env.EXPO_PUBLIC_PICTURE_BUCKET ?? 'zumivo-pictures',
  pictureStorageUrl:
    process.env.EXPO_PUBLIC_PICTURE_STORAGE_URL ?? `${localOrigin}/picture-storage/`,
  pictureCdnUrl: process.env.EXPO_PUBLIC_PICTURE_CDN_URL ?? `${localOrigin}/pictures/`,
  pictureAssetUrl: process.env.EXPO_PUBLIC_PICTURE_ASSET_URL ?? `${localOrigin}/pictures/`,
  /** Shown instead of the images of age-limited products while safe search is on. */
  ageLimitThumbnailUrl:
    process.env.EXPO_PUBLIC_AGE_LIMIT_THUMBNAIL_URL ?? `${localOrigin}/pictures/shop/ageLimit.png`,
  pictureResizerUrl: process.env.EXPO_PUBLIC_PICTURE_RESIZER_URL ?? `${localOrigin}/resized/`,
  developmentPictureBucket:
    process.env.EXPO_PUBLIC_DEVELOPMENT_PICTURE_BUCKET ?? 'zumivo-pictures-development',
  developmentPictureStorageUrl:
    process.env.EXPO_PUBLIC_DEVELOPMENT_PICTURE_STORAGE_URL ??
    `${localOrigin}/development-picture-storage/`,
  developmentPictureCdnUrl:
    process.env.EXPO_PUBLIC_DEVELOPMENT_PICTURE_CDN_URL ?? `${localOrigin}/development-pictures/`,
  developmentPictureResizerUrl:
    process.env.EXPO_PUBLIC_DEVELOPMENT_PICTURE_RESIZER_URL ??
    `${localOrigin}/development-resized/`,

  supportPhoneNumber: process.env.EXPO_PUBLIC_SUPPORT_PHONE_NUMBER ?? '02-000-0000',
  kakaoCsUrl: process.env.EXPO_PUBLIC_KAKAO_CS_URL ?? `${localOrigin}/web/customer-service`,
  /** Customer service for mobile vouchers (기프티콘). */
  gifticonChatUrl: process.env.EXPO_PUBLIC_GIFTICON_CHAT_URL ?? `${localOrigin}/web/gifticon-chat`,
  chat: {
    pluginKey: process.env.EXPO_PUBLIC_CHAT_PLUGIN_KEY ?? '00000000-0000-0000-0000-000000000000',
    scriptUrl: process.env.EXPO_PUBLIC_CHAT_SCRIPT_URL ?? `${localOrigin}/chat/script.js`,
    /** The chat may open pages of this domain and its subdomains. */
    domain: process.env.EXPO_PUBLIC_CHAT_DOMAIN ?? 'localhost',
    /** Links from the customer service chat to these hosts open in the app. */
    appLinkHosts: process.env.EXPO_PUBLIC_APP_LINK_HOSTS?.split(',') ?? ['localhost'],
  },

  /** Company details that the law requires the app to show. */
  company: {
    name: process.env.EXPO_PUBLIC_COMPANY_NAME ?? '베스마(주)',
    representative: process.env.EXPO_PUBLIC_COMPANY_REPRESENTATIVE ?? '홍길동',
    address: process.env.EXPO_PUBLIC_COMPANY_ADDRESS ?? '서울특별시 중구 세종대로 110',
    email: process.env.EXPO_PUBLIC_COMPANY_EMAIL ?? 'help@zumivo.example',
    registrationNumber: process.env.EXPO_PUBLIC_COMPANY_REGISTRATION_NUMBER ?? '000-00-00000',
    mailOrderNumber: process.env.EXPO_PUBLIC_COMPANY_MAIL_ORDER_NUMBER ?? '제2026-서울중구-0000호',
  },
  legalDocuments: {
    terms: process.env.EXPO_PUBLIC_TERMS_URL ?? `${localOrigin}/web/terms`,
    privacyPolicy: process.env.EXPO_PUBLIC_PRIVACY_POLICY_URL ?? `${localOrigin}/web/privacy`,
    privacyConsent:
      process.env.EXPO_PUBLIC_PRIVACY_CONSENT_URL ?? `${localOrigin}/web/privacy-consent`,
    marketingPrivacy:
      process.env.EXPO_PUBLIC_MARKETING_PRIVACY_URL ?? `${localOrigin}/web/marketing-privacy`,
    marketingConsent:
      process.env.EXPO_PUBLIC_MARKETING_CONSENT_URL ?? `${localOrigin}/web/marketing-consent`,
  },

  /** The app's page in Google Play. On phones, our own `/app` page would open the app instead of the store. */
  storePage: process.env.EXPO_PUBLIC_GOOGLE_STORE_PAGE ?? `${localOrigin}/backend/app`,
  postcodeScriptUrl:
    process.env.EXPO_PUBLIC_POSTCODE_SCRIPT_URL ?? `${localOrigin}/postcodes/script.js`,
  naverShareUrl: process.env.EXPO_PUBLIC_NAVER_SHARE_URL ?? `${localOrigin}/web/shareView`,
  /** An ad on the sign-in screen opens this page. */
  partnerSignUpUrl: process.env.EXPO_PUBLIC_PARTNER_SIGN_UP_URL ?? `${localOrigin}/web/partner`,
  trendsUrl: process.env.EXPO_PUBLIC_TRENDS_URL ?? `${foreignOrigin}/trends`,
  /** This page searches products of other shops. */
  crawlSearchUrl: process.env.EXPO_PUBLIC_CRAWL_SEARCH_URL ?? `${localOrigin}/crawl`,
  outsideGroceryUrl: process.env.EXPO_PUBLIC_OUTSIDE_GROCERY_URL ?? `${foreignOrigin}/grocer`,
  /** These parts of a URL identify the sections of an external shop. */
  outsideShopPrefixes: {
    search: process.env.EXPO_PUBLIC_OUTSIDE_SEARCH_PLACE ?? '/outside-search',
    shopping: process.env.EXPO_PUBLIC_OUTSIDE_SHOPPING_PLACE ?? '/outside-shopping',
    smartStore: process.env.EXPO_PUBLIC_OUTSIDE_SMART_STORE_PLACE ?? '/smart-store',
    brandStore: process.env.EXPO_PUBLIC_OUTSIDE_BRAND_STORE_PLACE ?? '/brand-store',
  },
  /**
   * Domain of an external shop. The app sets cookies for this domain to hide banners in previews of the shop's pages.
   */
  previewedShopDomain: process.env.EXPO_PUBLIC_PREVIEWED_SHOP_DOMAIN ?? 'localhost',
  /** Prefix of ad links on event pages. These links open outside the app. */
  adClickTrackerPrefix:
    process.env.EXPO_PUBLIC_AD_CLICK_TRACKER_PREFIX ?? `${localOrigin}/web/ad-click`,
  /** Prefix of ad links on the lottery page. These links open outside the app. */
  lotteryAdPrefix: process.env.EXPO_PUBLIC_LOTTERY_AD_PREFIX ?? `${localOrigin}/web/lottery-ad`,
};

/**
 * Whether to use production settings. Also `true` in test builds, so that they have the same A/B test groups as the
 * published app.
 */
export const isProduction = true;
