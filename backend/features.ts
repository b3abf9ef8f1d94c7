import { account } from './account';
import { Accounts } from './books/Accounts';
import { CouponBook } from './books/CouponBook';
import { OrderBook } from './books/OrderBook';
import { Outbox } from './books/Outbox';
import { VerificationCodes } from './books/VerificationCodes';
import { VisitBook } from './books/VisitBook';
import { catalogue } from './catalogue';
import { categories } from './categories';
import { coupons } from './coupons';
import { dealFeature } from './deals';
import { descriptions } from './descriptions';
import { eventPages } from './eventPages';
import { farm } from './farm';
import { homeHeader } from './homeHeader';
import { kakao } from './kakao';
import { legacyItems } from './legacyItems';
import { orders } from './orders';
import { outsidePages } from './outsidePages';
import { pageBench } from './pageBench';
import { pictureStorage } from './pictures';
import { profilePhotos } from './profilePhotos';
import { questions } from './questions';
import { receivedLinks } from './receivedLinks';
import { reports } from './reports';
import { reviews } from './reviews';
import { search } from './search';
import { addMembers } from './seeds/people';
import { sellerCoupons } from './sellerCoupons';
import { sellers } from './sellers';
import type { Clock, Feature } from './server/Backend';
import { shareLinks } from './shareLinks';
import { shipping } from './shipping';
import { shopPages } from './shopPages';
import { signIn } from './signIn';
import { skuCatalog } from './skuCatalog';
import { startUp } from './startUp';
import { switches } from './switches';
import { teamDeals } from './teamDeals';
import { themeLists } from './themes';
import { userChoices } from './userChoices';
import { variantGroups } from './variantGroups';
import { visits } from './visits';
import { wishes } from './wishes';

/** Everything the local backend knows, at its start. A reset makes it anew. */
export function createFeatures(clock: Clock) {
  const accounts = new Accounts(clock);
  addMembers(accounts);
  const book = new OrderBook(clock);
  const outbox = new Outbox(clock);
  const couponBook = new CouponBook(clock);
  const visitBook = new VisitBook();

  const all: Feature[] = [
    account(accounts, book),
    catalogue(),
    categories(),
    coupons(couponBook),
    dealFeature(clock),
    descriptions(),
    eventPages(),
    farm(),
    homeHeader(visitBook),
    kakao(),
    legacyItems(clock),
    orders(accounts, book, clock),
    outsidePages(),
    pageBench(),
    pictureStorage(),
    profilePhotos(),
    questions(clock),
    receivedLinks(book),
    reports(),
    reviews(clock),
    search(book),
    sellerCoupons(couponBook, clock),
    sellers(),
    shareLinks(),
    shipping(clock),
    shopPages(),
    skuCatalog(),
    signIn(accounts, new VerificationCodes(clock, outbox)),
    startUp(clock),
    switches(),
    teamDeals(clock),
    themeLists(clock),
    userChoices(),
    variantGroups(),
    visits(visitBook),
    wishes(accounts),
    { rest: { 'GET /__local/outbox': () => outbox.messages } },
  ];
  return { userOf: accounts.userOf, all };
}
