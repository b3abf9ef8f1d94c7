import { ordersOf, payButton } from './buyAlone';
import { expect, test } from './test';

test('whoever comes earns points, buys a coupon with them, and gets some back with a parcel', async ({
  page,
  backend,
}) => {
  const { _id: userId } = await backend.signIn(page, { phoneNumber: '01011112222' });
  await backend.act({ do: 'points', userId, points: 900 });
  const press = (name: string) => page.getByRole('button', { name }).first().click();
  // Whoever comes before midnight and again after it comes on two days.
  await backend.moveTo(`${new Date().toISOString().slice(0, 10)}T12:00:00+09:00`, page);
  await page.goto('/');
  await press('출석체크');
  const desk = page.frameLocator('iframe').last();
  await desk.getByRole('button', { name: '출석하고 100P 받기' }).click();
  await expect(desk.getByText('출석 완료!')).toBeVisible();
  await desk.getByRole('button', { name: '출석하고 100P 받기' }).click();
  await expect(desk.getByText('오늘은 이미 출석했어요.')).toBeVisible();

  await desk.getByRole('button', { name: '뮤렌 상점' }).click();
  await expect(page.getByText('1,000 P', { exact: true })).toBeVisible();
  await page.getByRole('button', { name: '1,000원 쿠폰 교환하기' }).last().click();
  const dialog = page.getByRole('dialog');
  await dialog.getByRole('button', { name: '쿠폰 교환하기' }).dblclick();
  await expect(page.getByText('쿠폰 구매에 성공하셨어요.')).toBeVisible();
  expect(await backend.requests('/users/daily-check-in/coupons')).toHaveLength(1);
  await press('계속 쇼핑하기');
  await expect(page.getByRole('heading', { name: '타임특가' })).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(page.getByText('0 P', { exact: true })).toBeVisible();
  await page.keyboard.press('Escape');

  await desk.getByRole('button', { name: '캐시백 특가' }).click();
  await backend.heard('/items/deal-items-v2', 1);
  await page.getByRole('radio', { name: '식품' }).click();
  await backend.heard('/items/deal-items-v2', 2);
  await page.getByRole('radio', { name: '전체' }).click();
  await expect(page.getByRole('radio', { name: '전체' })).toBeChecked();
  const card = page.getByTestId('product-card').filter({ hasText: '캐시백' }).first();
  const points = (await card.textContent())!.match(/최소 ([\d,]+P)/)![1]!;
  const pages = await backend.requests('/items/deal-items-v2');
  expect(pages.map(({ query }) => query.categoryId)).toEqual(['-1', '3']);
  await card.click();
  await press('구매하고 캐시백 받기');
  await expect(payButton(page)).toContainText(`(${points} 환급)`);
  await payButton(page).click();
  await expect(page.getByText('캐시백 예정금액')).toBeVisible();

  const [order] = await ordersOf(backend);
  const { _id: orderId, teamDealId } = order as unknown as { _id: string; teamDealId: string };
  await backend.act({ do: 'join-team', teamDealId });
  await backend.act({ do: 'ship', orderId });
  await backend.act({ do: 'deliver', orderId });
  const link = 'zumivo://appLink?shareType=DailyCheckInCashBackHistoryScreen';
  await page.goto(`/?link=${encodeURIComponent(link)}`);
  await expect(page.getByText(`+ ${points}`)).toHaveCount(1);
  await expect(page.getByText(points.replace('P', ' P'), { exact: true })).toBeVisible();
});

test('points that a purchase has cost come back when it is cancelled', async ({
  page,
  backend,
}) => {
  const { _id: userId } = await backend.signIn(page, { phoneNumber: '01011112222' });
  await backend.act({ do: 'points', userId, points: 2000 });
  const open = (screen: string) =>
    page.goto(`/?link=${encodeURIComponent(`zumivo://appLink?screen=${screen}`)}`);
  const seesBalance = async (points: number) => {
    await open('CheckInCouponScreen');
    await expect(
      page.getByText(`${points.toLocaleString('en-US')} P`, { exact: true }),
    ).toBeVisible();
  };

  await open('DailyCheckInPointDeal');
  const offer = page.getByText(/^[\d,]+포인트로/).first();
  const cost = Number.parseInt((await offer.textContent())!.replace(',', ''), 10);
  await offer.click();
  await page.getByRole('button', { name: /2인 팀구매 열기/ }).click();
  await payButton(page).click();
  await expect.poll(async () => (await ordersOf(backend))[0]?.status).toBe('team-gathering');
  await seesBalance(2000 - cost);

  await open('MyOrderListScreen');
  await page.getByRole('button', { name: '취소하기' }).click();
  await page.getByRole('button', { name: '결제 취소하기' }).click();
  await expect
    .poll(async () => (await ordersOf(backend))[0]?.status)
    .toBe('canceled-team-gathering');
  await seesBalance(2000);
});
