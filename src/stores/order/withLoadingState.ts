import { orderState } from './orderState';

let loadsInFlight = 0;

/**
 * Keeps `finishedLoadingUserOrders` false while orders are loading. Checkout waits until it is true, because the lists
 * may lack purchases until then.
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
