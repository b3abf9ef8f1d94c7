/**
 * Defines which status an order may change to from each status, and checks a change against this
 * table. An empty list marks a final status, while an exchanged order can still become reviewed.
 * No status lists itself, so canTransition returns false for a change to the same status.
 */
const transitions = {
  'pre-pay': ['team-gathering', 'pre-shipping'],
  'team-gathering': ['pre-shipping', 'canceled-team-gathering'],
  'pre-shipping': ['shipping', 'canceling-pre-shipping', 'canceled-pre-shipping'],
  'canceling-pre-shipping': ['pre-shipping', 'shipping', 'canceled-pre-shipping'],
  shipping: ['arrived', 'canceling-shipping'],
  'canceling-shipping': ['shipping', 'arrived', 'canceled-shipping'],
  arrived: ['reviewed', 'refunding', 'exchanged'],
  reviewed: ['arrived', 'refunding', 'exchanged'],
  refunding: ['arrived', 'reviewed', 'refunded', 'exchanged'],
  'canceled-team-gathering': [],
  'canceled-pre-shipping': [],
  'canceled-shipping': [],
  refunded: [],
  exchanged: ['reviewed'],
} as const satisfies Record<string, readonly string[]>;

export type OrderStatus = keyof typeof transitions;

export const canTransition = (from: OrderStatus, to: OrderStatus) =>
  (transitions[from] as readonly OrderStatus[]).includes(to);
