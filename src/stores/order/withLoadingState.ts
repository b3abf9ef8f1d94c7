import { orderState } from './orderState';

let loadsInFlight = 0;

/** Checkout waits while `finishedLoadingUserOrders` is false, because the lists may lack recent purchases. */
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
