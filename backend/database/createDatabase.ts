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

export interface SharedLink {
  link: string;
  title?: string;
  description?: string;
  imageUrl?: string;
}

/** In-memory data of the local backend. Features store all their data here, so that a reset can replace the data. */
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
    /** Products for which the user created a share link. */
    sharedProducts: new ProductsByUser(),
    featureFlags: new FeatureFlags(),
    teams: new TeamRepository(clock, products, orders),
    visits: new ProductsByUser(),
    wishes: new ProductsByUser(),

    /** Carts by user id. */
    brandWeekCarts: new Map<string, Order[]>(),
    /** End times of personal offers, by user id and deal type. */
    dealOffers: new Map<string, string>(),
    envelopeSteps: new Map<string, { missionId: string; amount: number; isTakenBack?: true }>(),
    /**
     * Stored responses to requests with an idempotency key. `undefined` while the backend ignores these keys, which is
     * the default.
     */
    idempotentResponses: undefined as IdempotentResponses | undefined,
    /** The member who owns the sample vouchers. */
    gifticonOwnerId: undefined as string | undefined,
    /** The result of each lottery, by product id. */
    lotteryResults: new Map<string, object>(),
    /** Products that come first in catalog lists. */
    leadingProducts: [] as Product[],
    /** Orders that the app has uploaded for KakaoPay's page, by `merchant_uid`. */
    kakaoPayCarts: new Map<string, { userId: string; orders: Order[] }>(),
    /** KakaoPay payments by payment id. The amounts are in won, and KakaoPay pays the `discount`. */
    kakaoPayments: new Map<string, { amount: number; discount: number; merchantUid?: string }>(),
    /** Payple's ids of cards that users haven't added to their account yet. */
    payplePayers: new Set<string>(),
    queryKeysByList: new Map<string, string[]>(),
    /** Refunded amounts in won, by order id. */
    refunds: new Map<string, number>(),
    /** Search history by user id, latest first. */
    searches: new Map<string, string[]>(),
    /** Paid webtoon episodes, by the gateway's payment id. */
    webtoonPurchases: new Map<string, { merchant_uid: string; userId?: string; at: Date }>(),
    uploadedPhotos: new Map<string, RawResponse>(),
    /** Shared links, by the id in the short link. */
    sharedLinks: new Map<string, SharedLink>(),
  };
}

export type Database = ReturnType<typeof createDatabase>;
