import { buildNumber } from './build.json';
import { codePushVersion } from './codePushVersion';

/** Without a setting of its own an address lies on the local backend, which serves each one under its own prefix. */
const localOrigin =
  process.env.EXPO_PUBLIC_LOCAL_ORIGIN ?? globalThis.location?.origin ?? 'http://localhost:8080';

/** The local backend serves what is not Vesma's from another origin, at the port after its own. */
const foreignOrigin = localOrigin.replace(/\d+$/, (port) => String(Number(port) + 1));

// The bundler replaces each `process.env.EXPO_PUBLIC_…` by its text, so every one has to be written out.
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
  /** The only outside server among them. */
  kakaoApiUrl: process.env.EXPO_PUBLIC_KAKAO_API_URL ?? `${localOrigin}/kakao-api`,

  /** Shared links begin with it. */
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

  // Carried for the services' own builds; the application itself asks none of these.
  pemziBackendUrl: process.env.EXPO_PUBLIC_PEMZI_BACKEND_URL ?? `${localOrigin}/pemzi-backend`,
  reviewBackendUrl: process.env.EXPO_PUBLIC_REVIEW_BACKEND_URL ?? `${localOrigin}/review-backend`,
  zumivoAdsPartnerUrl: process.env.EXPO_PUBLIC_ADS_PARTNER_URL ?? `${localOrigin}/ads-partner`,
  squareUrl: process.env.EXPO_PUBLIC_SQUARE_URL ?? `${localOrigin}/square`,
  tozelUrl: process.env.EXPO_PUBLIC_TOZEL_URL ?? `${localOrigin}/tozel`,
  quorixUrl: process.env.EXPO_PUBLIC_QUORIX_URL ?? `${localOrigin}/quorix`,
};

/** A key of `AppConfig` that holds the base address of a backend or of a web front. */
export type BaseUrlKey = keyof typeof baseUrls;

/** Everything that differs between deployments, fixed when the application is built. */
export const AppConfig = {
  ...baseUrls,
  codePushVersion,
  androidBuildNumber: String(buildNumber),
  iosBuildNumber: String(buildNumber),
  nodeEnv: 'production',
  kakaoAppKey: process.env.EXPO_PUBLIC_KAKAO_APP_KEY ?? '',
  kakaoJsKey: process.env.EXPO_PUBLIC_KAKAO_JS_KEY ?? '',
  /** The payment gateway knows the shop by it. Its script opens the pages on which people pay. */
  impCode: process.env.EXPO_PUBLIC_IMP_CODE ?? 'imp00000000',
  gatewayScriptUrl:
    process.env.EXPO_PUBLIC_GATEWAY_SCRIPT_URL ?? `${localOrigin}/gateway/script.js`,
  /** The channel at which KakaoPay takes its own discount off. */
  kakaoPayPromotionChannel: process.env.EXPO_PUBLIC_KAKAO_PAY_PROMOTION_CHANNEL ?? 'promotion',
  adjoeAndroidSdkHash: process.env.EXPO_PUBLIC_ADJOE_HASH ?? '',
  halfDayDealAccessToken: process.env.EXPO_PUBLIC_HALF_DAY_DEAL_TOKEN ?? '',

  // Remote pictures: their bucket, the addresses that lead into it, and the service that resizes them.
  pictureBucket: process.env.EXPO_PUBLIC_PICTURE_BUCKET ?? 'zumivo-pictures',
  pictureStorageUrl:
    process.env.EXPO_PUBLIC_PICTURE_STORAGE_URL ?? `${localOrigin}/picture-storage/`,
  pictureCdnUrl: process.env.EXPO_PUBLIC_PICTURE_CDN_URL ?? `${localOrigin}/pictures/`,
  pictureAssetUrl: process.env.EXPO_PUBLIC_PICTURE_ASSET_URL ?? `${localOrigin}/pictures/`,
  /** Shown instead of a product that only adults may see. */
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

  /** The search for postcodes, as the service that runs it gives it to pages. */
  postcodeScriptUrl:
    process.env.EXPO_PUBLIC_POSTCODE_SCRIPT_URL ?? `${localOrigin}/postcodes/script.js`,

  /** Where the application is updated. Pages of ours would lead back into it. */
  storePage: process.env.EXPO_PUBLIC_GOOGLE_STORE_PAGE ?? `${localOrigin}/backend/app`,

  // Where people turn to outside the application
  kakaoCsUrl: process.env.EXPO_PUBLIC_KAKAO_CS_URL ?? `${localOrigin}/web/customer-service`,
  /** Where the issuer of vouchers answers. */
  gifticonChatUrl: process.env.EXPO_PUBLIC_GIFTICON_CHAT_URL ?? `${localOrigin}/web/gifticon-chat`,
  /** Takes a link into one of its forums. */
  naverShareUrl: process.env.EXPO_PUBLIC_NAVER_SHARE_URL ?? `${localOrigin}/web/shareView`,
  /** The accounts that try out what nobody else sees. */
  staffUserIds: (process.env.EXPO_PUBLIC_STAFF_USER_IDS ?? '').split(',').filter(Boolean),
  /** The messenger in which the customer service answers. */
  chat: {
    pluginKey: process.env.EXPO_PUBLIC_CHAT_PLUGIN_KEY ?? '00000000-0000-0000-0000-000000000000',
    scriptUrl: process.env.EXPO_PUBLIC_CHAT_SCRIPT_URL ?? `${localOrigin}/chat/script.js`,
    /** The chat shows pages from here and from below. */
    domain: process.env.EXPO_PUBLIC_CHAT_DOMAIN ?? 'localhost',
    /** Links to these places open in the application. */
    appLinkHosts: process.env.EXPO_PUBLIC_APP_LINK_HOSTS?.split(',') ?? ['localhost'],
  },
  supportPhoneNumber: process.env.EXPO_PUBLIC_SUPPORT_PHONE_NUMBER ?? '02-000-0000',
  /** What the law wants every shop to say of itself. */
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
  /** A partner who pays for each new member. */
  partnerSignUpUrl: process.env.EXPO_PUBLIC_PARTNER_SIGN_UP_URL ?? `${localOrigin}/web/partner`,

  // What hosted pages lead to
  crawlSearchUrl: process.env.EXPO_PUBLIC_CRAWL_SEARCH_URL ?? `${localOrigin}/crawl`,
  adClickTrackerPrefix:
    process.env.EXPO_PUBLIC_AD_CLICK_TRACKER_PREFIX ?? `${localOrigin}/web/ad-click`,
  /** The banners on the lottery's page lead there. */
  lotteryAdPrefix: process.env.EXPO_PUBLIC_LOTTERY_AD_PREFIX ?? `${localOrigin}/web/lottery-ad`,
  /** What people search for at the moment, on a site outside. */
  trendsUrl: process.env.EXPO_PUBLIC_TRENDS_URL ?? `${foreignOrigin}/trends`,
  previewedShopDomain: process.env.EXPO_PUBLIC_PREVIEWED_SHOP_DOMAIN ?? 'localhost',
  outsideGroceryUrl: process.env.EXPO_PUBLIC_OUTSIDE_GROCERY_URL ?? `${foreignOrigin}/grocer`,
  /** What stands in an address of an outside shop before its path. The kinds of its pages are told apart by it. */
  outsideShopPrefixes: {
    search: process.env.EXPO_PUBLIC_OUTSIDE_SEARCH_PLACE ?? '/outside-search',
    shopping: process.env.EXPO_PUBLIC_OUTSIDE_SHOPPING_PLACE ?? '/outside-shopping',
    smartStore: process.env.EXPO_PUBLIC_OUTSIDE_SMART_STORE_PLACE ?? '/smart-store',
    brandStore: process.env.EXPO_PUBLIC_OUTSIDE_BRAND_STORE_PLACE ?? '/brand-store',
  },

  /** The only places that may be given the session token. */
  allowedPageOrigins: process.env.EXPO_PUBLIC_ALLOWED_PAGE_ORIGINS?.split(',') ?? [localOrigin],
  groupPurchaseUrl: undefined,
  storeManagerToggle: undefined,
};

/** Also true in the browser build: a false value would put users into test groups. */
export const isProduction = true;
