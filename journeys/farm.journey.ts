import { resolve } from 'node:path';
import type { Page } from '@playwright/test';
import { plainProduct, plainProducts } from '../backend/deals/plainProducts';
import { createDeliveredOrder } from './createDeliveredOrder';
import { continueToCheckout, fetchOrders, getPayButton } from './openCheckout';
import { confirm } from './signIn';
import { expect, openLink, test } from './test';

const getGame = (page: Page) => page.frameLocator('iframe:visible').last();
const openFarm = (page: Page) =>
  page.getByRole('button', { name: '그로비오', exact: true }).click();

const photo = resolve(__dirname, '../assets/images/Icons/Camera.png');
const phoneNumber = '01011112222';
const crop = { _id: 'farm', itemType: 'potato', createdAt: '2024-01-01T00:00:00.000Z' };
const ripeCrop = { ...crop, finishedcompletedAt: '2024-03-01T00:00:00.000Z' };
/** A player whose crop is ripe after one more watering. The harvest needs no identity verification. */
const player = { phoneNumber, growth: 90, farm: { ...crop, authenticateException: true } };

const harvestButton = (page: Page) =>
  page.getByRole('button', { name: '그로비오 농작물 수확하기' });
async function openCrop(page: Page) {
  await getGame(page).getByRole('button', { name: '수확하기' }).click();
  await page.getByText('농장 수확 햇감자 3kg').first().click();
}
async function proveIdentity(page: Page) {
  await getGame(page).getByLabel('휴대폰 번호').fill(phoneNumber);
  await getGame(page).getByRole('button', { name: '인증하기' }).click();
  await confirm(page, '본인 인증에 성공했어요.');
}

test('a crop grows when it is watered, and the harvest can be ordered', async ({
  page,
  backend,
}) => {
  await backend.signIn(page, { phoneNumber });
  await page.goto('/');
  await openFarm(page);
  await getGame(page).getByRole('button', { name: '감자' }).click();
  const water = async (growths: number[]) => {
    for (const growth of growths) {
      await getGame(page).getByRole('button', { name: '물 주기' }).click();
      await expect(getGame(page).getByText(`${growth}%`, { exact: true })).toBeVisible();
    }
  };
  await water([10, 20, 30]);

  await getGame(page).getByRole('button', { name: '새친구 상점' }).click();
  await page.getByRole('button', { name: /^1번째 상품/ }).click();
  await continueToCheckout(page);
  await getPayButton(page).click();
  await expect.poll(() => fetchOrders(backend)).toMatchObject([{ status: 'pre-shipping' }]);
  await page.goto('/');
  await openFarm(page);
  await water([40, 50, 60, 70, 80, 90, 100]);

  await openCrop(page);
  await confirm(page, '본인인증이 안 된 계정이에요');
  // Canceling the identity verification returns to the home screen.
  await page.keyboard.press('Escape');
  await confirm(page, '본인 인증을 중단하시겠습니까?');
  await expect(page.getByTestId('product-card').first()).toBeVisible();
  await expect(harvestButton(page)).toHaveCount(0);
  await openFarm(page);
  await openCrop(page);
  await confirm(page, '본인인증이 안 된 계정이에요');
  await proveIdentity(page);
  await harvestButton(page).click();
  await getPayButton(page).click();
  await expect(page.getByText('수확한 농작물을 집으로 보내드릴게요!')).toBeVisible();
});

test('with `authenticateUsers`, users verify their identity before they choose a product for their grown crop', async ({
  page,
  backend,
}) => {
  const toggles = [{ authenticateUsers: true, abRatio: [0, 100] }];
  await backend.simulate('toggles', { toggles });
  await backend.signIn(page, { phoneNumber, growth: 100, farm: ripeCrop });
  await page.goto('/');
  await openFarm(page);
  await getGame(page).getByRole('button', { name: '수확하기' }).click();
  await page.getByRole('button', { name: '인증하기' }).click();
  await proveIdentity(page);
  await page.getByText('농장 수확 햇감자 3kg').first().click();
  await harvestButton(page).click();
  await expect(getPayButton(page)).toBeVisible();
});

test('each review with a photo earns water, even if crediting the water failed at first', async ({
  page,
  backend,
}) => {
  // Groceries, because the review form for clothes asks for the user's sizes first.
  const [first, second] = plainProducts.filter(({ largeCategoryId }) => largeCategoryId === 3);
  const orders = [
    await createDeliveredOrder(backend, first!),
    await createDeliveredOrder(backend, second!),
  ];
  await backend.simulate('bench');
  await backend.signIn(page, { ...player, orders });
  await page.goto('/');
  await openFarm(page);
  const enteringComponent = 'Grovio_PhotoReviewScreen';
  const photoReviewItemsInfo = (await fetchOrders(backend)).map((order) => {
    return { ...order, orderId: order._id, isRewarded: false, enteringComponent };
  });
  const message = { type: 'photoReviewItemsInfo', purchaseData: { photoReviewItemsInfo } };
  await getGame(page).getByText('페이지 시험대').click();
  await getGame(page).getByLabel('글').fill(JSON.stringify(message));
  await getGame(page).getByRole('button', { name: '메시지 보내기' }).click();

  const button = (name: string) => page.getByRole('button', { name, exact: true });
  const review = async () => {
    await button('사진 후기 작성하고 물 500g 받기').first().click();
    const fileChooser = page.waitForEvent('filechooser');
    await button('사진 업로드').click();
    await (await fileChooser).setFiles(photo);
    for (const stars of ['판매자 만족도', '상품 만족도'])
      await page
        .getByRole('radiogroup', { name: stars })
        .getByRole('radio', { name: '5점' })
        .click();
    await page.getByLabel('구매 후기', { exact: true }).fill('아주 맛있어요. '.repeat(8));
    await button('구매 후기 작성 완료').click();
  };
  const completedButton = button('리뷰 작성 완료. 그로비오에서 보상을 받아주세요');
  const path = '/games/photo-review/water';
  await backend.rule({ path, status: 500, times: 1 });
  await review();
  await confirm(page, '물을 받았는지 확인하지 못했어요');
  await expect(completedButton).toHaveCount(0);
  await button('물 500g 다시 받기').click();
  await expect(completedButton).toHaveCount(1);
  await review();
  await expect(completedButton).toHaveCount(2);
  await completedButton.first().click();
  await expect(getGame(page).getByText('물 1,000g ·')).toBeVisible();
});

test('a user can harvest a ripe crop but not an unripe one', async ({ page, backend }) => {
  await page.clock.install();
  await backend.simulate('bench');
  await backend.signIn(page, player);
  await page.goto('/');
  await openFarm(page);
  await expect(getGame(page).getByText('90%')).toBeVisible();

  await getGame(page).getByRole('button', { name: '더 싼 상품 찾기' }).click();
  await expect(page.getByText(/초간 구경하면 물 10g을 받아요/)).toBeVisible();
  await page.clock.fastForward('00:31');
  await expect(page.getByText('축하합니다! 그로비오에서 보상을 확인하세요!')).toBeVisible();
  // Avoids `page.goBack()`, which can time out if only the iframe navigates.
  await page.evaluate(() => window.history.back());

  await getGame(page).getByRole('button', { name: '물 주기' }).click();
  await openCrop(page);
  await harvestButton(page).click();
  await getPayButton(page).click();
  await expect(page.getByText('수확한 농작물을 집으로 보내드릴게요!')).toBeVisible();
  await expect.poll(() => fetchOrders(backend)).toMatchObject([{ status: 'pre-shipping' }]);

  await openFarm(page);
  await getGame(page).getByRole('button', { name: '당근' }).click();
  await expect(getGame(page).getByText('0%', { exact: true })).toBeVisible();
  await getGame(page).getByText('페이지 시험대').click();
  await getGame(page).getByLabel('글').fill('#openGroviocarrot&key=used');
  await getGame(page).getByRole('button', { name: '주소에 붙이기' }).click();
  // The app polls for some seconds before it shows the error.
  await expect(page.getByText(/일시적인 오류가 생겼어요/)).toBeVisible({ timeout: 30_000 });
});

test("a harvest that loads late doesn't interrupt checkout", async ({ page, backend }) => {
  await backend.simulate('bench');
  await backend.signIn(page, { ...player, growth: 100 });
  await page.goto('/');
  await openFarm(page);
  await backend.rule({ path: '/items/grovio-item-id', hold: true });
  await getGame(page).getByText('페이지 시험대').click();
  await getGame(page).getByLabel('글').fill('#openGroviopotato&key=grown');
  await getGame(page).getByRole('button', { name: '주소에 붙이기' }).click();
  await expect(page.locator('iframe:visible')).toHaveCount(0);

  await openLink(page, `zumivo://appLink/?shareType=itemShare&zumivoItemId=${plainProduct._id}`);
  await continueToCheckout(page);
  await backend.clearRules();
  await backend.waitForRequests('/items/grovio-item-id');
  await getPayButton(page).click();
  await expect.poll(() => fetchOrders(backend)).toMatchObject([{ status: 'pre-shipping' }]);
});

test('the second version of the farm page opens quests and the harvest', async ({
  page,
  backend,
}) => {
  await page.clock.install();
  await backend.signIn(page, { ...player, permanentMarks: { grovioFlag: 'v2' } });
  await page.goto('/');
  await openFarm(page);
  const quest = getGame(page).getByRole('button', { name: '타임특가 구경하기' });
  await quest.click();
  await expect(page.getByText(/초간 구경하면 물 10g을 받아요/)).toBeVisible();
  await page.clock.fastForward('00:31');
  // The game's page claims the reward, so the app doesn't know the result.
  await expect(page.getByText('그로비오에서 보상을 확인하세요!', { exact: true })).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(quest).toBeDisabled();

  await getGame(page).getByRole('button', { name: '물 주기' }).click();
  await getGame(page).getByRole('button', { name: '나가기' }).click();
  await openFarm(page);
  await getGame(page).getByRole('button', { name: '수확하기' }).click();
  await expect(page.getByText('농장 수확 햇감자 3kg').first()).toBeVisible();
});

test('the page `/__local` opens a screen with example params', async ({ page }) => {
  await page.goto('/__local');
  const phone = page.frameLocator('iframe').first();
  await expect(phone.getByTestId('product-card').first()).toBeVisible();
  const field = page.getByPlaceholder('Open a link or a screen').first();
  await field.fill('GrovioSellerFarmPurchaseScreen: the farm of a seller');
  await field.press('Enter');
  await expect(phone.getByText('판매자 농장')).toBeVisible();
  await expect(phone.getByText(/초간 구경하면 물을 최대 20g/)).toBeVisible();
});
