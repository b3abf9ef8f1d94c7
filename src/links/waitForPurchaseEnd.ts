import { when } from 'mobx';
import { pause } from '../platform/pause';
import { OrderStore } from '../stores/OrderStore';

const endScreenDelayMs = 1000;

/**
 * Waits until no purchase is running. Call it before opening a product page, because the page would replace the cart
 * that is being paid.
 */
export async function waitForPurchaseEnd(): Promise<void> {
  if (!OrderStore.isBuying) return;
  await when(() => !OrderStore.isBuying);
  await pause(endScreenDelayMs);
  // Waits again if the user has immediately retried the purchase.
  await waitForPurchaseEnd();
}
