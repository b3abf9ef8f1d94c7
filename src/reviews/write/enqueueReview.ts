import type { ItemReview } from '../../net/records/ItemReview';

interface Sending {
  completion: Promise<unknown>;
  /** What the order has by now: nothing between the earlier review and the new one. */
  review: () => Partial<ItemReview> | undefined;
}

/** By the id of the order. */
const inFlightReviews = new Map<string, Sending>();

export const findInFlightReview = (orderId: string) => inFlightReviews.get(orderId);

/**
 * Sends a review of an order after the one that is still on its way: a buyer may correct it before its photos are stored.
 * The work can ask whether a correction of it waits by now.
 */
export function enqueueReview<Result>(
  orderId: string,
  review: Sending['review'],
  task: (isSuperseded: () => boolean) => Promise<Result>,
): Promise<Result> {
  const startTask = (): Promise<Result> => task(() => inFlightReviews.get(orderId) !== job);
  const result = (inFlightReviews.get(orderId)?.completion ?? Promise.resolve()).then(
    startTask,
    startTask,
  );
  const forget = () => {
    if (inFlightReviews.get(orderId) === job) inFlightReviews.delete(orderId);
  };
  const job: Sending = { completion: result.then(forget, forget), review };
  inFlightReviews.set(orderId, job);
  return result;
}
