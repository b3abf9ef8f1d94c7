import type { Page } from '@playwright/test';
import type { Product } from '../backend/seeds/Product';
import { products } from '../backend/seeds/productList';
import { openProduct } from './openProduct';
import { type Backend, expect, test } from './test';

const inSeoul = { phoneNumber: '01011112222' };

const [product] = products.filter(
  ({ deal, soldOut, variants }) =>
    !deal &&
    !soldOut &&
    variants.length === 1 &&
    variants.every(({ stock }) => stock > 100) &&
    variants[0]!.individualPurchasePrice > 12_000,
) as [Product];
const price = product.variants[0]!;

const checkout = (page: Page) => page.getByTestId('checkout');
const payButton = (page: Page) => page.getByRole('button', { name: /^결제하기 버튼/ });
const won = (amount: number) => `${amount.toLocaleString('en-US')}원`;

async function buyAlone(page: Page, item = product) {
  await openProduct(page, item);
  await page.getByRole('button', { name: /혼자 구매하기/ }).click();
  await page.getByRole('button', { name: '혼자 구매', exact: true }).click();
  await expect(checkout(page)).toBeVisible();
}

/** What the backend has in its books. */
async function ordersOf(backend: Backend) {
  const token = (await backend.requests('/orders')).at(-1)!.headers['x-access-token']!;
  const headers = { 'x-access-token': token };
  const answer = await fetch(`${backend.origin}/backend/orders`, { headers });
  return (await answer.json()).data as {
    status: string;
    totalPrice: number;
    shippingFee: number;
  }[];
}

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
  await expect(page.getByTestId('EndOrderScreen')).toBeVisible();
  const [request, ...more] = await backend.requests('/orders/nicepay-requests');
  expect(more).toEqual([]);
  expect(request!.body.ordersList).toMatchObject([{ quantity: 2, totalPrice: amount }]);
  expect(await ordersOf(backend)).toMatchObject([{ status: 'pre-shipping', totalPrice: amount }]);
});
