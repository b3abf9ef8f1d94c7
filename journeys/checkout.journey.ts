import { buyAlone, checkout, ordersOf, payButton, plainProduct, won } from './buyAlone';
import { expect, test } from './test';

const inSeoul = { phoneNumber: '01011112222' };
const price = plainProduct.variants[0]!;

test('a member buys alone by card, once, for the price on the button', async ({
  page,
  backend,
}) => {
  await backend.signIn(page, inSeoul);
  await backend.rule({ path: '/orders/nicepay-requests', delayMs: 1500 });
  await buyAlone(page);
  await checkout(page).getByRole('button', { name: '수량 늘리기' }).click();
  const amount = price.individualPurchasePrice * 2;
  await expect(payButton(page)).toHaveAccessibleName(new RegExp(won(amount)));
  await expect(checkout(page).getByText('상품 결제 금액').locator('..')).toHaveText(
    `상품 결제 금액${won(amount)}`,
  );

  await payButton(page).click();
  await payButton(page).click();
  await expect
    .poll(() => backend.requests('/orders/pre-payed-orders/confirmations/new'))
    .toHaveLength(1);
  await page.keyboard.press('Escape');
  await expect(page.getByRole('heading', { name: '구매 완료' })).toBeVisible();
  const [request, ...more] = await backend.requests('/orders/nicepay-requests');
  expect(more).toEqual([]);
  expect(request!.body.ordersList).toMatchObject([{ quantity: 2, totalPrice: amount }]);
  expect(await ordersOf(backend)).toMatchObject([{ status: 'pre-shipping', totalPrice: amount }]);
});
