import { orderState } from './orderState';

let loadsInFlight = 0;

/** As long as a list is on its way, nobody can tell from the lists what the user has bought. */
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
