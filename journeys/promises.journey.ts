import type { Page } from '@playwright/test';
import { special } from '../backend/seeds/productList';
import { payButton, plainProducts } from './buyAlone';
import { type Backend, expect, startedBy, test } from './test';

const phoneNumber = '01011112222';
const points = 50_000;

/** How each button is pressed, and which team its words promise. */
const buttons: Record<string, { team: object; isNudged?: true }> = {
  '혼자 구매하기': { team: { status: 'pre-shipping', isTeamDeal: false }, isNudged: true },
  '2인 팀구매 열기': { team: { status: 'team-gathering' } },
  // "팀 없이 즉시 구매 가능"
  '원 ?구매하기': { team: { status: 'pre-shipping', isTeamDeal: true } },
  '님의 팀구매 참여하기': { team: { status: 'pre-shipping', isTeamDeal: true } },
  '팀에 참여하기': { team: { status: 'pre-shipping', isTeamDeal: true } },
  '구매하고 캐시백 받기': { team: { status: 'pre-shipping', isTeamDeal: false } },
  '바로 구매': { team: { status: 'team-gathering' } },
};
const [alone, openTeam, atOnce, invited, listed, cashback, brandWeek] = Object.keys(buttons) as [
  string,
  string,
  string,
  string,
  string,
  string,
  string,
];

interface Way {
  /** Opens the product's page, and gives what the buyer has read of the purchase on the way there. */
  open: (page: Page, backend: Backend) => Promise<Record<string, unknown>>;
  /** Whoever has joined in this week has a purchase bar of their own. */
  old: string[];
  new: string[];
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

/** On its page, in a deal and without one. */
const priceOf = (page: Page) =>
  page.getByLabel('상품 할인가').or(page.getByText('할인가', { exact: true }).locator('..'));

const ways: Record<string, Way> = {
  'the list of cash back': {
    open: async (page) => {
      await page.goto(screen('DailyCheckInCashBackDealScreen'));
      const card = firstCard(page, '캐시백');
      const promised = numberIn(await card.textContent(), 'P');
      await card.click();
      return { cashback: promised };
    },
    old: [cashback],
    new: [atOnce, alone],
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
    old: [cashback, listed],
    new: [atOnce, listed],
  },
  'the list that takes points': {
    open: async (page) => {
      await page.goto(screen('DailyCheckInPointDeal'));
      const card = firstCard(page, '포인트로');
      const usedPoints = numberIn(await card.textContent(), '포인트로');
      await card.click();
      return { usedPoints };
    },
    old: [openTeam, alone],
    new: [atOnce, alone],
    onlyInTeam: true,
  },
  'the review event': {
    open: async (page) => {
      await page.goto(startedBy('zumivo://appLink?shareType=customerJourney&content=couponDeal'));
      await firstCard(page, '남았어요').click();
      return { itemInfo: { reviewEventCouponValue: 5000 } };
    },
    old: [openTeam, alone],
    new: [atOnce, alone],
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
    old: [brandWeek],
    new: [brandWeek],
  },
  'the first purchase': {
    open: async (page) => {
      await page.goto(screen('FirstConversionNudgeScreen'));
      await firstCard(page, '첫구매 특별가').click();
      return {};
    },
    old: [openTeam],
    new: [atOnce],
  },
  "a friend's link": {
    open: async (page, backend) => {
      const { _id } = plainProducts.find(({ reviewCount }) => reviewCount >= 150)!;
      const query = `{ product(_id: "${_id}") { teamDeals { _id createdAt creator { _id } } } }`;
      const answer = await fetch(`${backend.origin}/bff/graphql`, {
        method: 'POST',
        headers: { 'content-type': 'application/json' },
        body: JSON.stringify({ query }),
      });
      const [, team] = (await answer.json()).data.product.teamDeals;
      const link = `zumivo://appLink/?shareType=itemShare&zumivoItemId=${_id}&zumivoInvitorId=${team.creator._id}&zumivoTeamDealId=${team._id}`;
      await page.goto(startedBy(link));
      return { teamDealId: team._id };
    },
    old: [invited],
    new: [atOnce],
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
        });
        await backend.act({ do: 'points', userId, points });
        const promised = await open(page, backend);
        const button = page.getByRole('button', { name: new RegExp(name) }).first();
        await expect(button).toBeVisible();
        const price =
          numberIn(await button.textContent(), '원') ||
          numberIn(await priceOf(page).first().textContent(), '원');
        await button.click();
        const { team, isNudged } = buttons[name]!;
        if (isNudged) await page.getByRole('button', { name: '혼자 구매', exact: true }).click();
        await payButton(page).click();
        const orders = () => backend.readAs(phoneNumber, '/backend/orders');
        await expect.poll(orders).toMatchObject([{ ...team, totalPrice: price }]);
        const [order] = await orders();
        const farm = await backend.readAs(phoneNumber, '/grovio-backend/games/local/state');
        expect({ ...order, farm }).toMatchObject(onlyInTeam && isNudged ? {} : promised);
      });
