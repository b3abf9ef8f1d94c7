/*
 * Plays through the check-in feature in a browser: earning and spending points, the reminder, and
 * an invitation. The tests prepare members, points and the clock through `backend`, press buttons
 * as a user would, and then compare the screen with the requests, orders or balances that the
 * backend holds. The check-in page is an embedded frame, so its buttons are found through a frame
 * locator, while the shop, dialogs and payment are found on the outer page. Balances build up from
 * step to step, so adding, removing or moving a purchase changes the amounts expected after it.
 */
import { fetchAsUser, fetchOrders, formatWon, getPayButton } from './openCheckout';
import { signInAsMember } from './signIn';
import { expect, getLaunchUrl, test } from './test';

test('a check-in and a cash-back purchase earn points, and points can buy a coupon', async ({
  page,
  backend,
}) => {
  const { _id: userId } = await backend.signIn(page, { phoneNumber: '01011112222' });
  // With the 100 points of the check-in, 900 becomes exactly 1,000. The coupon bought below uses
  // up the whole balance, which makes the later cash-back easy to tell apart.
  await backend.simulate('points', { userId, points: 900 });
  const press = (name: string) => page.getByRole('button', { name }).first().click();
  // Sets the clock to noon, because a test that runs across midnight would have two check-in days.
  await backend.setTime(`${new Date().toISOString().slice(0, 10)}T12:05:00+09:00`, page);
  await page.goto('/');
  await press('출석체크');
  // The locator is resolved again at each use, so it still finds the check-in page after the shop
  // has been opened and closed on top of it.
  const checkInPage = page.frameLocator('iframe').last();
  await checkInPage.getByRole('button', { name: '출석하고 100P 받기' }).click();
  await expect(checkInPage.getByText('출석 완료!')).toBeVisible();
  await expect(checkInPage.getByRole('button', { name: '오늘 출석 완료' })).toBeDisabled();

  await checkInPage.getByRole('button', { name: '뮤렌 상점' }).click();
  await expect(page.getByText('1,000 P', { exact: true })).toBeVisible();
  await page.getByRole('button', { name: '1,000원 쿠폰 교환하기' }).last().click();
  const dialog = page.getByRole('dialog');
  // Two quick clicks imitate an impatient user. The single request expected below shows that they
  // don't buy two coupons.
  await dialog.getByRole('button', { name: '쿠폰 교환하기' }).dblclick();
  await expect(page.getByText('쿠폰 구매에 성공하셨어요.')).toBeVisible();
  expect(await backend.requests('/users/daily-check-in/coupons')).toHaveLength(1);
  await press('계속 쇼핑하기');
  await expect(page.getByRole('heading', { name: '타임특가' })).toBeVisible();
  // The first Escape leaves the deals screen and shows the shop with its new balance. The second
  // one leaves the shop, so that the check-in page can be used again.
  await page.keyboard.press('Escape');
  await expect(page.getByText('0 P', { exact: true })).toBeVisible();
  await page.keyboard.press('Escape');

  await checkInPage.getByRole('button', { name: '캐시백 특가' }).click();
  // The counts are running totals: one request for the first load, and one more for each of the
  // two filter changes. Waiting in between keeps a quick second choice from overtaking the first.
  await backend.waitForRequests('/items/deal-items-v2', 1);
  await page.getByRole('radio', { name: '식품' }).click();
  await backend.waitForRequests('/items/deal-items-v2', 2);
  await page.getByRole('radio', { name: '전체' }).click();
  await backend.waitForRequests('/items/deal-items-v2', 3);
  const card = page.getByTestId('product-card').filter({ hasText: '캐시백' }).first();
  // Reads the promised cash-back from the card, because it depends on the product. From `최소
  // 1,200P` the group takes `1,200P`, including the P, and the checks below reuse it in their own
  // formats.
  const points = (await card.textContent())!.match(/최소 ([\d,]+P)/)![1]!;
  await card.click();
  await press('구매하고 캐시백 받기');
  await expect(getPayButton(page)).toContainText(`(${points} 환급)`);
  await getPayButton(page).click();
  await expect(page.getByText('캐시백 예정금액')).toBeVisible();
  await backend.waitForRequests('/users/daily-check-in-history/log-cashback-purchase', 1);

  const [order] = await fetchOrders(backend);
  const orderId = order!._id;
  // The order is shipped and delivered before the history is opened, because the test expects the
  // cash-back there as points received, not as a pending amount.
  await backend.simulate('ship', { orderId });
  await backend.simulate('deliver', { orderId });
  const link = 'zumivo://appLink?shareType=DailyCheckInCashBackHistoryScreen';
  await page.goto(getLaunchUrl(link));
  // A count of one also fails if the same purchase is credited twice.
  await expect(page.getByText(`+ ${points}`)).toHaveCount(1);
  // The coupon left a balance of 0, so the total equals this one cash-back. `1,200P` becomes
  // `1,200 P`, and the exact match keeps the `+ 1,200P` entry from passing as the balance.
  await expect(page.getByText(points.replace('P', ' P'), { exact: true })).toBeVisible();
});

test("the app shows the backend's point balance after each change", async ({ page, backend }) => {
  // The member gets a farm at the start, because the water bought in the shop is looked up there
  // in the last step.
  const { _id: userId } = await backend.signIn(page, {
    phoneNumber: '01011112222',
    farm: { _id: 'farm', itemType: 'potato', createdAt: '2024-01-01T00:00:00.000Z' },
  });
  await backend.simulate('points', { userId, points: 2000 });
  await backend.setTime(`${new Date().toISOString().slice(0, 10)}T12:05:00+09:00`, page);
  // Skips iframes that are hidden under other screens. Since it is resolved at each use, the same
  // constant stands for the check-in page at first and for the farm at the end.
  const hostedPage = page.frameLocator('iframe:visible').last();
  const press = (name: string) => page.getByRole('button', { name }).last().click();
  // Checks the same balance in two places, so a number that the app merely calculated itself
  // doesn't pass. 2100 is looked for as `2,100 P` on the screen and as `totalCheckInPoints: 2100`
  // in the backend, which is polled because it may be updated a moment later.
  const expectPoints = async (points: number) => {
    const text = `${points.toLocaleString('en-US')} P`;
    await expect(page.getByText(text, { exact: true })).toBeVisible();
    await expect
      .poll(() => fetchAsUser(backend, '/users/daily-check-in'))
      .toMatchObject([{ totalCheckInPoints: points }]);
  };

  await page.goto('/');
  await page.getByRole('button', { name: '출석체크' }).first().click();
  await hostedPage.getByRole('button', { name: '출석하고 100P 받기' }).click();
  await expect(hostedPage.getByText('2,100 P')).toBeVisible();
  await hostedPage.getByRole('button', { name: '뮤렌 상점' }).click();
  await expectPoints(2100);

  await press('물 10g 교환하기');
  await page
    .getByRole('dialog', { name: '그로비오 물 구매 완료' })
    .getByRole('button', { name: '닫기' })
    .click();
  // The water costs 10 points: 2,100 - 10 = 2,090.
  await expectPoints(2090);
  await page.getByRole('button', { name: '1,000원 쿠폰 교환하기' }).first().click();
  await page.getByRole('dialog').getByRole('button', { name: '쿠폰 교환하기' }).click();
  await press('계속 쇼핑하기');
  await expect(page.getByRole('heading', { name: '타임특가' })).toBeVisible();
  await page.keyboard.press('Escape');
  // The first coupon in the shop costs 500 points: 2,090 - 500 = 1,590. The test above takes the
  // last one with the same label, which costs 1,000.
  await expectPoints(1590);
  await press('뒤로 가기');

  await hostedPage.getByRole('button', { name: '포인트 10배 찬스' }).click();
  const offer = page.getByText(/^[\d,]+포인트로/).first();
  // `1,500포인트로` becomes `1500포인트로`, and `parseInt` stops at the first character that isn't a
  // digit, which gives 1500. Just the first comma is removed, so this works for costs below
  // 1,000,000.
  const cost = Number.parseInt((await offer.textContent())!.replace(',', ''), 10);
  await offer.click();
  await page.getByRole('button', { name: /2인 팀구매 열기/ }).click();
  // Keeps the amount as the button shows it, for example `12,900원`. The order's total with
  // shipping and the later refund must both match this text.
  const amount = (await getPayButton(page).textContent())!.match(/[\d,]+원/)![0];
  await getPayButton(page).click();
  await expect(page.getByText('팀구매 열기 성공!')).toBeVisible();
  const [order] = await fetchOrders(backend);
  expect(formatWon(order!.totalPrice + order!.shippingFee)).toBe(amount);
  await page.getByRole('dialog').getByRole('button', { name: '닫기' }).click();
  await page.getByRole('button', { name: '계속 쇼핑하기' }).click();
  // Starts from the home tab, so it can be called after the purchase as well as after the
  // cancellation. Both calls need the tab bar to be on screen.
  const openPointShop = async () => {
    await page.getByRole('tab', { name: '홈' }).click();
    await page.getByRole('button', { name: '출석체크' }).first().click();
    await hostedPage.getByRole('button', { name: '뮤렌 상점' }).click();
  };
  await openPointShop();
  await expectPoints(1590 - cost);
  await press('뒤로 가기');
  // The embedded page was loaded before the shop was opened, so this checks that it picks up the
  // new balance on return.
  await expect(hostedPage.getByText(`${(1590 - cost).toLocaleString('en-US')} P`)).toBeVisible();
  await page.keyboard.press('Escape');

  await page.getByRole('tab', { name: /내 정보/ }).click();
  await page.getByRole('button', { name: /^주문\/배송/ }).click();
  await press('취소하기');
  await expect(page.getByText(`환불 금액 ${amount}`)).toBeVisible();
  await press('결제 취소하기');
  // Waits until the backend has cancelled the order, so the shop isn't opened with the balance
  // from before the refund. While the list is empty, the status is undefined and the poll goes on.
  await expect
    .poll(async () => (await fetchOrders(backend))[0]?.status)
    .toBe('canceled-team-gathering');
  await press('뒤로 가기');
  await openPointShop();
  // Cancelling returns the points spent on the offer, so the balance is the one from before the
  // purchase.
  await expectPoints(1590);
  await press('뒤로 가기');
  await expect(hostedPage.getByText('1,590 P')).toBeVisible();
  await page.keyboard.press('Escape');
  await page.getByRole('button', { name: '그로비오', exact: true }).click();
  await expect(hostedPage.getByText('물 10g · 비료 0개')).toBeVisible();
});

test('the reminder can be set to another hour and turned off', async ({ page, backend }) => {
  await backend.signIn(page);
  const press = (name: string) => page.getByRole('button', { name }).click();
  await page.goto(getLaunchUrl('zumivo://appLink?screen=CheckInSettingScreen'));
  await press('출석체크 알림 받기');
  await expect(page.getByText('매일 오전 10시')).toBeVisible();
  await press('시간 바꾸기');
  await page.getByRole('radio', { name: '오후' }).click();
  // The form takes a 12-hour time: 8 in the afternoon half is shown and sent as 20.
  await page.getByLabel('시작 시간').fill('8');
  await press('수정 완료');
  await expect(page.getByText('매일 20시')).toBeVisible();
  await press('출석체크 알림 시간');
  await press('알림 삭제');
  await press('알림 끄기');
  await expect(page.getByRole('button', { name: '출석체크 알림 받기' })).toBeVisible();
  const requests = await backend.waitForRequests('/users/check-in-push-settings', 3);
  // The array must have exactly three entries in this order: turned on at the default hour, moved
  // to 20, turned off. Fields that aren't listed are ignored.
  expect(requests.map(({ body }) => body)).toMatchObject([
    { checkInNotificationSetting: true, checkInNotificationTime: 10 },
    { checkInNotificationSetting: true, checkInNotificationTime: 20 },
    { checkInNotificationSetting: false },
  ]);
});

test('a guest invited to the check-in signs in and continues with the invitation', async ({
  page,
  backend,
}) => {
  // Creates the inviting friend in the backend without signing them in, so the browser remains a
  // guest's.
  const { user: friend } = await backend.simulate('user', { phoneNumber: '01088889999' });
  const linkParams = `shareType=CheckInInviteFriends&zumivoInvitorId=${friend._id}`;
  await page.goto(getLaunchUrl(`zumivo://appLink?pageName=WebScreen&${linkParams}`));
  const invitation = page.getByRole('dialog', { name: '정다온님의 초대장' });
  await invitation.getByRole('button', { name: '로그인하고 포인트 받기' }).click();
  const signInSheet = page.getByRole('dialog', { name: '출석만 하면 포인트가!' });
  await signInSheet.getByRole('button', { name: '휴대폰 번호로 계속하기' }).click();
  await signInAsMember(page, backend);
  const checkInPage = page.frameLocator('iframe').last();
  await expect(checkInPage.getByRole('button', { name: '출석하고 100P 받기' })).toBeVisible();
  // The inviter's id in the embedded page's address shows that the invitation survived the
  // sign-in. The address is read once, without retries, so the button must be visible first.
  expect(page.frames().at(-1)!.url()).toContain(friend._id);
});
