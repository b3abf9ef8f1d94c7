import { getServiceReward } from '../../missions/serviceRewards';
import { BackendApis } from '../../net/BackendApis';
import type { IdempotencyKey } from '../../net/idempotencyKeys';
import type { ServiceResponse } from '../../net/service';
import { alert } from '../../platform/dialogs';
import { orderState } from '../../stores/order/orderState';
import { updateOrderInLists } from '../../stores/order/orderUpdates';
import { ifSameSession } from '../../stores/sync/ifSameSession';
import { UserStore } from '../../stores/UserStore';
import { isFirstPayment } from './firstPayment';

interface Context {
  orderId: string;
  id: IdempotencyKey;
  /** Whether the backend may already have received the report. */
  isRetry: boolean;
}

async function issueRepurchaseCoupon({ orderId, id }: Context, sellerId: string) {
  const seller = await BackendApis.getSellerInfo(sellerId);
  if (!seller?.data?.permanentMarks?.didAgreeIssuingCoupon) return seller;
  const coupon = await ifSameSession(
    BackendApis.issueRepurchaseCouponBySeller(orderId, seller.data._id, id),
  );
  if (coupon?.status === 2000) {
    await UserStore.loadNewCoupon(coupon.data);
    const order = orderState.loadedUserOrdersList.find(({ _id }) => _id === orderId);
    // A later cancellation needs this id to remove the coupon.
    updateOrderInLists(orderId, {
      permanentMarks: { ...order?.permanentMarks, bySellerCouponId: coupon.data?._id },
    });
  }
  return coupon;
}

async function creditEnvelope({ orderId, isRetry }: Context) {
  const { success, isUnknown } = await UserStore.updateUserEnvelopeMission(
    UserStore.unitEnvelopeMissionIncrementAmount,
    `order-item:${orderId}`,
  );
  if (isUnknown) return undefined;
  // The backend refuses a report that it has already received.
  if (!success && !isRetry)
    alert('용돈미션 적립 실패', '용돈미션 적립 받는데 실패했어요. 잠시 후에 다시 시도해주세요.');
  return { status: 200 };
}

interface FriendReward {
  canBeFirst: boolean;
  linkReceivedId?: string;
  linkGeneratedId?: string;
  toggle?: object | false;
  price: number;
}

async function rewardFriend({ orderId, id }: Context, reward: FriendReward) {
  const { canBeFirst, linkReceivedId, linkGeneratedId, toggle, price } = reward;
  const isFirst = canBeFirst && (await isFirstPayment(orderId));
  if (isFirst === undefined) return undefined;
  UserStore.setLinkRewardNB(isFirst);
  return BackendApis.logLinkRewardOrder(
    toggle,
    isFirst,
    linkReceivedId,
    linkGeneratedId,
    orderId,
    price,
    id,
  );
}

/** Persisted by installed versions of the app, so don't change the names or the parameters. */
const senders = {
  cashback: ({ id }: Context) => BackendApis.logCashbackPurchase(id),
  envelope: creditEnvelope,
  friendReward: rewardFriend,
  harvestReward: (
    { id }: Context,
    ...reward: [name: string, type: 'water' | 'fertilizerSet', amount: number]
  ) => BackendApis.grovioGiveRewardLastDoc(...reward, id),
  /** The refund for the friend who has invited the user to the team. */
  invitorRefund: (
    { orderId, id }: Context,
    invitorId: string,
    invitorOrderId: string,
    ...item: [itemId: string, title: string, imageUri: string]
  ) =>
    BackendApis.checkAndRefundTeamDealLinkInvitor(invitorId, invitorOrderId, orderId, ...item, id),
  /** Persisted by earlier versions. Not sent again, because the backend would deduct the points again. */
  pointCost: async () => ({ status: 200 }),
  repurchaseCoupon: issueRepurchaseCoupon,
  serviceReward: async ({ orderId, id }: Context, label: string, price: number) =>
    getServiceReward(label)?.reportPurchase?.(label, orderId, price, id),
};

type Senders = typeof senders;
type ParamsOf<Sender> = Sender extends (context: Context, ...params: infer Params) => unknown
  ? Params
  : never;

/** Plain JSON without personal data, because the reports are persisted. */
export type PurchaseReport = {
  [Name in keyof Senders]: [name: Name, ...params: ParamsOf<Senders[Name]>];
}[keyof Senders];

/** Resolves to `undefined` without a response. */
export function sendPurchaseReport(
  [name, ...params]: PurchaseReport,
  context: Context,
): Promise<ServiceResponse | undefined> {
  const send = senders[name] as (
    context: Context,
    ...params: unknown[]
  ) => Promise<ServiceResponse>;
  return send(context, ...params);
}
