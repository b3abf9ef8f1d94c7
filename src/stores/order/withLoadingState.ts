import { orderState } from './orderState';

let loadsInFlight = 0;

/**
 * Sets `finishedLoadingUserOrders` to `false` during a load. Checkout waits for the load, because recent orders may be
 * missing.
 */
export const withLoadingState =
  <Args extends unknown[], Result>(load: (...args: Args) => Promise<Result>) =>
  async (...args: Args) => {
    loadsInFlight++;
    orderState.setFinishedLoadingUserOrders(false);
    try {
      return await load(...args);
    } finally {
      loadsInFlight--;
      orderState.setFinishedLoadingUserOrders(loadsInFlight === 0);
    }
  };
