import { when } from 'mobx';
import { pause } from '../platform/pause';
import { OrderStore } from '../stores/OrderStore';

const endScreenDelayMs = 1000;

/**
 * Call it before opening a product page, which would replace the cart that is being paid and close together with the
 * checkout.
 */
export async function waitForPurchaseEnd(): Promise<void> {
  if (!OrderStore.isBuying) return;
  await when(() => !OrderStore.isBuying);
  await pause(endScreenDelayMs);
  // The user may have retried at once.
  await waitForPurchaseEnd();
}
