import type { ItemReview } from '../../net/records/ItemReview';

interface Sending {
  completion: Promise<unknown>;
  /** Returns the order's current review, or `undefined` if there is none. */
  review: () => Partial<ItemReview> | undefined;
}

/** Keyed by order id. */
const inFlightReviews = new Map<string, Sending>();

export const findInFlightReview = (orderId: string) => inFlightReviews.get(orderId);

/** Runs `task` after the previous task for the same order. `isSuperseded` returns whether a newer task is waiting. */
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
