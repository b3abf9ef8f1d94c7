/*
 * Plays one team purchase from both sides: an opener pays and shares a link, and a friend in a
 * separate browser context follows it and completes the team. The shared message is all that leads
 * the friend to the team, so it is read from the opener's page before the friend starts. Expected
 * amounts are derived from the variant's price, and orders are polled because they may change
 * later than the screen.
 */
import type { Page } from '@playwright/test';
import { plainProduct } from '../backend/deals/plainProducts';
import { applyRate } from '../src/text/applyRate';
import { fetchOrders, formatWon, getPayButton } from './openCheckout';
import { openProduct } from './openProduct';
import { expect, getLaunchUrl, test } from './test';

const { teamPurchasePrice } = plainProduct.variants[0]!;
const couponAmount = 2000;
/** The discount on a first purchase through a friend's link. */
const invitationDiscount = applyRate(teamPurchasePrice, 0.05);

const expectText = (page: Page, words: string) =>
  expect(page.getByText(words).first()).toBeVisible();

/**
 * Checks the amount on the button before paying. The space at the start of the pattern keeps a
 * larger sum that merely ends in the same digits from matching.
 */
async function pay(page: Page, amount: number) {
  await expect(getPayButton(page)).toHaveAccessibleName(
    new RegExp(` ${formatWon(amount)} 결제하기`),
  );
  await getPayButton(page).click();
}

test('a friend joins a team by link, and both orders are prepared', async ({
  page,
  browser,
  backend,
}) => {
  const opener = await backend.signIn(page, { phoneNumber: '01011112222' });
  await backend.fetchAs(opener.phoneNumber, '/backend/users/coupons/welcome');
  // Two items are just enough for both orders, which is why the product is sold out at the end.
  await backend.simulate('stock', { itemId: plainProduct._id, left: 2 });

  await openProduct(page, plainProduct);
  await page.getByRole('button', { name: /2인 팀구매 열기/ }).click();
  await pay(page, teamPurchasePrice - couponAmount);
  await expectText(page, '팀구매 열기 성공!');
  await expect.poll(() => fetchOrders(backend)).toMatchObject([{ status: 'team-gathering' }]);
  const sellerCouponSheet = page.getByRole('dialog', { name: '판매자 쿠폰' });
  await sellerCouponSheet.getByRole('button', { name: '닫기' }).click();
  await page.getByRole('button', { name: '링크 공유하기' }).click();
  await page.getByRole('button', { name: '기타 공유' }).click();
  const message = await page.getByText(/김주미님과 함께 구매하면/).innerText();

  // The friend lives on an island with a delivery surcharge.
  const friend = await (await browser.newContext()).newPage();
  await backend.signIn(friend, { phoneNumber: '01033334444' });
  // The link is the last word of the message, so no text may follow it.
  await friend.goto(message.split(/\s/).at(-1)!);
  await friend.getByRole('button', { name: /님의 팀구매 참여하기 \(1\/2명\)/ }).click();
  // The order below keeps these parts apart: its `totalPrice` includes neither the surcharge nor
  // the discount.
  await pay(friend, teamPurchasePrice + 3000 - invitationDiscount);
  await expectText(friend, '바로 상품 준비를 시작할게요.');
  await expect
    .poll(() => fetchOrders(backend))
    .toMatchObject([
      {
        status: 'pre-shipping',
        totalPrice: teamPurchasePrice,
        shippingFee: 3000,
        initialLinkShareDiscountAmount: invitationDiscount,
      },
    ]);
  await friend.context().close();

  await page.goto(getLaunchUrl('zumivo://appLink?screen=MyOrderListScreen'));
  await expectText(page, '상품 준비 중');
  await expect
    .poll(() => fetchOrders(backend))
    .toMatchObject([
      { status: 'pre-shipping', totalPrice: teamPurchasePrice - couponAmount, shippingFee: 0 },
    ]);
  await openProduct(page, plainProduct);
  await expectText(page, '품절');
  // The seller issues a coupon for the next purchase.
  const coupons = await backend.fetchAs(opener.phoneNumber, '/backend/users/coupons');
  // The lengths must match too, so the spent welcome coupon may no longer be listed.
  expect(coupons).toMatchObject([{ couponInfo: { couponTitle: '재구매 감사 쿠폰' } }]);
});
