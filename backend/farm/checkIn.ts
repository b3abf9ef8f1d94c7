import { entryOf } from '../../src/navigation/entry';
import { won } from '../../src/text/won';
import type { Database } from '../books/createDatabase';
import { toOrderRecord } from '../orders/toOrderRecord';
import { koreanDateOf } from '../seeds/koreanDays';
import { type Call, type Feature, HttpError, requireNumber, requireUser } from '../server/Backend';
import type { User } from '../server/User';
import { addFarmSupplies } from './farm';
import { rewardPurchase } from './purchaseRewards';
import { paid, payReward, successOf } from './rewards';

const pageSize = 32;
const pointsForComing = 100;
const pointsInEnvelope = 30;
/** Grams. */
const foodForBrowsing = 30;
/** What the mission of that name pays: the list to which it leads has a label of its own. */
const rewardOf = (mission: unknown) => entryOf(`CheckIn_Browsing_${mission}`).checkInReward;
const envelopeName = /^time-attack-mission-(.*)$/;
const watersADay = 3;
const days = (count: number) => 24 * count;

/** What the shop sells for points, by the name that the application gives it. */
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
const waterOffers: Record<string, { cost: number; water: number }> = {
  '10g': { cost: 10, water: 10 },
  '120g': { cost: 100, water: 120 },
};

/** Points for coming every day: how they are earned, and what they are spent on. */
export function checkIn(books: Database): Feature {
  const { accounts, clock, coupons, orders, points, rewards } = books;
  const todayOf = (user: User, reason: string) =>
    points
      .entriesOf(user, reason)
      .filter(({ at }) => koreanDateOf(new Date(at)) === koreanDateOf(clock.now()));

  const page = <Entry>(entries: Entry[], { query }: Call) => {
    const start = requireNumber(query.loadedLogsNum ?? 0);
    return entries.slice(start, start + pageSize);
  };

  return {
    acts: {
      points: ({ userId, points: given }: { userId: string; points: number }) =>
        points.add({ _id: userId }, given),
    },
    rest: {
      'GET /backend/users/daily-check-in': (call) => ({
        status: 200,
        data: [{ totalCheckInPoints: points.of(requireUser(call)) }],
      }),
      'PUT /backend/users/daily-check-in/check-in': (call) => {
        const user = requireUser(call);
        if (user.needsLogin) throw new HttpError(403);
        return successOf(payReward(books, user, 'coming', { points: pointsForComing }));
      },
      'GET /backend/users/daily-check-in-history': (call) => {
        const user = requireUser(call);
        const waters = (type: string) =>
          todayOf(user, 'water').flatMap(({ about, at }) => (about === type ? at : []));
        return {
          status: 200,
          result: {
            dailyCheckInRewardHistory: rewards
              .today(user)
              .flatMap(({ name, goods }) =>
                goods.points ? { rewardType: name, rewardAmount: goods.points } : [],
              ),
            getWater10gTodayList: waters('10g'),
            getWater120gTodayList: waters('120g'),
          },
        };
      },
      'PUT /backend/users/daily-check-in-history/process-open-envelope/v2': (call) => {
        const user = requireUser(call);
        const [name, mission] = String(call.body.rewardType).match(envelopeName) ?? [];
        if (!name || rewardOf(mission) !== 'point') throw new HttpError(400);
        const status = payReward(books, user, name, { points: pointsInEnvelope });
        const totalReward = status === paid ? pointsInEnvelope : 0;
        return {
          status,
          data: { totalReward, checkInData: { totalCheckInPoints: points.of(user) } },
        };
      },
      'PUT /backend/users/gained-pig-food': (call) => {
        const { missionType } = call.body;
        if (rewardOf(missionType) !== 'food') throw new HttpError(400);
        const status = payReward(books, requireUser(call), missionType, { food: foodForBrowsing });
        return { status, data: { rewardAmount: status === paid ? foodForBrowsing : 0 } };
      },
      'GET /backend/users/daily-check-in/check-in-pig-reward-history': (call) => ({
        data: rewards
          .today(requireUser(call))
          .flatMap(({ name, goods }) =>
            goods.food ? { missionType: name, rewardAmount: goods.food } : [],
          ),
      }),

      /** What a purchase has cost in points is spent now. */
      'PUT /backend/users/daily-check-in-history/log-check-in-deal-purchase': (call) => {
        const user = requireUser(call);
        const { orderId, usedPoint } = call.body;
        const order = orders.mine(user, orderId);
        if (!order?.pointPrice || order.usedPoints || order.pointPrice !== usedPoint)
          throw new HttpError(400);
        order.usedPoints = usedPoint;
        points.add(user, -usedPoint);
        return {};
      },
      /** The latest purchase that was promised points, and isn't logged yet, brings them when it arrives. */
      'GET /backend/users/daily-check-in-history/log-cashback-purchase': (call) => {
        const order = orders.of(requireUser(call)).find(({ promisedCashback }) => promisedCashback);
        if (!order) throw new HttpError(400);
        Object.assign(order, { cashback: order.promisedCashback, promisedCashback: 0 });
        return {};
      },
      'PUT /backend/users/daily-check-in/log-check-in-purchase': (call) => {
        const user = requireUser(call);
        const order = orders.mine(user, call.body.orderId);
        if (!order?.payedAt || order.isLogged) throw new HttpError(400);
        order.isLogged = true;
        rewardPurchase(books, user, order, true);
        return {};
      },

      'GET /backend/users/is-open-daily-check-in-special-coupon': () => ({
        result: true,
      }),
      'PUT /backend/users/daily-check-in/get-grovio-water': (call) => {
        const user = requireUser(call);
        const { type } = call.body;
        const offer = Object.hasOwn(waterOffers, type) ? waterOffers[type] : undefined;
        if (!offer) throw new HttpError(400);
        if (!user.farm) return { status: 402 };
        if (todayOf(user, 'water').filter(({ about }) => about === type).length >= watersADay)
          return { status: 403 };
        if (points.of(user) < offer.cost) return { status: 400 };
        points.add(user, -offer.cost, 'water', type);
        addFarmSupplies(user, { water: offer.water });
        return { status: 200 };
      },
      'PUT /backend/users/daily-check-in/coupons': (call) => {
        const user = requireUser(call);
        const name = String(call.body.couponIndex?.modalProps);
        const offer = Object.hasOwn(couponOffers, name) ? couponOffers[name] : undefined;
        if (!offer) throw new HttpError(400);
        const { cost, value, hours, origin } = offer;
        if (todayOf(user, 'coupon').some(({ about }) => about === name)) return { status: 201 };
        if (points.of(user) < cost) return { status: 400 };
        points.add(user, -cost, 'coupon', name);
        const couponTitle = '출석체크 쿠폰';
        coupons.give(user, hours, {
          couponInfo: { couponTitle, discountType: 'amount', value, origin },
        });
        return { status: 200, data: { origin, value } };
      },
      'GET /backend/users/check-in-coupon-history': (call) => ({
        status: 200,
        data: page(points.entriesOf(requireUser(call), 'coupon'), call).map(({ at, about }) => {
          const { value, origin } = couponOffers[about!]!;
          const couponInfo = { couponTitle: `${won(value)} 쿠폰`, value, origin };
          return { receivedCoupons: { receivedAt: at, couponInfo } };
        }),
      }),
      'GET /backend/users/cashback-history': (call) => ({
        status: 200,
        data: page(points.entriesOf(requireUser(call), 'cashback'), call).map((entry) => {
          const order = orders.with(entry.about);
          return {
            cashbackLog: { checkedAt: entry.at, point: entry.points },
            orderInfo: order ? [toOrderRecord(books, order, call)] : [],
          };
        }),
      }),

      'GET /backend/users/check-in-invite/invitor-user': ({ query }) => {
        const inviter = accounts.with(query.zumivoInvitorId ?? '');
        return inviter ? { status: 200, data: { userName: inviter.userName } } : { status: 404 };
      },
    },
  };
}
