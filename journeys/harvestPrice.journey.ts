import { getPayButton } from './openCheckout';
import { expect, test } from './test';

const phoneNumber = '01011112222';
const longAgo = '2024-01-01T00:00:00.000Z';

for (const [memberType, registeredAt] of [
  ['existing', longAgo],
  ['new', new Date().toISOString()],
] as const)
  test(`${memberType} members pay the shown price for a harvest`, async ({ page, backend }) => {
    await backend.signIn(page, {
      phoneNumber,
      registeredAt,
      // With `authenticateException` the user doesn't have to verify their identity.
      farm: {
        _id: 'farm',
        itemType: 'potato',
        createdAt: longAgo,
        finishedcompletedAt: longAgo,
        authenticateException: true,
      },
      growth: 100,
    });
    await page.goto('/');
    await page.getByRole('button', { name: '그로비오', exact: true }).click();
    const game = page.frameLocator('iframe:visible').last();
    await game.getByRole('button', { name: '수확하기' }).click();
    await page.getByText('농장 수확 햇감자 3kg').first().click();
    const price = page
      .getByLabel('상품 할인가')
      .or(page.getByText('할인가', { exact: true }).locator('..'));
    const amount = Number((await price.first().textContent())!.replace(/\D/g, ''));
    await page.getByRole('button', { name: '그로비오 농작물 수확하기' }).click();
    await getPayButton(page).click();
    await expect(page.getByText('수확한 농작물을 집으로 보내드릴게요!')).toBeVisible();
    const [order] = await backend.fetchAs(phoneNumber, '/backend/orders');
    expect(order).toMatchObject({ status: 'pre-shipping', isTeamDeal: false, totalPrice: amount });
    const games = '/grovio-backend/games/general';
    expect(await backend.fetchAs(phoneNumber, `${games}/get-specific-ongoing-grovio-info`)).toEqual(
      {},
    );
    const latestGame = await backend.fetchAs(
      phoneNumber,
      `${games}/get-specific-info-from-latests`,
    );
    expect(latestGame).toMatchObject({ itemType: 'potato', orderId: order._id });
  });
