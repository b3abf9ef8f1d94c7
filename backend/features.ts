import { account } from './account';
import { afterPayment } from './afterPayment';
import { askedQuestions } from './askedQuestions';
import type { Books } from './books/createBooks';
import { brandWeekCart } from './brandWeekCart';
import { catalogue } from './catalogue';
import { categories } from './categories';
import { checkIn } from './checkIn';
import { checkout } from './checkout';
import { claims } from './claims';
import { contents } from './contents';
import { coupons } from './coupons';
import { dealLists } from './dealLists';
import { dealProducts } from './dealProducts';
import { dealFeature } from './deals';
import { descriptions } from './descriptions';
import { displays } from './displays';
import { eventPages } from './eventPages';
import { farm } from './farm';
import { farmFriends } from './farmFriends';
import { farmPage } from './farmPage';
import { farmQuests } from './farmQuests';
import { friends } from './friends';
import { gifticons } from './gifticons';
import { homeHeader } from './homeHeader';
import { identity } from './identity';
import { kakao } from './kakao';
import { kakaoPayPages } from './kakaoPayPages';
import { legacyItems } from './legacyItems';
import { livePages } from './livePages';
import { localPage } from './localPage';
import { lottery } from './lottery';
import { orderActs } from './orderActs';
import { orders } from './orders';
import { outsidePages } from './outsidePages';
import { pageBench } from './pageBench';
import { paymentGateway } from './paymentGateway';
import { payments } from './payments';
import { payplePages } from './payplePages';
import { pictureStorage } from './pictures';
import { postcodes } from './postcodes';
import { questions } from './questions';
import { quests } from './quests';
import { receivedLinks } from './receivedLinks';
import { reports } from './reports';
import { reviewEvent } from './reviewEvent';
import { reviewFeed } from './reviewFeed';
import { reviewFilters } from './reviewFilters';
import { reviewProgramme } from './reviewProgramme';
import { reviews } from './reviews';
import { search } from './search';
import { sellerContacts } from './sellerContacts';
import { sellerCoupons } from './sellerCoupons';
import { sellers } from './sellers';
import type { Feature } from './server/Backend';
import { servicePages } from './servicePages';
import { shareLinks } from './shareLinks';
import { shipping } from './shipping';
import { shopPages } from './shopPages';
import { signIn } from './signIn';
import { skuCatalog } from './skuCatalog';
import { startUp } from './startUp';
import { support } from './support';
import { switches } from './switches';
import { teamDeals } from './teamDeals';
import { tenMinuteDeal } from './tenMinuteDeal';
import { themeLists } from './themes';
import { timeDeals } from './timeDeals';
import { uploadedPhotos } from './uploadedPhotos';
import { userChoices } from './userChoices';
import { variantGroups } from './variantGroups';
import { visits } from './visits';
import { wallet } from './wallet';
import { wishes } from './wishes';
import { writtenReviews } from './writtenReviews';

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
