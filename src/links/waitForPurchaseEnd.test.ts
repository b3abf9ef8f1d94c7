import { OrderStore } from '../stores/OrderStore';
import { waitForPurchaseEnd } from './waitForPurchaseEnd';

test('also waits for a second purchase that starts right after the first', async () => {
  jest.useFakeTimers();
  let isOver = false;
  OrderStore.setIsPaymentInProgress(true);
  waitForPurchaseEnd().then(() => {
    isOver = true;
  });
  OrderStore.setIsPaymentInProgress(false);
  await jest.advanceTimersByTimeAsync(500);
  OrderStore.setIsPaymentInProgress(true);
  await jest.advanceTimersByTimeAsync(5000);
  expect(isOver).toBe(false);
  OrderStore.setIsPaymentInProgress(false);
  await jest.advanceTimersByTimeAsync(1000);
  expect(isOver).toBe(true);
  jest.useRealTimers();
});
