import { orderState } from './orderState';

let loadsInFlight = 0;

/**
 * Keeps `finishedLoadingUserOrders` false while any list of orders is loading: until then the lists don't tell what the
 * user has bought.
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
