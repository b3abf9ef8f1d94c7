import type { ItemReview } from '../../net/records/ItemReview';

interface Sending {
  end: Promise<unknown>;
  /** What the order has by now: nothing between the earlier review and the new one. */
  review: () => Partial<ItemReview> | undefined;
}

/** By the id of the order. */
const inFlightReviews = new Map<string, Sending>();

export const inFlightReviewOf = (orderId: string) => inFlightReviews.get(orderId);

/**
 * Sends a review of an order after the one that is still on its way: a buyer may correct it before its photos are stored.
 * The work can ask whether a correction of it waits by now.
 */
export function enqueueReview<Result>(
  orderId: string,
  review: Sending['review'],
  work: (isCorrected: () => boolean) => Promise<Result>,
): Promise<Result> {
  const begin = (): Promise<Result> => work(() => inFlightReviews.get(orderId) !== own);
  const result = (inFlightReviews.get(orderId)?.end ?? Promise.resolve()).then(begin, begin);
  const forget = () => {
    if (inFlightReviews.get(orderId) === own) inFlightReviews.delete(orderId);
  };
  const own: Sending = { end: result.then(forget, forget), review };
  inFlightReviews.set(orderId, own);
  return result;
}
