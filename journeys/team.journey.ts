import type { Page } from '@playwright/test';
import { plainProduct } from '../backend/deals/plainProducts';
import { shareOf } from '../src/text/shareOf';
import { ordersOf, payButton, won } from './buyAlone';
import { openProduct } from './openProduct';
import { expect, startedBy, test } from './test';

const { teamPurchasePrice } = plainProduct.variants[0]!;
const coupon = 2000;
/** For whoever buys first, through a friend's link. */
const invitation = shareOf(teamPurchasePrice, 0.05);

const sees = (page: Page, words: string) => expect(page.getByText(words).first()).toBeVisible();

async function pay(page: Page, amount: number) {
  await expect(payButton(page)).toHaveAccessibleName(new RegExp(` ${won(amount)} 결제하기`));
  await payButton(page).click();
}

test('a friend fills a team by a link, and both parcels are made ready', async ({
  page,
  browser,
  backend,
}) => {
  const opener = await backend.signIn(page, { phoneNumber: '01011112222' });
  await backend.readAs(opener.phoneNumber, '/backend/users/coupons/welcome');
  await backend.act('stock', { itemId: plainProduct._id, left: 2 });

  await openProduct(page, plainProduct);
  await page.getByRole('button', { name: /2인 팀구매 열기/ }).click();
  await pay(page, teamPurchasePrice - coupon);
  await sees(page, '팀구매 열기 성공!');
  expect(await ordersOf(backend)).toMatchObject([{ status: 'team-gathering' }]);
  const fromSeller = page.getByRole('dialog', { name: '판매자 쿠폰' });
  await fromSeller.getByRole('button', { name: '닫기' }).click();
  await page.getByRole('button', { name: '링크 공유하기' }).click();
  await page.getByRole('button', { name: '기타 공유' }).click();
  const message = await page.getByText(/김주미님과 함께 구매하면/).innerText();

  // The friend lives on an island.
  const friend = await (await browser.newContext()).newPage();
  await backend.signIn(friend, { phoneNumber: '01033334444' });
  await friend.goto(message.split(/\s/).at(-1)!);
  await friend.getByRole('button', { name: /님의 팀구매 참여하기 \(1\/2명\)/ }).click();
  await pay(friend, teamPurchasePrice + 3000 - invitation);
  await sees(friend, '바로 상품 준비를 시작할게요.');
  expect(await ordersOf(backend)).toMatchObject([
    {
      status: 'pre-shipping',
      totalPrice: teamPurchasePrice,
      shippingFee: 3000,
      initialLinkShareDiscountAmount: invitation,
    },
  ]);
  await friend.context().close();

  // The opener finds in the application what the backend has in its books.
  await page.goto(startedBy('zumivo://appLink?screen=MyOrderListScreen'));
  await sees(page, '상품 준비 중');
  expect(await ordersOf(backend)).toMatchObject([
    { status: 'pre-shipping', totalPrice: teamPurchasePrice - coupon, shippingFee: 0 },
  ]);
  await openProduct(page, plainProduct);
  await sees(page, '품절');
  // The seller gives one for the next purchase.
  const coupons = await backend.readAs(opener.phoneNumber, '/backend/users/coupons');
  expect(coupons).toMatchObject([{ couponInfo: { couponTitle: '재구매 감사 쿠폰' } }]);
});
