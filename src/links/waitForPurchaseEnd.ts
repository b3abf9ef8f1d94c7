import { when } from 'mobx';
import { pause } from '../platform/pause';
import { OrderStore } from '../stores/OrderStore';

const endScreenDelayMs = 1000;

/** Waits while `isBuying` is true, so that links and discounts don't change the cart. */
export async function waitForPurchaseEnd(): Promise<void> {
  if (!OrderStore.isBuying) return;
  await when(() => !OrderStore.isBuying);
  await pause(endScreenDelayMs);
  // Waits again if the user has already retried the purchase.
  await waitForPurchaseEnd();
}
