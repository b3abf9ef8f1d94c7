import type { Page } from '@playwright/test';
import { plainProduct } from '../backend/deals/plainProducts';
import { shareOf } from '../src/text/shareOf';
import { ordersOf, payButton, won } from './buyAlone';
import { openProduct } from './openProduct';
import { expect, openLink, startedBy, test } from './test';

const { teamPurchasePrice } = plainProduct.variants[0]!;
const coupon = 2000;
/** For whoever buys first, through a friend's link. */
const invitation = shareOf(teamPurchasePrice, 0.05);

const sees = (page: Page, words: string) => expect(page.getByText(words).first()).toBeVisible();

async function pay(page: Page, amount: number) {
  await expect(payButton(page)).toHaveAccessibleName(new RegExp(` ${won(amount)} 결제하기`));
  await payButton(page).click();
}

for (const [who, member, button] of [
  ['a friend', {}, /님의 팀구매 참여하기 \(1\/2명\)/],
  ['a friend who is new', { registeredAt: new Date().toISOString() }, /원 ?구매하기/],
] as const)
  test(`${who} fills a team by a link, and both parcels are made ready`, async ({
    page,
    browser,
    backend,
  }) => {
    const opener = await backend.signIn(page, { phoneNumber: '01011112222' });
    await backend.readAs(opener.phoneNumber, '/backend/users/coupons/welcome');
    await backend.act({ do: 'stock', itemId: plainProduct._id, left: 2 });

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
    await backend.signIn(friend, { phoneNumber: '01033334444', ...member });
    await friend.goto(message.split(/\s/).at(-1)!);
    await friend.getByRole('button', { name: button }).click();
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

test('who is at checkout when the friend gives up their team reads so there, and opens one', async ({
  page,
  browser,
  backend,
}) => {
  const phoneNumber = '01011112222';
  const { _id: zumivoInvitorId } = await backend.signIn(page, { phoneNumber });
  await openProduct(page, plainProduct);
  await page.getByRole('button', { name: /2인 팀구매 열기/ }).click();
  await payButton(page).click();
  await sees(page, '팀구매 열기 성공!');
  const [{ _id: orderId, teamDealId }] = await backend.readAs(phoneNumber, '/backend/orders');

  const friend = await (await browser.newContext()).newPage();
  await backend.signIn(friend, { phoneNumber: '01033334444' });
  const link = `zumivo://appLink/?${new URLSearchParams({
    shareType: 'itemShare',
    zumivoItemId: plainProduct._id,
    zumivoInvitorId,
    zumivoTeamDealId: teamDealId,
  })}`;
  await friend.goto(backend.origin + startedBy(link));
  await friend.getByRole('button', { name: /님의 팀구매 참여하기/ }).click();
  await expect(payButton(friend)).toBeVisible();
  await backend.act({ do: 'move-order', orderId, status: 'canceled-team-gathering' });
  await payButton(friend).click();
  await friend.getByRole('button', { name: '새 팀구매 시작' }).click();
  // The page below has heard of it as well, and would say so over the checkout.
  await payButton(friend).click();
  await sees(friend, '팀구매 열기 성공!');
  await friend.context().close();
});

test('an invitation that can no longer be taken says why and leaves the usual ways to buy', async ({
  page,
  backend,
}) => {
  // Whoever is new has a button of their own.
  await backend.signIn(page, { phoneNumber: '01088889999' });
  const feed = await fetch(`${backend.origin}/backend/users/feeds/general-teampurchase`);
  const [{ _id: teamDealId, itemInfo }] = (await feed.json()).data;
  const follow = (team: string) => {
    const link = `zumivo://appLink/?shareType=itemShare&zumivoItemId=${itemInfo.itemId}&zumivoInvitorId=friend&zumivoTeamDealId=${team}`;
    return page.goto(startedBy(link));
  };
  const open = page.getByRole('button', { name: /2인 팀구매 열기/ });

  await follow('0123456789abcdef01234567');
  const notice = page.getByRole('dialog', { name: '팀구매 참여 오류' });
  await notice.getByRole('button', { name: '확인' }).click();
  await expect(open).toBeVisible();

  await follow(teamDealId);
  await expect(page.getByRole('button', { name: /님의 팀구매 참여하기/ })).toBeVisible();
  await backend.act({ do: 'join-team', teamDealId });
  await follow(teamDealId);
  await sees(page, '들어오신 링크의 팀구매는');
  await expect(open).toBeVisible();
});

test('a team that has ended is not shared, and once it gathers anew the old link leads into it', async ({
  page,
  browser,
  backend,
}) => {
  const phoneNumber = '01088889999';
  const { _id: zumivoInvitorId } = await backend.signIn(page, { phoneNumber });
  const orders = await backend.readAs(phoneNumber, '/backend/orders');
  const order = orders.find(({ status }: { status: string }) => status === 'team-gathering');
  const { itemId } = order.itemInfo;
  const oldLink = `zumivo://appLink/?${new URLSearchParams({
    shareType: 'itemShare',
    zumivoItemId: itemId,
    zumivoInvitorId,
    zumivoTeamDealId: order.teamDealId,
  })}`;
  const friend = await (await browser.newContext()).newPage();
  await backend.signIn(friend, { phoneNumber: '01033334444' });
  await friend.goto(backend.origin + startedBy(oldLink));
  await sees(friend, '들어오신 링크의 팀구매는');

  await page.goto(startedBy(`zumivo://appLink?screen=ProductDetailScreen&itemId=${itemId}`));
  await page.getByLabel('공유').click();
  await sees(page, '님과 함께 구매하면');
  // Two links were followed before.
  const links = await backend.heard('/users/link-usages', 3);
  const shared = links.find(({ body }) => body.action === 'generated');
  expect(shared?.body.paramsInfo).toMatchObject({ zumivoItemId: itemId });
  expect(shared?.body.paramsInfo).not.toHaveProperty('zumivoTeamDealId');

  await page.goto(startedBy('zumivo://appLink?screen=MyOrderListScreen'));
  await page.getByRole('button', { name: '팀 모집 재도전하기' }).click();
  await backend.heard('/orders/team-deals/start-times');
  // The friend presses it a minute later.
  await backend.moveTo(new Date(Date.now() + 60_000), friend);
  await openLink(friend, oldLink);
  await friend.getByRole('button', { name: /님의 팀구매 참여하기/ }).click();
  await payButton(friend).click();
  await sees(friend, '바로 상품 준비를 시작할게요.');
  await friend.context().close();
  expect(await backend.readAs(phoneNumber, '/backend/orders')).toContainEqual(
    expect.objectContaining({ _id: order._id, status: 'pre-shipping' }),
  );
});

test('what others say and which teams lack a member leads to their products, and into the team', async ({
  page,
  backend,
}) => {
  const { phoneNumber } = await backend.signIn(page, { phoneNumber: '01011112222' });
  const feed = '/backend/users/feeds/general-teampurchase';
  // The list begins with those that run out next.
  const [, , , team] = await backend.readAs(phoneNumber, feed);
  const [review] = await backend.readAs(phoneNumber, '/backend/users/feeds/general-review');
  const open = async ({ itemTitle }: { itemTitle: string }) => {
    await page.getByRole('button', { name: itemTitle }).first().click();
    await expect(page.getByLabel('상품 이름', { exact: true })).toHaveText(itemTitle);
  };
  await page.goto(startedBy('zumivo://appLink?screen=MainCImminentScreen'));
  await page.getByRole('tab', { name: '구매후기' }).click();
  await open(review.itemInfo);
  await page.keyboard.press('Escape');
  await page.getByRole('tab', { name: '성공임박 팀구매' }).click();
  await open(team.itemInfo);
  await page.getByRole('button', { name: /님의 팀구매 참여하기/ }).click();
  await payButton(page).click();
  await expect.poll(() => ordersOf(backend)).toMatchObject([{ teamDealId: team._id }]);
});
