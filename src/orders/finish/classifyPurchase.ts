/*
 * Decides what kind of purchase a group of paid orders is, and which of the orders belong to that
 * kind. `classifyPurchase` walks through a prioritized list of conditions and stops at the first
 * with a match, so a payment gets one kind even if its orders fit several. `getCurrentOrderState`
 * corrects such a state for an order that has changed since.
 */
import { entryPointOf, isWithinFarm } from '../../navigation/entryPoint';
import type { Order, OrderState } from '../../net/records/Order';
import { checkInPointCostOf } from '../../stores/order/prices';

export type PurchaseKind = OrderState | 'viral';

/**
 * Missing team info counts as 0 members. A gathering order without members therefore matches
 * neither `openingTeam` nor `joiningTeam`.
 */
const countMembers = ({ teamDealInfo }: Order) => teamDealInfo?.membersInfo?.length ?? 0;

/** Adjusts `state` if the order was canceled after the payment, or if the team is complete now. */
export function getCurrentOrderState(state: OrderState, { status, isTeamDeal }: Order): OrderState {
  if (status?.startsWith('cancel')) return 'individualTenKPurchase';
  // Purchases from an event page have the state `joinedTeam` even without a team.
  if (state === 'joinedTeam') return isTeamDeal ? state : 'individualTenKPurchase';
  const isGathering = state === 'openingTeam' || state === 'joiningTeam';
  // For example, `openingTeam` becomes `joinedTeam` once the order has the status `pre-shipping`.
  return isGathering && status !== 'team-gathering' ? 'joinedTeam' : state;
}

/** Sorted by priority. */
const kinds: [PurchaseKind, (order: Order) => unknown][] = [
  ['isOverProducedItem', ({ itemInfo }) => itemInfo.isOverProducedItem],
  ['viral', ({ itemInfo }) => itemInfo.characteristicItem?.viralEngineType],
  ['openingTeam', (order) => order.status === 'team-gathering' && countMembers(order) === 1],
  [
    'teamLotteryParticipate',
    ({ itemInfo, status }) => itemInfo.isLotteryItem && status === 'pre-shipping',
  ],
  ['joiningTeam', (order) => order.status === 'team-gathering' && countMembers(order) > 1],
  ['joinedTeam', ({ isTeamDeal, status }) => isTeamDeal && status === 'pre-shipping'],
  ['reviewExperienceOrder', ({ itemInfo }) => itemInfo.characteristicItem?.isReviewExperienceItem],
  ['reviewEventPurchase', ({ itemInfo }) => itemInfo.isReviewEventSKU],
  ['sampleExperienceOrder', ({ itemInfo }) => itemInfo.characteristicItem?.isSampleExperienceItem],
  ['cashbackItemPurchase', ({ itemInfo }) => itemInfo.isCashbackItem],
  ['checkInDealItemPurchase', (order) => checkInPointCostOf(order) > 0],
];

/**
 * `orders` is empty only if `paidOrders` is.
 */
export function classifyPurchase(paidOrders: readonly Order[]): {
  kind: PurchaseKind;
  orders: Order[];
} {
  for (const [kind, matchesKind] of kinds) {
    // Keeps only the orders of this kind: for a new team plus a product with `isOverProducedItem`,
    // the result contains just the second order.
    const orders = paidOrders.filter(matchesKind);
    if (orders.length) return { kind, orders };
  }
  const individualOrders = paidOrders.filter(
    ({ isTeamDeal, status }) => !isTeamDeal && status === 'pre-shipping',
  );
  // If no order fits the fallback either, all of them are returned, so that the caller still has
  // orders to show.
  return {
    kind: 'individualTenKPurchase',
    orders: individualOrders.length ? individualOrders : [...paidOrders],
  };
}

/** Returns the kind of harvest, or `undefined` for other orders. */
export const harvestOf = ({ itemInfo }: Order) => entryPointOf(itemInfo.enteringComponent).harvest;

/** Harvests don't count as purchases. */
export const isPurchaseFromFarm = (order: Order): boolean =>
  isWithinFarm(order.itemInfo.initialComponent) && !harvestOf(order);
