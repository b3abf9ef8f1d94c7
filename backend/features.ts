import { categories } from './catalog/categories';
import { contents } from './catalog/contents';
import { descriptions } from './catalog/descriptions';
import { displays } from './catalog/displays';
import { homeHeader } from './catalog/homeHeader';
import { legacyItems } from './catalog/legacyItems';
import { productCatalog } from './catalog/productCatalog';
import { search } from './catalog/search';
import { sellerContacts } from './catalog/sellerContacts';
import { sellers } from './catalog/sellers';
import { skuCatalog } from './catalog/skuCatalog';
import { themeLists } from './catalog/themes';
import { variantGroups } from './catalog/variantGroups';
import { coupons } from './coupons/coupons';
import { sellerCoupons } from './coupons/sellerCoupons';
import type { Database } from './database/createDatabase';
import { brandWeekCart } from './deals/brandWeekCart';
import { dealLists } from './deals/dealLists';
import { dealProducts } from './deals/dealProducts';
import { dealFeature } from './deals/deals';
import { tenMinuteDeal } from './deals/tenMinuteDeal';
import { timeDeals } from './deals/timeDeals';
import { checkIn } from './farm/checkIn';
import { farm } from './farm/farm';
import { farmFriends } from './farm/farmFriends';
import { farmPage } from './farm/farmPage';
import { farmQuests } from './farm/farmQuests';
import { gifticons } from './farm/gifticons';
import { lottery } from './farm/lottery';
import { quests } from './farm/quests';
import { claims } from './orders/claims';
import { orderSimulations } from './orders/orderSimulations';
import { orders } from './orders/orders';
import { shipping } from './orders/shipping';
import { teamDeals } from './orders/teamDeals';
import { eventPages } from './pages/eventPages';
import { externalPages } from './pages/externalPages';
import { livePages } from './pages/livePages';
import { localPage } from './pages/localPage';
import { pagePlayground } from './pages/pagePlayground';
import { servicePages } from './pages/servicePages';
import { shareLinks } from './pages/shareLinks';
import { shopPages } from './pages/shopPages';
import { afterPayment } from './payments/afterPayment';
import { checkout } from './payments/checkout';
import { envelopeMission } from './payments/envelopeMission';
import { kakaoPayPages } from './payments/kakaoPayPages';
import { paymentGateway } from './payments/paymentGateway';
import { payments } from './payments/payments';
import { payplePages } from './payments/payplePages';
import { wallet } from './payments/wallet';
import { account } from './people/account';
import { askedQuestions } from './people/askedQuestions';
import { featureFlags } from './people/featureFlags';
import { friends } from './people/friends';
import { identity } from './people/identity';
import { kakao } from './people/kakao';
import { postcodes } from './people/postcodes';
import { questions } from './people/questions';
import { receivedLinks } from './people/receivedLinks';
import { reports } from './people/reports';
import { signIn } from './people/signIn';
import { startUp } from './people/startUp';
import { support } from './people/support';
import { userSettings } from './people/userSettings';
import { visits } from './people/visits';
import { wishes } from './people/wishes';
import { pictureStorage } from './pictures/pictures';
import { uploadedPhotos } from './pictures/uploadedPhotos';
import { reviewEvent } from './reviews/reviewEvent';
import { reviewExperienceFeature } from './reviews/reviewExperience';
import { reviewFeed } from './reviews/reviewFeed';
import { reviewFilters } from './reviews/reviewFilters';
import { reviews } from './reviews/reviews';
import { writtenReviews } from './reviews/writtenReviews';
import type { Feature } from './server/Feature';

/** Everything that the local backend answers: one feature a file, with what the database holds. */
export const features: ((database: Database) => Feature)[] = [
  account,
  afterPayment,
  askedQuestions,
  brandWeekCart,
  productCatalog,
  categories,
  checkIn,
  checkout,
  claims,
  contents,
  coupons,
  dealFeature,
  dealLists,
  dealProducts,
  descriptions,
  displays,
  envelopeMission,
  eventPages,
  farm,
  farmFriends,
  farmPage,
  farmQuests,
  friends,
  gifticons,
  homeHeader,
  identity,
  kakao,
  kakaoPayPages,
  legacyItems,
  livePages,
  localPage,
  lottery,
  orderSimulations,
  orders,
  externalPages,
  pagePlayground,
  paymentGateway,
  payments,
  payplePages,
  pictureStorage,
  postcodes,
  questions,
  quests,
  receivedLinks,
  reports,
  reviewEvent,
  reviewFeed,
  reviewFilters,
  reviewExperienceFeature,
  reviews,
  search,
  sellerContacts,
  sellerCoupons,
  sellers,
  servicePages,
  shareLinks,
  shipping,
  shopPages,
  signIn,
  skuCatalog,
  startUp,
  support,
  featureFlags,
  teamDeals,
  tenMinuteDeal,
  themeLists,
  timeDeals,
  uploadedPhotos,
  userSettings,
  variantGroups,
  visits,
  wallet,
  wishes,
  writtenReviews,
];
