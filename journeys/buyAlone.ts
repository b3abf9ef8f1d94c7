/*
 * Shares the steps of buying a product alone among journeys. `buyAlone` leads to checkout, where
 * the locators find the screen and its pay button, and `ordersOf` reads the resulting orders from
 * the backend. It needs an earlier request to `/orders`, whose token it borrows.
 */
import type { Page } from '@playwright/test';
import type { Product } from '../backend/seeds/Product';
import { products } from '../backend/seeds/productList';
import { openProduct } from './openProduct';
import { type Backend, expect } from './test';

/** There is one kind of it, enough for everybody, at no special price. */
export const plainProduct = products.find(
  ({ deal, soldOut, variants }) =>
    !deal &&
    !soldOut &&
    variants.length === 1 &&
    variants.every(({ stock }) => stock > 100) &&
    variants[0]!.individualPurchasePrice > 12_000,
)!;

export const checkout = (page: Page) => page.getByTestId('checkout');
export const payButton = (page: Page) => page.getByRole('button', { name: /^결제하기 버튼/ });
/**
 * Names the locale, so that the machine's own settings don't matter: 12900 becomes `12,900원`.
 */
export const won = (amount: number) => `${amount.toLocaleString('en-US')}원`;

/** Goes from the product's card to checkout. */
export async function buyAlone(page: Page, product: Product = plainProduct) {
  await openProduct(page, product);
  await page.getByRole('button', { name: /혼자 구매하기/ }).click();
  // Needs `exact`, because `혼자 구매` is also a part of the previous button's name.
  await page.getByRole('button', { name: '혼자 구매', exact: true }).click();
  await expect(checkout(page)).toBeVisible();
}

/** What the backend has in its books. */
export async function ordersOf(backend: Backend) {
  // Takes the token of the latest such request, so the orders belong to the user who sent it.
  const token = (await backend.requests('/orders')).at(-1)!.headers['x-access-token']!;
  const headers = { 'x-access-token': token };
  const answer = await fetch(`${backend.origin}/backend/orders`, { headers });
  return (await answer.json()).data as {
    status: string;
    totalPrice: number;
    shippingFee: number;
  }[];
}
