import { Accounts } from './Accounts';
import { account } from './account';
import type { Clock, Feature } from './Backend';
import { catalogue } from './catalogue';
import { categories } from './categories';
import { coupons } from './coupons';
import { illustrations } from './illustrations';
import { kakao } from './kakao';
import { OrderBook } from './OrderBook';
import { Outbox } from './Outbox';
import { orders } from './orders';
import { addMembers } from './people';
import { pictureStorage } from './pictures';
import { reports } from './reports';
import { signIn } from './signIn';
import { startUp } from './startUp';
import { switches } from './switches';
import { userChoices } from './userChoices';
import { VerificationCodes } from './VerificationCodes';

/** Everything the local backend knows, at its start. A reset makes it anew. */
export function createFeatures(clock: Clock) {
  const accounts = new Accounts(clock);
  addMembers(accounts);
  const book = new OrderBook(clock);
  const outbox = new Outbox(clock);

  const all: Feature[] = [
    account(accounts, book),
    catalogue(clock),
    categories(),
    coupons(clock),
    illustrations(),
    kakao(),
    orders(accounts, book, clock),
    pictureStorage(),
    reports(),
    signIn(accounts, new VerificationCodes(clock, outbox)),
    startUp(clock),
    switches(),
    userChoices(),
    { rest: { 'GET /__local/outbox': () => outbox.messages } },
  ];
  return { userOf: accounts.userOf, all };
}
