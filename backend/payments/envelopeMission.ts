/*
 * Runs a mission in which purchases and reviews add money that finally becomes a coupon. Every
 * step is stored under its action text, which makes a repeated request fail and lets a
 * cancellation find the amount to subtract. The running total is on the user, while the steps are
 * in the database with the id of their mission. Asking for the coupon adds one last step and ends
 * the mission.
 */
import { getNextEnvelopeAmount } from '../../src/stores/user/getNextEnvelopeAmount';
import type { Database } from '../database/createDatabase';
import { type ApiRequest, type Feature, HttpError, requireUser } from '../server/Feature';
import type { User } from '../server/User';

/**
 * Must match the action text that addStep accepts, since steps are looked up under this prefix
 * plus the order id.
 */
const purchasePrefix = 'order-item:';

/** Takes back the money that a canceled order has earned. Does nothing if the order counted for an earlier mission. */
function takeBackStep({ envelopeSteps, orders }: Database, user: User, orderId: string) {
  // Also throws if the order isn't found, because the status is then undefined.
  if (!orders.findForUser(user, orderId)?.status.startsWith('canceled')) throw new HttpError(400);
  const step = envelopeSteps.get(purchasePrefix + orderId);
  const mission = user.envelopeMissionInfo;
  if (!step || step.isTakenBack || mission?.envelopeMissionId !== step.missionId) return;
  // The step is marked rather than deleted, so addStep still finds its key and the same order
  // can't earn money again.
  step.isTakenBack = true;
  mission.accumulatedAmount -= step.amount;
}

/** The pocket-money mission. Paid orders and reviews add money, which the user gets as a coupon at the end. */
export function envelopeMissionFeature(database: Database): Feature {
  const { coupons, envelopeSteps, orders } = database;

  /** Adds money to the mission, once for each paid order and once for its review. */
  function addStep(request: ApiRequest) {
    const user = requireUser(request);
    const { envelopeMissionInfo: mission, envelopeMissionParameter: factor } = user;
    const action = String(request.body.action);
    // The action 'order-item:a1' gives the order id 'a1', and so does 'review-item-order:a1'. The
    // whole action is the key, so a purchase and its review count separately.
    const [, orderId] = /^(?:order-item|review-item-order):(.+)$/.exec(action) ?? [];
    if (
      !mission ||
      mission.envelopeMissionId !== request.body.envelopeMissionId ||
      !orders.findForUser(user, orderId)?.payedAt ||
      envelopeSteps.has(action)
    )
      throw new HttpError(400);
    // The next amount depends on the mission as it stands, so it must be computed before the total
    // grows.
    const amount = getNextEnvelopeAmount(mission, factor);
    envelopeSteps.set(action, { missionId: mission.envelopeMissionId, amount });
    mission.accumulatedAmount += amount;
    return { user, value: mission.accumulatedAmount };
  }

  return {
    rest: {
      'PUT /backend/users/envelope-missions': (request) => {
        const [, cancelledId] = /^canceled-order:(.+)$/.exec(String(request.body.action)) ?? [];
        if (cancelledId) takeBackStep(database, requireUser(request), cancelledId);
        else addStep(request);
        return { status: 200 };
      },
      'POST /backend/users/envelope-missions/coupons': (request) => {
        // The request needs an action that hasn't been counted yet, and the coupon's value
        // includes the money of this last step.
        const { user, value } = addStep(request);
        // Ends the mission, so later steps are refused and a later cancellation changes nothing.
        user.envelopeMissionInfo = undefined;
        const coupon = coupons.grant(user, 24, {
          couponInfo: {
            couponTitle: '용돈미션 쿠폰',
            discountType: 'amount',
            value,
            origin: 'envelope-mission',
          },
        });
        return { status: 200, data: coupon._id };
      },
      'POST /backend/users/envelope-missions/order-info-request': (request) => {
        const order = orders.findForUser(requireUser(request), request.body.orderId);
        return {
          status: 200,
          data: (order && envelopeSteps.get(purchasePrefix + order._id)?.amount) ?? 0,
        };
      },
    },
  };
}
