/*
 * Follows one team order through payment, a filled team, shipping and delivery. The test changes
 * the order on the backend, then checks that the running app catches up, without loading the page
 * again. The ids read after payment tell the backend which team and order to change, so the steps
 * depend on their order.
 */
import type { Page } from '@playwright/test';
import { plainProducts } from '../backend/deals/plainProducts';
import { fetchOrders, getPayButton } from './openCheckout';
import { openProduct } from './openProduct';
import { expect, leaveAndReturn, test } from './test';

/**
 * A threshold of two fits the button tapped below and lets one simulated member complete the team.
 */
const product = plainProducts.find(
  ({ teamDealThreshold, variants }) => teamDealThreshold === 2 && variants.length === 1,
)!;

const openOrderList = (page: Page) => page.getByRole('button', { name: /^주문\/배송/ }).click();

test('the app shows each new status of an order, from payment to delivery, without a restart', async ({
  page,
  backend,
}) => {
  await backend.signIn(page, { phoneNumber: '01011112222' });
  await openProduct(page, product);
  await page.getByRole('button', { name: /2인 팀구매 열기/ }).click();
  await getPayButton(page).click();
  await expect(page.getByText('팀구매 열기 성공!')).toBeVisible();
  // Accepts 23:59:00.0 to 23:59:59.9, so the check has to succeed within the first minute of a
  // 24-hour countdown.
  await expect(page.getByText(/^23:59:\d\d\.\d 남음$/)).toBeVisible();
  await expect.poll(() => fetchOrders(backend)).toMatchObject([{ teamDealId: expect.any(String) }]);
  // Polling returns no value, so the orders are fetched again once the order exists. The cast is
  // needed because the Order type has no teamDealId.
  const [{ _id: orderId, teamDealId }] = (await fetchOrders(backend)) as unknown as [
    { _id: string; teamDealId: string },
  ];
  await page.getByRole('dialog').getByRole('button', { name: '닫기' }).click();
  await page.getByRole('button', { name: '계속 쇼핑하기' }).click();
  await page.getByRole('tab', { name: /내 정보/ }).click();
  await expect(page.getByText('공유하기')).toBeVisible();

  await backend.simulate('join-team', { teamDealId });
  // The backend changed without the app's doing, and returning to the app is what should make it
  // show the new state.
  await leaveAndReturn(page);
  await expect(page.getByText('공유하기')).toBeHidden();
  await openOrderList(page);
  await expect(page.getByText('상품 준비 중')).toBeVisible();
  await expect(page.getByLabel('준비중 1건')).toBeVisible();

  await backend.simulate('ship', { orderId });
  await leaveAndReturn(page);
  await expect(page.getByText('배송중', { exact: true }).last()).toBeVisible();
  await expect(page.getByLabel('배송중 1건')).toBeVisible();

  await page.getByText(product.title).last().click();
  await expect(page.getByRole('heading', { name: '주문 상세' })).toBeVisible();
  // Delivered while the details are open. This time going back to the list must be enough to show
  // the new status, without leaving the app.
  await backend.simulate('deliver', { orderId });
  await page.getByRole('button', { name: '뒤로 가기' }).last().click();
  await expect(page.getByText('배송 완료', { exact: true })).toBeVisible();
  await expect(page.getByRole('button', { name: '후기 남기기' })).toBeVisible();
});
