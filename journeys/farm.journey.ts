import type { Page } from '@playwright/test';
import { goToCheckout, ordersOf, payButton, plainProduct } from './buyAlone';
import { expect, openLink, test } from './test';

const game = (page: Page) => page.frameLocator('iframe:visible').last();

/** Can pay at once, and has a crop that needs one more watering. */
const player = {
  phoneNumber: '01011112222',
  growth: 90,
  farm: { _id: 'farm', itemType: 'potato', createdAt: '2024-01-01T00:00:00.000Z' },
  isAdultAuthenticated: true,
};

test('a quest waters the crop, and a grown crop is sent home once', async ({ page, backend }) => {
  await page.clock.install();
  await backend.act({ do: 'bench' });
  await backend.signIn(page, player);
  await page.goto('/');
  await page.getByRole('button', { name: '그로비오', exact: true }).click();
  await expect(game(page).getByText('90%')).toBeVisible();

  await game(page).getByRole('button', { name: '더 싼 상품 찾기' }).click();
  await expect(page.getByText(/초간 구경하면 물 10g을 받아요/)).toBeVisible();
  await page.clock.fastForward('00:31');
  await expect(page.getByText('축하합니다! 그로비오에서 보상을 확인하세요!')).toBeVisible();
  // Only the page in the frame moves.
  await page.evaluate(() => window.history.back());

  await game(page).getByRole('button', { name: '물 주기' }).click();
  await game(page).getByRole('button', { name: '수확하기' }).click();
  await page.getByText('농장 수확 햇감자 3kg').first().click();
  await page.getByRole('button', { name: '그로비오 농작물 수확하기' }).click();
  await payButton(page).click();
  await expect(page.getByText('수확한 농작물을 집으로 보내드릴게요!')).toBeVisible();
  expect(await ordersOf(backend)).toMatchObject([{ status: 'pre-shipping' }]);

  await page.getByRole('button', { name: '그로비오', exact: true }).click();
  await game(page).getByRole('button', { name: '당근' }).click();
  await expect(game(page).getByText('0%', { exact: true })).toBeVisible();
  await game(page).getByText('페이지 시험대').click();
  await game(page).getByLabel('글').fill('#openGroviocarrot&key=used');
  await game(page).getByRole('button', { name: '주소에 붙이기' }).click();
  await expect(page.getByText(/일시적인 오류가 생겼어요/)).toBeVisible();
});

test('a harvest that is found late opens nothing over checkout', async ({ page, backend }) => {
  await backend.act({ do: 'bench' });
  await backend.signIn(page, { ...player, growth: 100 });
  await page.goto('/');
  await page.getByRole('button', { name: '그로비오', exact: true }).click();
  await backend.rule({ path: '/items/grovio-item-id', hold: true });
  await game(page).getByText('페이지 시험대').click();
  await game(page).getByLabel('글').fill('#openGroviopotato&key=grown');
  await game(page).getByRole('button', { name: '주소에 붙이기' }).click();
  await expect(page.locator('iframe:visible')).toHaveCount(0);

  await openLink(page, `zumivo://appLink/?shareType=itemShare&zumivoItemId=${plainProduct._id}`);
  await goToCheckout(page);
  await backend.clearRules();
  await backend.heard('/items/grovio-item-id');
  await payButton(page).click();
  await expect.poll(() => ordersOf(backend)).toMatchObject([{ status: 'pre-shipping' }]);
});

test('the newer farm page sends its players to missions, harvests and can be left', async ({
  page,
  backend,
}) => {
  await page.clock.install();
  await backend.signIn(page, { ...player, permanentMarks: { grovioFlag: 'v2' } });
  await page.goto('/');
  const openFarm = () => page.getByRole('button', { name: '그로비오', exact: true }).click();
  await openFarm();
  const quest = game(page).getByRole('button', { name: '타임특가 구경하기' });
  await quest.click();
  await expect(page.getByText(/초간 구경하면 물 10g을 받아요/)).toBeVisible();
  await page.clock.fastForward('00:31');
  // Another phone may have been paid for it: only the game knows.
  await expect(page.getByText('그로비오에서 보상을 확인하세요!', { exact: true })).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(quest).toBeDisabled();

  await game(page).getByRole('button', { name: '물 주기' }).click();
  await game(page).getByRole('button', { name: '나가기' }).click();
  await openFarm();
  await game(page).getByRole('button', { name: '수확하기' }).click();
  await expect(page.getByText('농장 수확 햇감자 3kg').first()).toBeVisible();
});

test('the local page opens a quest of the game with what the game would say', async ({ page }) => {
  await page.goto('/__local');
  const phone = page.frameLocator('iframe').first();
  await expect(phone.getByTestId('product-card').first()).toBeVisible();
  const field = page.getByPlaceholder('Open a link or a screen').first();
  await field.fill('GrovioSellerFarmPurchaseScreen: the farm of a seller');
  await field.press('Enter');
  await expect(phone.getByText('판매자 농장')).toBeVisible();
  await expect(phone.getByText(/초간 구경하면 물을 최대 20g/)).toBeVisible();
});
