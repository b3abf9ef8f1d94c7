import { when } from 'mobx';
import { pause } from '../platform/pause';
import { OrderStore } from '../stores/OrderStore';

const endScreenDelayMs = 1000;

/** Waits while `isPaymentInProgress` is true, so that links and discounts don't change the cart. */
export async function waitForPurchaseEnd(): Promise<void> {
  if (!OrderStore.isPaymentInProgress) return;
  await when(() => !OrderStore.isPaymentInProgress);
  await pause(endScreenDelayMs);
  // Waits again if the user has already retried the purchase.
  await waitForPurchaseEnd();
}
