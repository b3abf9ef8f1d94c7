/*
 * Takes a test from a product to its checkout, and reads the resulting orders from the backend as
 * the app's current user. Orders are fetched with the token that the app itself sent, so the app
 * must have requested its orders before.
 */
import type { Page } from '@playwright/test';
import { plainProduct } from '../backend/deals/plainProducts';
import type { Product } from '../backend/seeds/Product';
import { openProduct } from './openProduct';
import { type Backend, expect } from './test';

export const getCheckout = (page: Page) => page.getByTestId('checkout');
export const getPayButton = (page: Page) => page.getByRole('button', { name: /^결제하기 버튼/ });
/**
 * Groups the digits by thousands: 12900 becomes "12,900원".
 */
export const formatWon = (amount: number) => `${amount.toLocaleString('en-US')}원`;

export async function continueToCheckout(page: Page) {
  await page.getByRole('button', { name: /혼자 구매하기/ }).click();
  // Without the exact match, this name would also fit the button tapped before, whose text
  // contains it.
  await page.getByRole('button', { name: '혼자 구매', exact: true }).click();
  await expect(getCheckout(page)).toBeVisible();
}

export async function openCheckout(page: Page, product: Product = plainProduct) {
  await openProduct(page, product);
  await continueToCheckout(page);
}

interface Order {
  _id: string;
  status: string;
  itemInfo: { itemId: string };
  totalPrice: number;
  shippingFee: number;
}
export async function fetchAsUser(backend: Backend, path: string) {
  // Uses the latest request, because the token of an earlier one may belong to a previous session.
  const token = (await backend.waitForRequests('/orders')).at(-1)!.headers['x-access-token']!;
  const headers = { 'x-access-token': token };
  const response = await fetch(`${backend.origin}/backend${path}`, { headers });
  return (await response.json()).data;
}
export const fetchOrders = (backend: Backend): Promise<Order[]> => fetchAsUser(backend, '/orders');
