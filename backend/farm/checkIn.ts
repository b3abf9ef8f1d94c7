/*
 * Runs the daily check-in as a small economy of points. Check-ins and browsing missions pay
 * through `payReward`, while water and coupons are bought with negative entries in the points
 * ledger. That ledger doubles as the purchase history: the reason and subject of an entry drive
 * the daily limits and the history pages. The order routes compare a request with the stored order
 * before they change points, cash back or rewards.
 */
import { entryPointOf } from '../../src/navigation/entryPoint';
import { won } from '../../src/text/won';
import type { Database } from '../database/createDatabase';
import { toOrderRecord } from '../orders/toOrderRecord';
import { koreanDateOf } from '../seeds/koreanDays';
import {
  type ApiRequest,
  changingGet,
  type Feature,
  HttpError,
  requireNumber,
  requireUser,
} from '../server/Feature';
import type { User } from '../server/User';
import { addFarmSupplies } from './farm';
import { rewardPurchase } from './purchaseRewards';
import { payReward, rewardPaidStatus, toSuccessFlagResponse } from './rewards';

const pageSize = 32;
const checkInPoints = 100;
const envelopePoints = 30;
/** Grams of pig food. */
const browsingFood = 30;
/**
 * The reward type is looked up from the mission's entry point, so the envelope route can refuse
 * missions that pay food, and the food route those that pay points.
 */
const getRewardType = (mission: unknown) =>
  entryPointOf(`CheckIn_Browsing_${mission}`).checkInReward;
/**
 * The full match serves as the reward's name and the group as the mission:
 * 'time-attack-mission-abc' gives the mission 'abc'.
 */
const envelopePattern = /^time-attack-mission-(.*)$/;
const maxWaterPerDay = 3;
/**
 * Converts days to hours, the unit of `hours` in the offers: `days(14)` is 336.
 */
const days = (count: number) => 24 * count;

/**
 * Costs and values are points and won. The keys are stored as subjects in the points ledger, so an
 * offer that users have bought must stay here for their history to load.
 */
const couponOffers: Record<string, { cost: number; value: number; hours: number; origin: string }> =
  {
    '1000With500Won': {
      cost: 500,
      value: 1000,
      hours: days(1),
      origin: 'daily_check_in_special_1000',
    },
    '1000': { cost: 1000, value: 1000, hours: days(14), origin: 'daily_check_in_1000' },
    '3000': { cost: 3000, value: 3000, hours: days(14), origin: 'daily_check_in_3000' },
  };
/**
 * Costs are points and amounts are grams. Each key is also the ledger subject by which purchases
 * of that size are counted.
 */
const waterOffers: Record<string, { cost: number; water: number }> = {
  '10g': { cost: 10, water: 10 },
  '120g': { cost: 100, water: 120 },
};

/** The daily check-in, where users earn and spend points. */
export function checkInFeature(database: Database): Feature {
  const { accounts, clock, coupons, orders, points, rewards } = database;
  // Compares Korean calendar dates, not the last 24 hours, so daily limits start afresh at
  // midnight in Korea.
  const getTodaysEntries = (user: User, reason: string) =>
    points
      .getEntries(user, reason)
      .filter(({ createdAt }) => koreanDateOf(new Date(createdAt)) === koreanDateOf(clock.now()));

  const getPage = <Entry>(entries: Entry[], { query }: ApiRequest) => {
    // The app sends how many entries it already has: 32 returns the entries at indexes 32 to 63,
    // and a number past the end returns an empty page.
    const start = requireNumber(query.loadedLogsNum ?? 0);
    return entries.slice(start, start + pageSize);
  };

  return {
    simulations: {
      points: ({ userId, points: amount }: { userId: string; points: number }) =>
        points.add({ _id: userId }, amount),
    },
    rest: {
      'GET /backend/users/daily-check-in': (request) => ({
        status: 200,
        data: [{ totalCheckInPoints: points.getBalance(requireUser(request)) }],
      }),
      'PUT /backend/users/daily-check-in/check-in': (request) => {
        const user = requireUser(request);
        // A user who still has to log in is turned away before any reward is recorded.
        if (user.needsLogin) throw new HttpError(403);
        return toSuccessFlagResponse(
          payReward(database, user, 'coming', { points: checkInPoints }),
        );
      },
      'GET /backend/users/daily-check-in-history': (request) => {
        const user = requireUser(request);
        // Returns one time per purchase of this size today, so the length of the list can be held
        // against `maxWaterPerDay`.
        const getWaterTimes = (type: string) =>
          getTodaysEntries(user, 'water').flatMap(({ subject, createdAt }) =>
            subject === type ? createdAt : [],
          );
        return {
          status: 200,
          result: {
            dailyCheckInRewardHistory: rewards
              .getToday(user)
              .flatMap(({ name, amounts }) =>
                amounts.points ? { rewardType: name, rewardAmount: amounts.points } : [],
              ),
            getWater10gTodayList: getWaterTimes('10g'),
            getWater120gTodayList: getWaterTimes('120g'),
          },
        };
      },
      'PUT /backend/users/daily-check-in-history/process-open-envelope/v2': (request) => {
        const user = requireUser(request);
        // Without a match, `name` stays undefined and the next line refuses the request. A missing
        // `rewardType` becomes the text 'undefined' and ends the same way.
        const [name, mission] = String(request.body.rewardType).match(envelopePattern) ?? [];
        if (!name || getRewardType(mission) !== 'point') throw new HttpError(400);
        // Paid under the full name including its prefix. Any status other than `rewardPaidStatus`
        // reports a reward of 0, but the balance is returned in both cases.
        const status = payReward(database, user, name, { points: envelopePoints });
        const totalReward = status === rewardPaidStatus ? envelopePoints : 0;
        return {
          status,
          data: { totalReward, checkInData: { totalCheckInPoints: points.getBalance(user) } },
        };
      },
      'PUT /backend/users/gained-pig-food': (request) => {
        const { missionType } = request.body;
        if (getRewardType(missionType) !== 'food') throw new HttpError(400);
        // The mission type becomes the name of the reward, which the pig reward history below
        // returns as `missionType`.
        const status = payReward(database, requireUser(request), missionType, {
          food: browsingFood,
        });
        return { status, data: { rewardAmount: status === rewardPaidStatus ? browsingFood : 0 } };
      },
      'GET /backend/users/daily-check-in/check-in-pig-reward-history': (request) => ({
        data: rewards
          .getToday(requireUser(request))
          .flatMap(({ name, amounts }) =>
            amounts.food ? { missionType: name, rewardAmount: amounts.food } : [],
          ),
      }),

      /** Subtracts the points that a purchase costs in addition to its price in won, each time it is called. */
      'PUT /backend/users/daily-check-in-history/log-check-in-deal-purchase': (request) => {
        const user = requireUser(request);
        const { orderId, usedPoint } = request.body;
        const order = orders.findForUser(user, orderId);
        // The amount must equal the price stored with the order, in type as well: for a
        // `pointPrice` of 500, both 400 and the string '500' are refused. Orders without a point
        // price are refused too.
        if (!order?.pointPrice || order.pointPrice !== usedPoint) throw new HttpError(400);
        order.usedPoints = usedPoint;
        points.add(user, -usedPoint);
        return {};
      },
      /** Records the order's cash back. The points are paid on delivery. */
      'GET /backend/users/daily-check-in-history/log-cashback-purchase': changingGet((request) => {
        // The request names no order, so the first of the user's orders with an outstanding
        // promise is taken.
        const order = orders
          .forUser(requireUser(request))
          .find(({ promisedCashback }) => promisedCashback);
        if (!order) throw new HttpError(400);
        // The object is built before it is assigned, so `cashback` receives the promise before
        // that becomes 0. A repeated call no longer finds this order.
        Object.assign(order, { cashback: order.promisedCashback, promisedCashback: 0 });
        return {};
      }),
      'PUT /backend/users/daily-check-in/log-check-in-purchase': (request) => {
        const user = requireUser(request);
        const order = orders.findForUser(user, request.body.orderId);
        // An order counts once, and only after payment. `isLogged` makes a second call fail
        // instead of rewarding the purchase again.
        if (!order?.payedAt || order.isLogged) throw new HttpError(400);
        order.isLogged = true;
        rewardPurchase(database, user, order, true);
        return {};
      },

      'GET /backend/users/is-open-daily-check-in-special-coupon': () => ({
        result: true,
      }),
      'PUT /backend/users/daily-check-in/get-grovio-water': (request) => {
        const user = requireUser(request);
        const { type } = request.body;
        // `type` comes from the request, and `hasOwn` keeps inherited names such as 'toString'
        // from passing as offers.
        const offer = Object.hasOwn(waterOffers, type) ? waterOffers[type] : undefined;
        if (!offer) throw new HttpError(400);
        // The checks run before anything is charged, and each has its own status: 402 without a
        // crop, 403 after three purchases of this size today, 400 with too few points.
        if (!user.farm) return { status: 402 };
        if (
          getTodaysEntries(user, 'water').filter(({ subject }) => subject === type).length >=
          maxWaterPerDay
        )
          return { status: 403 };
        if (points.getBalance(user) < offer.cost) return { status: 400 };
        // The reason and subject make this entry count towards the daily limit and appear in
        // today's history. Without them, the limit would never be reached.
        points.add(user, -offer.cost, 'water', type);
        addFarmSupplies(user, { water: offer.water });
        return { status: 200 };
      },
      'PUT /backend/users/daily-check-in/coupons': (request) => {
        const user = requireUser(request);
        const name = String(request.body.couponIndex?.modalProps);
        const offer = Object.hasOwn(couponOffers, name) ? couponOffers[name] : undefined;
        if (!offer) throw new HttpError(400);
        const { cost, value, hours, origin } = offer;
        // Each coupon can be bought once per Korean day. This comes before the balance check, so a
        // user who spent the last points on the coupon gets 201 on a second try, not 400.
        if (getTodaysEntries(user, 'coupon').some(({ subject }) => subject === name))
          return { status: 201 };
        if (points.getBalance(user) < cost) return { status: 400 };
        points.add(user, -cost, 'coupon', name);
        const couponTitle = '출석체크 쿠폰';
        coupons.grant(user, hours, {
          couponInfo: { couponTitle, discountType: 'amount', value, origin },
        });
        return { status: 200, data: { origin, value } };
      },
      'GET /backend/users/check-in-coupon-history': (request) => ({
        status: 200,
        data: getPage(points.getEntries(requireUser(request), 'coupon'), request).map(
          ({ createdAt, subject }) => {
            // The assertions rely on coupon entries having a key of `couponOffers` as their
            // subject, as the purchase route writes them. An unknown subject would throw here and
            // fail the whole page.
            const { value, origin } = couponOffers[subject!]!;
            const couponInfo = { couponTitle: `${won(value)} 쿠폰`, value, origin };
            return { receivedCoupons: { receivedAt: createdAt, couponInfo } };
          },
        ),
      }),
      'GET /backend/users/cashback-history': (request) => ({
        status: 200,
        data: getPage(points.getEntries(requireUser(request), 'cashback'), request).map((entry) => {
          // If the order can't be found, the entry still appears, with an empty `orderInfo`.
          const order = orders.findById(entry.subject);
          return {
            cashbackLog: { checkedAt: entry.createdAt, point: entry.points },
            orderInfo: order ? [toOrderRecord(database, order, request)] : [],
          };
        }),
      }),

      'GET /backend/users/check-in-invite/invitor-user': ({ query }) => {
        const inviter = accounts.findById(query.zumivoInvitorId ?? '');
        return inviter ? { status: 200, data: { userName: inviter.userName } } : { status: 404 };
      },
    },
  };
}
