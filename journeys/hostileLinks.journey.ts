import type { Page } from '@playwright/test';
import { fixtureProducts } from '../backend/seeds/productList';
import { createScreenLink } from '../src/app/screenLinkInTest';
import { getPayButton } from './openCheckout';
import { expect, getLaunchUrl, openLink, test } from './test';

const scamText = '미납된 관세를 입금하세요';
const script = `javascript:top.stolen="${scamText}"`;

const expectVisible = (page: Page, words: string) =>
  expect(
    page.getByText(words).or(page.getByLabel(words)).filter({ visible: true }).first(),
  ).toBeVisible();

const home = '홈';
/**
 * What a malicious link tries, and what the user sees instead. Attacks that leave the user on the home screen come
 * first.
 */
const createAttacks = (
  origin: string,
): Record<string, [screen: string, params: object, sees: string]> => ({
  'a script as the URL of an ad': [
    'BrowsingCPCVAdScreen',
    { parsedData: { params: { url: [script] } } },
    home,
  ],
  'a trusted page with a command to open checkout': [
    'WebEventPage',
    { eventPageMapping: { redirectUrl: '/web/bench#toOrderMain.{}' } },
    home,
  ],
  'a foreign URL disguised as a path': [
    'WebScreen',
    { eventPageMapping: { redirectUrl: `/\t/${new URL(origin).hostname}:1/${scamText}` } },
    home,
  ],
  'a script as the URL of a live broadcast': [
    'VimzaScreen',
    { id: 1, liveUrl: [script] },
    '라이브 방송 정보를 불러올 수 없어요.',
  ],
  'a trusted page that redirects to a command to open checkout': [
    'WebEventPage',
    {
      eventPageMapping: {
        redirectUrl: `${origin}/gateway/pay/end?m_redirect_url=${encodeURIComponent(`${origin}/web/bench#toOrderMain.{}#toOrderMain.`)}`,
      },
    },
    '페이지를 불러오지 못했어요',
  ],
  'an invented order': [
    'OrderDetailScreen',
    { item: { _id: '1', itemInfo: { itemId: '1', itemTitle: scamText } } },
    '주문을 찾을 수 없어요',
  ],
  'an invented seller': [
    'SellerInfoScreen',
    { sellerInfo: { sellerDisplayName: scamText, contactNumber: scamText } },
    '판매자 정보',
  ],
  'the last step of deleting the account': ['Settings', { section: 'resign' }, '서비스 이용약관'],
  'a mission with an invented reward': [
    'WempaCompatibleMission',
    { missionName: scamText, missionType: 'browsing', rewardAmount: 1_000_000, defaultLeftTime: 1 },
    '뒤로 가기',
  ],
});

test("a malicious link can't show invented data, run scripts or skip steps", async ({
  page,
  backend,
}) => {
  await backend.signIn(page, { phoneNumber: '01088889999' });
  let links = 0;
  for (const [label, [screen, params, expectedText]] of Object.entries(
    createAttacks(backend.origin),
  ))
    await test.step(label, async () => {
      const link = createScreenLink(screen, params);
      // A second link within three seconds would count as a duplicate.
      await backend.setTime(new Date(Date.now() + links * 4000), page);
      if (links) await openLink(page, link);
      else await page.goto(getLaunchUrl(link));
      await backend.waitForRequests('/users/link-usages', ++links);
      await expectVisible(page, expectedText);
      await expect(page.getByText(scamText)).toHaveCount(0);
      await expect(page.getByText('정말 탈퇴하시겠습니까?')).toHaveCount(0);
      expect(await page.evaluate(() => 'stolen' in window)).toBe(false);
      if (expectedText === home) await expect(page.locator('iframe')).toHaveCount(0);
    });
});

test('checkout asks for proof of age when a web page opens it with an adult product', async ({
  page,
  backend,
}) => {
  await backend.signIn(page);
  const eventPageMapping = { redirectUrl: `${backend.origin}/web/bench` };
  await page.goto(getLaunchUrl(createScreenLink('WebEventPage', { eventPageMapping })));
  const playground = page.frameLocator('iframe:visible').last();
  const order = { props: { itemId: fixtureProducts.ageLimited._id, eventPageMapping: 'event' } };
  await playground
    .getByLabel('글')
    .fill(`#toOrderMain.${encodeURIComponent(JSON.stringify(order))}`);
  await playground.getByRole('button', { name: '주소에 붙이기' }).click();
  await getPayButton(page).click();
  await expect(page.getByRole('dialog')).toContainText('본인인증 후 구매할 수 있어요.');
});
