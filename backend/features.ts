import type { Books } from './books/createBooks';
import { catalogue } from './catalogue/catalogue';
import { categories } from './catalogue/categories';
import { contents } from './catalogue/contents';
import { descriptions } from './catalogue/descriptions';
import { displays } from './catalogue/displays';
import { homeHeader } from './catalogue/homeHeader';
import { legacyItems } from './catalogue/legacyItems';
import { search } from './catalogue/search';
import { sellerContacts } from './catalogue/sellerContacts';
import { sellers } from './catalogue/sellers';
import { skuCatalog } from './catalogue/skuCatalog';
import { themeLists } from './catalogue/themes';
import { variantGroups } from './catalogue/variantGroups';
import { coupons } from './coupons/coupons';
import { sellerCoupons } from './coupons/sellerCoupons';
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
import { orderActs } from './orders/orderActs';
import { orders } from './orders/orders';
import { shipping } from './orders/shipping';
import { teamDeals } from './orders/teamDeals';
import { eventPages } from './pages/eventPages';
import { livePages } from './pages/livePages';
import { localPage } from './pages/localPage';
import { outsidePages } from './pages/outsidePages';
import { pageBench } from './pages/pageBench';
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
import { switches } from './people/switches';
import { userChoices } from './people/userChoices';
import { visits } from './people/visits';
import { wishes } from './people/wishes';
import { pictureStorage } from './pictures/pictures';
import { uploadedPhotos } from './pictures/uploadedPhotos';
import { reviewEvent } from './reviews/reviewEvent';
import { reviewFeed } from './reviews/reviewFeed';
import { reviewFilters } from './reviews/reviewFilters';
import { reviewProgramme } from './reviews/reviewProgramme';
import { reviews } from './reviews/reviews';
import { writtenReviews } from './reviews/writtenReviews';
import type { Feature } from './server/Backend';

/** Everything that the local backend answers: one feature a file, with what the books hold. */
export const features: ((books: Books) => Feature)[] = [
  account,
  afterPayment,
  askedQuestions,
  brandWeekCart,
  catalogue,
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
  orderActs,
  orders,
  outsidePages,
  pageBench,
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
  reviewProgramme,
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
  switches,
  teamDeals,
  tenMinuteDeal,
  themeLists,
  timeDeals,
  uploadedPhotos,
  userChoices,
  variantGroups,
  visits,
  wallet,
  wishes,
  writtenReviews,
];
