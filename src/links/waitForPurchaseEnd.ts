import { when } from 'mobx';
import { pause } from '../platform/pause';
import { OrderStore } from '../stores/OrderStore';

const endScreenDelayMs = 1000;

/** A product page would take the cart from a purchase that is being paid, and close with its checkout. */
export async function waitForPurchaseEnd(): Promise<void> {
  if (!OrderStore.isBuying) return;
  await when(() => !OrderStore.isBuying);
  await pause(endScreenDelayMs);
  // The buyer may have tried again at once.
  await waitForPurchaseEnd();
}
