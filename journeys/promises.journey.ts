/*
 * Harvests a crop in the farming game, orders the product for it, and checks that the backend
 * stores an order with that crop at the price shown on the page. The loop defines the same test
 * twice, for a member from long ago and for one registered just now.
 */
import { payButton } from './buyAlone';
import { expect, test } from './test';

const phoneNumber = '01011112222';
const longAgo = '2024-01-01T00:00:00.000Z';

/** Whoever has joined in this week has a purchase bar of their own elsewhere. */
for (const [who, registeredAt] of [
  ['an old', longAgo],
  ['a new', new Date().toISOString()],
] as const)
  test(`"그로비오 농작물 수확하기" keeps what the farming game promises to ${who} member`, async ({
    page,
    backend,
  }) => {
    const crop = { itemType: 'potato' };
    await backend.signIn(page, {
      phoneNumber,
      registeredAt,
      // Need not prove who they are.
      farm: {
        ...crop,
        _id: 'farm',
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
    // The price is either labelled itself or stands next to a label, in which case the label's
    // parent contains it.
    const price = page
      .getByLabel('상품 할인가')
      .or(page.getByText('할인가', { exact: true }).locator('..'));
    // Removes everything but the digits, so a text such as "12,900원" becomes 12900.
    const amount = Number((await price.first().textContent())!.replace(/\D/g, ''));
    await page.getByRole('button', { name: '그로비오 농작물 수확하기' }).click();
    await payButton(page).click();
    await expect
      .poll(() => backend.readAs(phoneNumber, '/backend/orders'))
      .toMatchObject([{ status: 'pre-shipping', isTeamDeal: false, crop, totalPrice: amount }]);
  });
