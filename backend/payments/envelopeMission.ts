import { envelopeStep } from '../../src/stores/user/envelopeStep';
import type { Database } from '../books/createDatabase';
import { type Call, type Feature, HttpError, requireUser } from '../server/Backend';
import type { User } from '../server/User';

const purchasePrefix = 'order-item:';

/** A cancelled order takes back what it has added, as long as that mission runs. */
function takeBackStep({ envelopeSteps, orders }: Database, user: User, orderId: string) {
  if (!orders.mine(user, orderId)?.status.startsWith('canceled')) throw new HttpError(400);
  const step = envelopeSteps.get(purchasePrefix + orderId);
  const mission = user.envelopeMissionInfo;
  if (!step || step.isTakenBack || mission?.envelopeMissionId !== step.missionId) return;
  step.isTakenBack = true;
  mission.accumulatedAmount -= step.amount;
}

/** The pocket-money mission: paid orders and written reviews add to it until it ends in a coupon. */
export function envelopeMission(books: Database): Feature {
  const { coupons, envelopeSteps, orders } = books;

  /** Each order counts once for its purchase and once for its review. */
  function addStep(call: Call) {
    const user = requireUser(call);
    const { envelopeMissionInfo: mission, envelopeMissionParameter: factor } = user;
    const action = String(call.body.action);
    const [, orderId] = /^(?:order-item|review-item-order):(.+)$/.exec(action) ?? [];
    if (
      !mission ||
      mission.envelopeMissionId !== call.body.envelopeMissionId ||
      !orders.mine(user, orderId)?.payedAt ||
      envelopeSteps.has(action)
    )
      throw new HttpError(400);
    const amount = envelopeStep(mission, factor);
    envelopeSteps.set(action, { missionId: mission.envelopeMissionId, amount });
    mission.accumulatedAmount += amount;
    return { user, value: mission.accumulatedAmount };
  }

  return {
    rest: {
      'PUT /backend/users/envelope-missions': (call) => {
        const [, cancelledId] = /^canceled-order:(.+)$/.exec(String(call.body.action)) ?? [];
        if (cancelledId) takeBackStep(books, requireUser(call), cancelledId);
        else addStep(call);
        return { status: 200 };
      },
      'POST /backend/users/envelope-missions/coupons': (call) => {
        const { user, value } = addStep(call);
        user.envelopeMissionInfo = undefined;
        const coupon = coupons.give(user, 24, {
          couponInfo: {
            couponTitle: '용돈미션 쿠폰',
            discountType: 'amount',
            value,
            origin: 'envelope-mission',
          },
        });
        return { status: 200, data: coupon._id };
      },
      /** What a cancelled order had added. */
      'POST /backend/users/envelope-missions/order-info-request': (call) => {
        const order = orders.mine(requireUser(call), call.body.orderId);
        return {
          status: 200,
          data: (order && envelopeSteps.get(purchasePrefix + order._id)?.amount) ?? 0,
        };
      },
    },
  };
}
