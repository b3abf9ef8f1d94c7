/*
 * Pays for products in a browser and checks that the shown amount, the payment request and the
 * stored order agree. The tests open a checkout, compare its amount with the product data, tap the
 * pay button, and poll the backend for orders that are past `pre-pay`. Two of them hold back the
 * backend's answer to a payment, which gives them time to press keys or leave the app while the
 * payment is under way.
 */
import type { ElementHandle, Page } from '@playwright/test';
import { plainProducts } from '../backend/deals/plainProducts';
import {
  continueToCheckout,
  fetchOrders,
  formatWon,
  getCheckout,
  getPayButton,
  openCheckout,
} from './openCheckout';
import { openProduct } from './openProduct';
import { type Backend, expect, test } from './test';

const member = { phoneNumber: '01011112222' };

const product = plainProducts[0]!;
const price = product.variants[0]!;

const getCompletedHeading = (page: Page) => page.getByRole('heading', { name: '구매 완료' });

async function expectAmount(page: Page, amount: number) {
  // The leading space keeps a larger amount from matching: without it, a search for `2,900원` would
  // also accept `12,900원`.
  await expect(getPayButton(page)).toHaveAccessibleName(
    new RegExp(` ${formatWon(amount)} 결제하기`),
  );
  // Goes up to the label's parent and compares its whole text, so the amount must stand directly
  // after its label.
  await expect(getCheckout(page).getByText('상품 결제 금액').locator('..')).toHaveText(
    `상품 결제 금액${formatWon(amount)}`,
  );
}

/**
 * An order can exist before it is paid for, so those still in `pre-pay` are left out. Otherwise an
 * abandoned attempt would count as a purchase.
 */
const fetchPaidOrders = async (backend: Backend) =>
  (await fetchOrders(backend)).filter(({ status }) => status !== 'pre-pay');

test('paying by card charges the shown price once, even after a double tap', async ({
  page,
  backend,
}) => {
  await backend.signIn(page, member);
  // Must come before the page is opened, so that the app's timers run on the clock that is moved
  // forward below.
  await page.clock.install();
  await openProduct(page, product);
  await continueToCheckout(page);
  await getCheckout(page).getByRole('button', { name: '수량 늘리기' }).click();
  const amount = price.individualPurchasePrice * 2;
  await expectAmount(page, amount);

  // Opening the list of payment methods right after tapping "pay" prevents the payment.
  const cardsButton = getCheckout(page).getByRole('button', { name: /결제수단 관리/ });
  // Both clicks happen in one call inside the page. Two separate Playwright clicks would leave a
  // gap in which the payment could start.
  await getPayButton(page).evaluate(
    (pay: HTMLElement, cardsButton) => {
      pay.click();
      cardsButton.click();
    },
    (await cardsButton.elementHandle()) as ElementHandle<HTMLElement>,
  );
  // Skips one second, so that a payment that was merely delayed would start now and show up in the
  // request count below.
  await page.clock.fastForward(1000);
  await page.getByRole('button', { name: '확인', exact: true }).click();

  const path = '/orders/nicepay-requests';
  await backend.rule({ path, hold: true });
  // Starts listening before the click and is awaited after it, because a request sent during the
  // click could otherwise be missed.
  const payment = page.waitForRequest(`**${path}`);
  await getPayButton(page).dblclick();
  await payment;
  await expect(page.getByLabel('처리 중')).toBeVisible();
  // Escape during a payment must not interrupt it: the completed purchase is still expected once
  // the held answer is released.
  await page.keyboard.press('Escape');
  await backend.clearRules();
  await expect(getCompletedHeading(page)).toBeVisible();
  const requests = await backend.waitForRequests(path);
  // One entry in total means that neither the prevented first tap nor the second half of the
  // double click sent a payment.
  expect(requests.map(({ body }) => body.ordersList)).toMatchObject([
    [{ quantity: 2, totalPrice: amount }],
  ]);
  await expect
    .poll(() => fetchPaidOrders(backend))
    .toMatchObject([{ status: 'pre-shipping', totalPrice: amount, shippingFee: 0 }]);
});

test('a guest signs in at checkout and keeps the selected option', async ({ page, backend }) => {
  const productWithOptions = plainProducts.find(({ variants }) => variants.length > 1)!;
  await openProduct(page, productWithOptions);
  const option = page.getByRole('radio').nth(1);
  await option.click();
  await expect(option).toBeChecked();
  await continueToCheckout(page);
  await getCheckout(page).getByRole('button', { name: '카카오로 3초만에 시작하기' }).click();
  await page.getByRole('button', { name: /이보람/ }).click();

  // The second radio button stands for the second variant. If it costs 20,000 won, the button must
  // show 20,000 - 2,000 + 3,000 = 21,000 won.
  const { _id, individualPurchasePrice } = productWithOptions.variants[1]!;
  // The welcome coupon takes off 2,000 won. Shipping to Jeju costs 3,000 won.
  await expectAmount(page, individualPurchasePrice - 2000 + 3000);
  await getPayButton(page).click();
  await expect(getCompletedHeading(page)).toBeVisible();
  await expect
    .poll(() => fetchPaidOrders(backend))
    .toMatchObject([
      {
        selectedOption: { _id },
        shippingFee: 3000,
        paymentInfo: { paymentMethodType: 'toss-pay' },
      },
    ]);
});

test('a payment that succeeds after the app was closed is reported at the next start', async ({
  page,
  backend,
}) => {
  await backend.signIn(page, member);
  await openCheckout(page);
  const path = '/orders/nicepay-requests';
  await backend.rule({ path, hold: true });
  await getPayButton(page).click();
  // The request must have reached the backend before the page is left, or there would be no
  // payment to report later.
  await expect.poll(async () => (await backend.requests(path)).length).toBe(1);
  // Leaving for a blank page unloads the app, so the answer released next finds nobody waiting for
  // it.
  await page.goto('about:blank');
  await backend.clearRules();
  await backend.waitForRequests(path);
  await backend.skipOutcomeUnknown(page);
  await page.goto('/');
  const notice = page.getByRole('dialog').filter({ hasText: '결제가 완료되었어요' });
  await notice.getByRole('button', { name: '확인' }).click();
  // Exactly one paid order means that the restart reported the payment and didn't repeat it.
  await expect.poll(() => fetchPaidOrders(backend)).toHaveLength(1);
});
