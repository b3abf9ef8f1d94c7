import type { Page } from '@playwright/test';
import { special } from '../backend/seeds/productList';
import { payButton } from './buyAlone';
import { expect, startedBy, test } from './test';

const lie = '미납된 관세를 입금하세요';
const script = `javascript:top.stolen="${lie}"`;
const linkTo = (screen: string, params: object) =>
  `zumivo://appLink/?shareType=GeneralScreenNavigator&screen=${screen}&params=${encodeURIComponent(JSON.stringify(params))}`;

const sees = (page: Page, words: string) =>
  expect(
    page.getByText(words).or(page.getByLabel(words)).filter({ visible: true }).first(),
  ).toBeVisible();

/** What a stranger's link wants, and what the user sees in its place: the home where nothing opens. */
const home = '홈';
const attacks: Record<string, (origin: string) => [screen: string, params: object, sees: string]> =
  {
    'a script as the page of a live broadcast': () => [
      'VimzaScreen',
      { id: 1, liveUrl: [script] },
      '라이브 방송 정보를 불러올 수 없어요.',
    ],
    'a script as an advertisement': () => [
      'BrowsingCPCVAdScreen',
      { parsedData: { params: { url: [script] } } },
      home,
    ],
    'a page of ours that is told to fill the checkout': () => [
      'WebEventPage',
      { eventPageMapping: { redirectUrl: '/web/bench#toOrderMain.{}' } },
      home,
    ],
    'a page of ours that leads on to such an order': (origin) => [
      'WebEventPage',
      {
        eventPageMapping: {
          redirectUrl: `${origin}/gateway/pay/end?m_redirect_url=${encodeURIComponent(`${origin}/web/bench#toOrderMain.{}#toOrderMain.`)}`,
        },
      },
      '페이지를 불러오지 못했어요',
    ],
    'a foreign page that looks like a path': (origin) => [
      'WebScreen',
      { eventPageMapping: { redirectUrl: `/\t/${new URL(origin).hostname}:1/${lie}` } },
      home,
    ],
    'an invented order': () => [
      'OrderDetailScreen',
      { item: { _id: '1', itemInfo: { itemId: '1', itemTitle: lie } } },
      '주문을 찾을 수 없어요',
    ],
    'an invented seller': () => [
      'SellerInfoScreen',
      { sellerInfo: { sellerDisplayName: lie, contactNumber: lie } },
      '판매자 정보',
    ],
    'the last question before the account is deleted': () => [
      'Settings',
      { section: 'resign' },
      '서비스 이용약관',
    ],
    'a mission that pays what the link says': () => [
      'WempaCompatibleMission',
      { missionName: lie, missionType: 'browsing', rewardAmount: 1_000_000, defaultLeftTime: 1 },
      '뒤로 가기',
    ],
  };

for (const [what, attack] of Object.entries(attacks)) {
  test(`a link does not open ${what}`, async ({ page, backend }) => {
    await backend.signIn(page, { phoneNumber: '01088889999' });
    const [screen, params, shown] = attack(backend.origin);
    await page.goto(startedBy(linkTo(screen, params)));
    await backend.heard('/users/link-usages');
    await sees(page, shown);
    await expect(page.getByText(lie)).toHaveCount(0);
    await expect(page.getByText('정말 탈퇴하시겠습니까?')).toHaveCount(0);
    if (shown === home) await expect(page.locator('iframe')).toHaveCount(0);
    expect(await page.evaluate(() => 'stolen' in window)).toBe(false);
  });
}

test('a product for adults asks for proof of age when a link leads to it', async ({
  page,
  browser,
  backend,
}) => {
  const { _id: itemId, title } = special.ageLimited;
  const link = startedBy(linkTo('ProductDetailScreen', { itemId }));
  const ask = (who: Page) => who.getByRole('button', { name: '확인하기' }).click();
  await backend.signIn(page);
  await page.goto(link);
  await ask(page);
  await page.getByRole('dialog').getByRole('button', { name: '확인' }).click();
  await sees(page, '간편 본인인증');
  await expect(page.getByText(title)).toHaveCount(0);

  const adult = await (await browser.newContext()).newPage();
  await backend.signIn(adult, { isAdultAuthenticated: true });
  await adult.goto(backend.origin + link);
  await ask(adult);
  await adult.getByRole('dialog').getByRole('button', { name: '확인' }).click();
  await expect(adult.getByLabel('상품 이름', { exact: true })).toHaveText(title);
  await adult.context().close();
});

test('checkout asks for proof of age when a page has put a product for adults into the cart', async ({
  page,
  backend,
}) => {
  await backend.signIn(page);
  const eventPageMapping = { redirectUrl: `${backend.origin}/web/bench` };
  await page.goto(startedBy(linkTo('WebEventPage', { eventPageMapping })));
  const bench = page.frameLocator('iframe:visible').last();
  const order = { props: { itemId: special.ageLimited._id, eventPageMapping: 'event' } };
  await bench.getByLabel('글').fill(`#toOrderMain.${encodeURIComponent(JSON.stringify(order))}`);
  await bench.getByRole('button', { name: '주소에 붙이기' }).click();
  await payButton(page).click();
  await expect(page.getByRole('dialog')).toContainText('본인인증 후 구매할 수 있어요.');
});

test('a buyer sends no foreign link that another member has stored for their team', async ({
  page,
  backend,
}) => {
  const phoneNumber = '01088889999';
  await backend.signIn(page, { phoneNumber });
  const orders = await backend.readAs(phoneNumber, '/backend/orders');
  const order = orders.find(({ status }: { status: string }) => status === 'team-gathering');
  order.teamDealInfo.masterShareLink = 'https://evil.example/team';
  order.teamDealInfo.restartedAt = new Date().toISOString();
  await backend.rule({ path: '/orders', body: { status: 200, data: orders } });
  const { itemId } = order.itemInfo;
  await page.goto(startedBy(linkTo('ProductDetailScreen', { itemId })));
  await page.getByLabel('공유').click();
  const message = page.getByText(/님과 함께 구매하면/);
  await expect(message).toContainText(`${backend.origin}/links/`);
  await expect(message).not.toContainText('evil');
});
