import type { Page } from '@playwright/test';
import { friendsTeam } from '../backend/orders/friendsTeam';
import { plainProduct } from '../backend/seeds/plainProducts';
import { special } from '../backend/seeds/productList';
import { payButton } from './buyAlone';
import { type Backend, expect, startedBy, test } from './test';

const phoneNumber = '01011112222';
const longAgo = '2024-01-01T00:00:00.000Z';

interface Button {
  /** Where other buttons hold the same words. */
  name?: RegExp;
  /** What the order is, by the words of the button. */
  order: object;
}
const gathering = { status: 'team-gathering' };
const complete = { status: 'pre-shipping', isTeamDeal: true };
const withoutTeam = { status: 'pre-shipping', isTeamDeal: false };
const buttons = {
  '혼자 구매하기': { order: withoutTeam },
  '2인 팀구매 열기': { order: gathering },
  구매하기: { name: /원 ?구매하기/, order: complete },
  '님의 팀구매 참여하기': { order: complete },
  '팀에 참여하기': { order: complete },
  '구매하고 캐시백 받기': { order: withoutTeam },
  '바로 구매': { order: gathering },
  '그로비오 농작물 수확하기': { order: withoutTeam },
} satisfies Record<string, Button>;

interface Way {
  /** Opens the product's page, and gives what the buyer has read of the purchase on the way there. */
  open: (page: Page, backend: Backend) => Promise<Record<string, unknown>>;
  /** Whoever has joined in this week has a purchase bar of their own. */
  old: (keyof typeof buttons)[];
  new: (keyof typeof buttons)[];
  /** What a purchase alone is not promised, at a price of its own. */
  onlyInTeam?: true;
}

const numberIn = (text: string | null, before: string) =>
  Number(text?.match(new RegExp(`([\\d,]+)${before}`))?.[1]?.replaceAll(',', ''));
const screen = (name: string, params: object = {}) =>
  startedBy(
    `zumivo://appLink/?shareType=GeneralScreenNavigator&screen=${name}&params=${encodeURIComponent(JSON.stringify(params))}`,
  );
const firstCard = (page: Page, text: string) =>
  page.getByTestId('product-card').filter({ hasText: text }).first();

/** The price on the page, in a deal and without one. */
const priceOf = (page: Page) =>
  page.getByLabel('상품 할인가').or(page.getByText('할인가', { exact: true }).locator('..'));

const ways: Record<string, Way> = {
  'the list of cash back': {
    open: async (page) => {
      await page.goto(screen('DailyCheckInCashBackDealScreen'));
      // Its deal lasts all day.
      const card = firstCard(page, special.countdownDeal.title);
      const promised = numberIn(await card.textContent(), 'P');
      await card.click();
      return { cashback: promised };
    },
    old: ['구매하고 캐시백 받기'],
    new: ['구매하기', '혼자 구매하기'],
  },
  'a product seen before, with cash back': {
    open: async (page) => {
      const enteringComponent = 'CashbackItemScreen_visitedItems';
      const { _id: itemId } = special.countdownDeal;
      const params = { itemId, enteringComponent, type: 'cashbackDeal', cashbackItem: true };
      await page.goto(screen('ProductDetailScreen', params));
      // The time deal takes a fifth off 29,900 won.
      return { cashback: 6000 };
    },
    old: ['구매하고 캐시백 받기', '팀에 참여하기'],
    new: ['구매하기', '팀에 참여하기'],
  },
  'the list that takes points': {
    open: async (page) => {
      await page.goto(screen('DailyCheckInPointDeal'));
      const card = firstCard(page, '포인트로');
      const usedPoints = numberIn(await card.textContent(), '포인트로');
      await card.click();
      return { usedPoints };
    },
    old: ['2인 팀구매 열기', '혼자 구매하기'],
    new: ['구매하기', '혼자 구매하기'],
    onlyInTeam: true,
  },
  'the review event': {
    open: async (page) => {
      await page.goto(startedBy('zumivo://appLink?shareType=customerJourney&content=couponDeal'));
      await firstCard(page, '남았어요').click();
      return { itemInfo: { reviewEventCouponValue: 5000 } };
    },
    old: ['2인 팀구매 열기', '혼자 구매하기'],
    new: ['구매하기', '혼자 구매하기'],
  },
  'the brand week': {
    open: async (page) => {
      const { _id: itemId } = special.longTitle;
      await page.goto(
        screen('ProductDetailScreen', { itemId, initialComponent: 'Brand_Week_Sep2025_Top10' }),
      );
      await expect(page.getByText('고급비료 5개')).toBeVisible();
      await expect(page.getByText('물 1,000g')).toBeVisible();
      return { farm: { fertilizer: 5, water: 1000 } };
    },
    old: ['바로 구매'],
    new: ['바로 구매'],
  },
  'the first purchase': {
    open: async (page) => {
      await page.goto(screen('FirstConversionNudgeScreen'));
      await firstCard(page, '첫구매 특별가').click();
      return {};
    },
    old: ['2인 팀구매 열기'],
    new: ['구매하기'],
  },
  'the farming game': {
    open: async (page) => {
      await page.goto('/');
      await page.getByRole('button', { name: '그로비오', exact: true }).click();
      const game = page.frameLocator('iframe:visible').last();
      await game.getByRole('button', { name: '수확하기' }).click();
      await page.getByText('농장 수확 햇감자 3kg').first().click();
      return { crop: { itemType: 'potato' } };
    },
    old: ['그로비오 농작물 수확하기'],
    new: ['그로비오 농작물 수확하기'],
  },
  "a friend's link": {
    open: async (page, backend) => {
      const { teamDealId, link } = await friendsTeam(backend);
      await page.goto(startedBy(link));
      return { teamDealId };
    },
    old: ['님의 팀구매 참여하기'],
    new: ['구매하기'],
  },
};

for (const [way, { open, onlyInTeam, ...offered }] of Object.entries(ways))
  for (const who of ['old', 'new'] as const)
    for (const name of offered[who])
      test(`"${name}" keeps what ${way} promises to a${who === 'new' ? ' new' : 'n old'} member`, async ({
        page,
        backend,
      }) => {
        const { _id: userId } = await backend.signIn(page, {
          phoneNumber,
          ...(who === 'new' && { registeredAt: new Date().toISOString() }),
          permanentMarks: { FirstConversionNudge_activeStep: 42 },
          farm: {
            _id: 'farm',
            itemType: 'potato',
            createdAt: longAgo,
            finishedcompletedAt: longAgo,
            // Need not prove who they are.
            authenticateException: true,
          },
          growth: 100,
        });
        await backend.act({ do: 'points', userId, points: 50_000 });
        const promised = await open(page, backend);
        const { order: expected, ...button }: Button = buttons[name];
        const purchase = page.getByRole('button', { name, ...button }).first();
        await expect(purchase).toBeVisible();
        const price =
          numberIn(await purchase.textContent(), '원') ||
          numberIn(await priceOf(page).first().textContent(), '원');
        await purchase.click();
        const isAlone = name === '혼자 구매하기';
        if (isAlone) await page.getByRole('button', { name: '혼자 구매', exact: true }).click();
        await payButton(page).click();
        const orders = () => backend.readAs(phoneNumber, '/backend/orders');
        await expect.poll(orders).toMatchObject([{ ...expected, totalPrice: price }]);
        const [order] = await orders();
        const farm = await backend.readAs(phoneNumber, '/grovio-backend/games/local/state');
        expect({ ...order, farm }).toMatchObject(onlyInTeam && isAlone ? {} : promised);
      });

test('a cash back that has ended since is promised no more, and nobody is refused for it', async ({
  page,
  backend,
}) => {
  await backend.signIn(page, { phoneNumber, registeredAt: longAgo });
  const params = { itemId: plainProduct._id, type: 'cashbackDeal', cashbackItem: true };
  await page.goto(screen('ProductDetailScreen', params));
  await page.getByRole('button', { name: '2인 팀구매 열기' }).click();
  await expect(payButton(page)).toHaveAccessibleName(/원 결제하기$/);
  await payButton(page).click();
  await expect(page.getByText('팀구매 열기 성공!').first()).toBeVisible();
});

test('who left a purchase with cash back at checkout gets the same where it waits for payment', async ({
  page,
  backend,
}) => {
  await backend.signIn(page, { phoneNumber, registeredAt: longAgo });
  const promised = await ways['a product seen before, with cash back']!.open(page, backend);
  await page.getByRole('button', { name: '구매하고 캐시백 받기' }).click();
  await expect(payButton(page)).toBeVisible();
  await backend.heard('/orders/multiple');
  await page.goto('/');
  await page.getByRole('tab', { name: /내 정보/ }).click();
  await page.getByRole('button', { name: /^결제대기/ }).click();
  await page.getByRole('button', { name: '결제하기' }).click();
  await payButton(page).click();
  await expect
    .poll(() => backend.readAs(phoneNumber, '/backend/orders'))
    .toMatchObject([{ ...promised, ...withoutTeam }]);
});
