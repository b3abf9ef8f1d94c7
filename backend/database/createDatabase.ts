import type { Order } from '../../src/net/records/Order';
import type { Product } from '../seeds/Product';
import type { RawResponse } from '../server/Feature';
import type { IdempotentResponses } from '../server/handleIdempotent';
import type { MovableClock } from '../server/MovableClock';
import { Accounts } from './Accounts';
import { CouponRepository } from './CouponRepository';
import { FarmInvitations } from './FarmInvitations';
import { FeatureFlags } from './FeatureFlags';
import { FriendshipRepository } from './FriendshipRepository';
import { IdentityCertifications } from './IdentityCertifications';
import { OrderRepository } from './OrderRepository';
import { PointRepository } from './PointRepository';
import { ProductRepository } from './ProductRepository';
import { ProductsByUser } from './ProductsByUser';
import { QuestionRepository } from './QuestionRepository';
import { ReceivedLinks } from './ReceivedLinks';
import { ReviewRepository } from './ReviewRepository';
import { ReviewVotes } from './ReviewVotes';
import { RewardRepository } from './RewardRepository';
import { TeamRepository } from './TeamRepository';
import { TextMessageOutbox } from './TextMessageOutbox';
import { VerificationCodes } from './VerificationCodes';

/** What a short link stands for. */
export interface SharedLink {
  link: string;
  title?: string;
  description?: string;
  imageUrl?: string;
}

/**
 * Everything that the local backend remembers; a reset makes it anew. Features keep nothing
 * to themselves. A new collection is a line here, and a file beside this one if it can do more than hold something.
 */
export function createDatabase(clock: MovableClock) {
  const outbox = new TextMessageOutbox(clock);
  const orders = new OrderRepository(clock);
  const products = new ProductRepository();
  return {
    clock,
    accounts: new Accounts(clock),
    certifications: new IdentityCertifications(clock),
    verificationCodes: new VerificationCodes(clock, outbox),
    coupons: new CouponRepository(clock),
    farmInvitations: new FarmInvitations(clock),
    friendships: new FriendshipRepository(clock),
    orders,
    outbox,
    points: new PointRepository(clock),
    products,
    questions: new QuestionRepository(clock),
    receivedLinks: new ReceivedLinks(),
    reviews: new ReviewRepository(clock),
    reviewVotes: new ReviewVotes(),
    rewards: new RewardRepository(clock),
    /** The products to which somebody made a link for others. */
    sharedProducts: new ProductsByUser(),
    featureFlags: new FeatureFlags(),
    teams: new TeamRepository(clock, products, orders),
    visits: new ProductsByUser(),
    wishes: new ProductsByUser(),

    /** What somebody has put into the cart of the brand week, by the user's id. */
    brandWeekCarts: new Map<string, Order[]>(),
    /** When an offer ends that somebody has taken, by the user's id and the type of the deal. */
    dealOffers: new Map<string, string>(),
    /** What somebody has added to their pocket-money mission, in won, by the name of the purchase or review. */
    envelopeSteps: new Map<string, { missionId: string; amount: number; isTakenBack?: true }>(),
    /** None are kept before somebody asks for that. */
    idempotentResponses: undefined as IdempotentResponses | undefined,
    /** The results of lotteries, by the id of the product. */
    lotteryResults: new Map<string, object>(),
    /** What stands first in every list, also if lists would not offer it. */
    leadingProducts: [] as Product[],
    /** With what somebody has gone to KakaoPay's page, by the shop's name for the payment. */
    kakaoPayCarts: new Map<string, { userId: string; orders: Order[] }>(),
    /**
     * What KakaoPay's page was asked for and what it took off by itself, in won, by its own name for the payment. Each is
     * there until the shop has heard of it.
     */
    kakaoPayments: new Map<string, { amount: number; discount: number; merchantUid?: string }>(),
    /** Who has given Payple a card, by its name for them. */
    payplePayers: new Set<string>(),
    /** The keys that somebody has asked a category with: every further one shows it in another order. */
    queryKeysByList: new Map<string, string[]>(),
    /** What came back of an order, in won. */
    refunds: new Map<string, number>(),
    /** What somebody searched, the latest first, by the user's id. */
    searches: new Map<string, string[]>(),
    /** Episodes that somebody has paid, by the gateway's name for the payment. */
    webtoonPurchases: new Map<string, { merchant_uid: string; userId?: string; at: Date }>(),
    uploadedPhotos: new Map<string, RawResponse>(),
    /** By their ids in short links. */
    sharedLinks: new Map<string, SharedLink>(),
  };
}

export type Database = ReturnType<typeof createDatabase>;
