import { categoryFeature } from './catalog/categories';
import { contentsTabFeature } from './catalog/contents';
import { productDescriptionFeature } from './catalog/descriptions';
import { displaySectionFeature } from './catalog/displays';
import { homeHeaderFeature } from './catalog/homeHeader';
import { legacyItemFeature } from './catalog/legacyItems';
import { productCatalogFeature } from './catalog/productCatalog';
import { searchFeature } from './catalog/search';
import { sellerContactFeature } from './catalog/sellerContacts';
import { sellerFeature } from './catalog/sellers';
import { priceComparisonFeature } from './catalog/skuCatalog';
import { themeFeature } from './catalog/themes';
import { variantGroupsFeature } from './catalog/variantGroups';
import { couponFeature } from './coupons/coupons';
import { sellerCouponFeature } from './coupons/sellerCoupons';
import type { Database } from './database/createDatabase';
import { brandWeekCartFeature } from './deals/brandWeekCart';
import { legacyDealListFeature } from './deals/dealLists';
import { dealProductsFeature } from './deals/dealProducts';
import { dealFeature } from './deals/deals';
import { tenMinuteDealFeature } from './deals/tenMinuteDeal';
import { timeDealFeature } from './deals/timeDeals';
import { checkInFeature } from './farm/checkIn';
import { farmFeature } from './farm/farm';
import { farmFriendFeature } from './farm/farmFriends';
import { farmPageFeature } from './farm/farmPage';
import { farmQuestFeature } from './farm/farmQuests';
import { gifticonFeature } from './farm/gifticons';
import { lotteryFeature } from './farm/lottery';
import { newMemberQuestFeature } from './farm/quests';
import { claimFeature } from './orders/claims';
import { orderSimulationFeature } from './orders/orderSimulations';
import { orderListFeature } from './orders/orders';
import { shippingFeature } from './orders/shipping';
import { teamDealsFeature } from './orders/teamDeals';
import { eventPageFeature } from './pages/eventPages';
import { externalPageFeature } from './pages/externalPages';
import { livePageFeature } from './pages/livePages';
import { localPageFeature } from './pages/localPage';
import { miniServicePageFeature } from './pages/miniServicePages';
import { pagePlaygroundFeature } from './pages/pagePlayground';
import { shareLinksFeature } from './pages/shareLinks';
import { shopPageFeature } from './pages/shopPages';
import { addressAndCardFeature } from './payments/addressesAndCards';
import { afterPaymentFeature } from './payments/afterPayment';
import { checkoutFeature } from './payments/checkout';
import { envelopeMissionFeature } from './payments/envelopeMission';
import { kakaoPayPageFeature } from './payments/kakaoPayPages';
import { paymentGatewayFeature } from './payments/paymentGateway';
import { paymentFeature } from './payments/payments';
import { payplePageFeature } from './payments/payplePages';
import { accountFeature } from './people/account';
import { askedQuestionFeature } from './people/askedQuestions';
import { featureFlagFeature } from './people/featureFlags';
import { friendFeature } from './people/friends';
import { identityVerificationFeature } from './people/identity';
import { kakaoAccountFeature } from './people/kakao';
import { logSinkFeature } from './people/logSink';
import { postcodeSearchFeature } from './people/postcodes';
import { productQuestionFeature } from './people/questions';
import { receivedLinkFeature } from './people/receivedLinks';
import { recentlyViewedProductFeature } from './people/recentlyViewedProducts';
import { signInFeature } from './people/signIn';
import { startUpFeature } from './people/startUp';
import { supportFeature } from './people/support';
import { userSettingFeature } from './people/userSettings';
import { wishFeature } from './people/wishes';
import { pictureFeature } from './pictures/pictures';
import { uploadedPhotoFeature } from './pictures/uploadedPhotos';
import { reviewEventFeature } from './reviews/reviewEvent';
import { reviewExperienceFeature } from './reviews/reviewExperience';
import { reviewFeedFeature } from './reviews/reviewFeed';
import { reviewFilterFeature } from './reviews/reviewFilters';
import { reviewFeature } from './reviews/reviews';
import { writtenReviewFeature } from './reviews/writtenReviews';
import type { Feature } from './server/Feature';
import { serverSimulationFeature } from './server/serverSimulations';

export const features: ((database: Database) => Feature)[] = [
  accountFeature,
  afterPaymentFeature,
  askedQuestionFeature,
  brandWeekCartFeature,
  productCatalogFeature,
  categoryFeature,
  checkInFeature,
  checkoutFeature,
  claimFeature,
  contentsTabFeature,
  couponFeature,
  dealFeature,
  legacyDealListFeature,
  dealProductsFeature,
  productDescriptionFeature,
  displaySectionFeature,
  envelopeMissionFeature,
  eventPageFeature,
  farmFeature,
  farmFriendFeature,
  farmPageFeature,
  farmQuestFeature,
  friendFeature,
  gifticonFeature,
  homeHeaderFeature,
  identityVerificationFeature,
  kakaoAccountFeature,
  kakaoPayPageFeature,
  legacyItemFeature,
  livePageFeature,
  localPageFeature,
  lotteryFeature,
  orderSimulationFeature,
  orderListFeature,
  externalPageFeature,
  pagePlaygroundFeature,
  paymentGatewayFeature,
  paymentFeature,
  payplePageFeature,
  pictureFeature,
  postcodeSearchFeature,
  productQuestionFeature,
  newMemberQuestFeature,
  receivedLinkFeature,
  logSinkFeature,
  reviewEventFeature,
  reviewFeedFeature,
  reviewFilterFeature,
  reviewExperienceFeature,
  reviewFeature,
  searchFeature,
  sellerContactFeature,
  sellerCouponFeature,
  sellerFeature,
  serverSimulationFeature,
  miniServicePageFeature,
  shareLinksFeature,
  shippingFeature,
  shopPageFeature,
  signInFeature,
  priceComparisonFeature,
  startUpFeature,
  supportFeature,
  featureFlagFeature,
  teamDealsFeature,
  tenMinuteDealFeature,
  themeFeature,
  timeDealFeature,
  uploadedPhotoFeature,
  userSettingFeature,
  variantGroupsFeature,
  recentlyViewedProductFeature,
  addressAndCardFeature,
  wishFeature,
  writtenReviewFeature,
];
