/*
 * Runs the app in a browser and checks how it gets along with the web pages it shows in iframes.
 * The tests act inside the last visible iframe, then look at what that page received or at what
 * the app around it shows. The app and its iframes add to one browser history, so the waits
 * between steps matter: a step back or a tap must not start while an earlier page is still on its
 * way out.
 */
import type { Page } from '@playwright/test';
import { createScreenExamples } from '../backend/pages/screenExamples';
import { koreanDateOf } from '../backend/seeds/koreanDays';
import { products } from '../backend/seeds/productList';
import { expect, getLaunchUrl, test } from './test';

/**
 * Locators search again at each use, so this finds whichever visible iframe is last in the
 * document at that moment. Once a sheet with its own iframe is open, the same call reaches the
 * sheet and no longer the page below it.
 */
const getPlayground = (page: Page) => page.frameLocator('iframe:visible').last();
const getReceived = (page: Page) => getPlayground(page).getByLabel('받은 것');
/** Avoids `page.goBack()`, which can time out if only the iframe navigates. */
const goBackInBrowser = (page: Page) => page.evaluate(() => window.history.back());
/**
 * Fills the text field, then the chosen button decides what happens to the text: '메시지 보내기' sends
 * it as a message, '이동하기' takes it as the address to go to.
 */
async function sendText(page: Page, button: string, text: string) {
  await getPlayground(page).getByLabel('글').fill(text);
  await getPlayground(page).getByRole('button', { name: button }).click();
}

test("a web page gets the user's data only while its origin is trusted", async ({
  page,
  backend,
}) => {
  const { _id } = await backend.signIn(page);
  await backend.simulate('bench');
  await page.goto('/');
  await page.getByRole('button', { name: '이벤트', exact: true }).click();
  await sendText(page, '메시지 보내기', '{"type":"ready"}');
  await expect(getReceived(page)).toContainText(`"userId":"${_id}"`);

  // Another port is enough for another origin: port 4000 becomes 4001 on the same host. The origin
  // has to end in its port number, otherwise nothing is replaced.
  const foreign = backend.origin.replace(/\d+$/, (port) => String(Number(port) + 1));
  await sendText(page, '이동하기', `${foreign}/web/bench`);
  // The page before has shown the id, so this waits until its content is gone before the foreign
  // page sends anything.
  await expect(getReceived(page)).not.toContainText(_id);
  await sendText(page, '메시지 보내기', '{"type":"ready"}');
  await sendText(page, '메시지 보내기', '{"type":"REQ_getUserInfo","id":1}');
  // The refusal has to arrive first. Without it, the id could be missing merely because no answer
  // has come yet.
  await expect(getReceived(page)).toContainText('"success":false');
  await expect(getReceived(page)).not.toContainText(_id);

  await goBackInBrowser(page);
  await expect.poll(() => page.frames().at(-1)!.url()).not.toContain(foreign);
  await expect(getReceived(page)).toContainText('User-Agent');
  await sendText(page, '메시지 보내기', '{"type":"REQ_getUserInfo","id":2}');
  await expect(getReceived(page)).toContainText(`"userId":"${_id}"`);
  await goBackInBrowser(page);
  await expect(page.getByRole('tab', { name: '홈' })).toBeVisible();
  await expect(page.locator('iframe')).toHaveCount(0);
});

test('after a sheet with web pages has closed, the back button skips the pages of the sheet', async ({
  page,
  backend,
}) => {
  await backend.signIn(page);
  await backend.simulate('bench');
  await page.goto('/');
  await page.getByRole('button', { name: '이벤트', exact: true }).click();
  const sheet = page.getByRole('dialog', { name: '웹페이지' });
  const getFrameUrl = () => page.frames().at(-1)!.url();
  // Marks the bench page with a name in its query, so that history entries can be told apart:
  // 'second' leads to an address ending in `bench?second`, which `/second$/` matches. The last
  // wait ensures that the new page has content before the caller goes on.
  const moveTo = async (name: string) => {
    await sendText(page, '이동하기', `${backend.origin}/web/bench?${name}`);
    await expect.poll(getFrameUrl).toMatch(new RegExp(`${name}$`));
    await expect(getReceived(page)).toContainText('User-Agent');
  };
  await moveTo('second');
  await getPlayground(page).getByRole('button', { name: 'navigateToItemDetail' }).click();
  await expect(page.getByLabel('상품 이름', { exact: true })).toBeVisible();
  await goBackInBrowser(page);
  await expect(page.getByTestId('product-page')).toHaveCount(0);
  await expect.poll(getFrameUrl).toMatch(/second$/);

  await expect(getReceived(page)).toContainText('User-Agent');
  await getPlayground(page)
    .getByRole('button', { name: 'openBottomSheet', exact: true })
    .last()
    .click();
  await expect(sheet).toBeVisible();
  // The three frames are the main one, the event page and the page in the sheet. `moveTo` uses the
  // last iframe, so without this wait it could still move the page below the sheet.
  await expect.poll(() => page.frames().length).toBe(3);
  await moveTo('third');
  await moveTo('fourth');
  await sheet.getByRole('button', { name: '닫기' }).last().click();
  await expect(sheet).toHaveCount(0);

  await expect.poll(getFrameUrl).toMatch(/second$/);
  // One step back has to leave 'second', and the next has to reach the home tab. 'third' and
  // 'fourth' were visited in the sheet and must not use up any of these steps.
  await goBackInBrowser(page);
  await expect.poll(getFrameUrl).not.toMatch(/second$/);
  await goBackInBrowser(page);
  await expect(page.getByRole('tab', { name: '홈' })).toBeVisible();
  await expect(page.locator('iframe')).toHaveCount(0);
});

test('going back from a product returns to the deal page', async ({ page, backend }) => {
  await backend.signIn(page);
  await page.goto('/');
  await page.getByRole('tab', { name: '기획전' }).click();
  const product = getPlayground(page).locator('.tile').first();
  const title = await product.locator('span').innerText();
  await product.click();
  await expect(page.getByLabel('상품 이름', { exact: true })).toHaveText(title);
  await page.goBack();
  await expect(product).toBeVisible();
});

test('viewing products until the countdown ends earns a reward in a mini-service', async ({
  page,
  backend,
}) => {
  // The fake clock has to be in place before the app starts its timers. `runFor` later fires them
  // in turn for 31 seconds, so the countdown runs without real waiting.
  await page.clock.install();
  await backend.signIn(page);
  await page.goto('/');
  await page.getByText('케쇼', { exact: true }).click();
  await getPlayground(page).getByText('상품 구경하고 보상 받기').click();
  await expect(page.getByTestId('product-card').filter({ visible: true }).first()).toBeVisible();
  await page.clock.runFor('00:31');
  await expect(page.getByText('축하합니다! 케쇼에서 보상을 확인하세요!')).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(getPlayground(page).getByText('받은 보상 1개')).toBeVisible();
  await page.keyboard.press('Escape');
  await page.getByRole('dialog').getByRole('button', { name: '종료' }).click();
  await expect(page.getByRole('tab', { name: '홈' })).toBeVisible();
});

test("a paid episode is shown and can't be bought again", async ({ page, backend }) => {
  await backend.signIn(page);
  await page.goto(getLaunchUrl('zumivo://appLink?shareType=Wempa_episode'));
  const next = getPlayground(page).getByRole('button', { name: '다음 화 미리보기 300원' });
  await next.click();
  await getPlayground(page).getByRole('button', { name: '결제하기' }).click();
  await page.getByRole('dialog', { name: '결제 완료' }).getByRole('button').click();
  await expect(getPlayground(page).getByRole('heading', { name: '2화' })).toBeVisible();
  await expect(next).toHaveCount(0);
});

test('a tap in the hourly deals of the farm opens the tapped product', async ({
  page,
  backend,
}) => {
  const examples = createScreenExamples({ all: products }, '');
  // At this hour an hourly deal is open. Some minutes later, because the list changes shortly after the full hour.
  await backend.setTime(`${koreanDateOf(new Date())}T20:05:00+09:00`, page);
  // Users without a farm would see an alert.
  const farm = { _id: 'farm', itemType: 'potato', createdAt: '2024-01-01T00:00:00.000Z' };
  await backend.signIn(page, { farm });
  await backend.simulate('bench');
  await page.goto('/');
  await page.getByRole('button', { name: '이벤트', exact: true }).click();
  const title = page.getByLabel('상품 이름', { exact: true });
  // Takes plain buttons as well as marked product cards, as long as they show a price of at least
  // four digits. In 12,900원 the pattern matches '2,900원', while 900원 alone doesn't count.
  const card = page
    .getByTestId('product-card')
    .or(page.getByRole('button'))
    .filter({ hasText: /\d,\d{3}원/, hasNotText: '소진되었어요', visible: true })
    .first();
  for (const screen of ['GrovioTimeDealScreenNew', 'GrovioQuestLinkTimeDeal'])
    await test.step(screen, async () => {
      const { params } = examples.find((each) => each.screen === screen)!;
      const payload = { screen, params };
      await sendText(page, '메시지 보내기', JSON.stringify({ type: 'navigateToScreen', payload }));
      // Keeps this card, because the first card of the list can change while the test runs.
      const pressedCard = (await card.elementHandle())!;
      const cardText = await pressedCard.innerText();
      // Retries, because some lists ignore taps in quick succession.
      await expect(async () => {
        // An earlier tap may have worked although the title took longer than a second. The card is
        // tapped again only while it is visible, otherwise the retry just waits for the title.
        if (await pressedCard.isVisible()) await pressedCard.click({ timeout: 1000 });
        await expect(title).toBeVisible({ timeout: 1000 });
      }).toPass();
      expect(cardText).toContain(await title.innerText());
      await page.keyboard.press('Escape');
      await expect(title).toHaveCount(0);
      await page.keyboard.press('Escape');
      // Waits until the list has closed, so that the next step doesn't tap its cards.
      await expect(card).toHaveCount(0);
    });
});
