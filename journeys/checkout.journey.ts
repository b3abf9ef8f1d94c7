import type { ElementHandle, Page } from '@playwright/test';
import { dealOf } from '../backend/deals/deals';
import type { Product } from '../backend/seeds/Product';
import { checkout, goToCheckout, ordersOf, payButton, plainProducts, won } from './buyAlone';
import { friendsTeam } from './friendsTeam';
import { openProduct } from './openProduct';
import { type Backend, expect, openLink, test } from './test';

// One buyer lives in Seoul and pays by a NicePay card, the other on an island and by a Toss card.
const inSeoul = { phoneNumber: '01011112222' };
const onIsland = { phoneNumber: '01033334444' };

const [product, other] = plainProducts as [Product, Product];
const price = product.variants[0]!;

const ended = (page: Page) => page.getByRole('heading', { name: '구매 완료' });

/** Presses a button of the dialog that says this. The next one may say the same, so this one has to be gone. */
async function answer(page: Page, text: string, button: string) {
  const dialog = page.getByRole('dialog').filter({ hasText: text });
  const shown = await dialog.elementHandle();
  await dialog.getByRole('button', { name: button }).click();
  await shown!.waitForElementState('hidden');
}

async function expectAmount(page: Page, amount: number) {
  await expect(payButton(page)).toHaveAccessibleName(new RegExp(` ${won(amount)} 결제하기`));
  await expect(checkout(page).getByText('상품 결제 금액').locator('..')).toHaveText(
    `상품 결제 금액${won(amount)}`,
  );
}

/** The orders of the present user that the backend has taken money for. */
const paidOrders = async (backend: Backend) =>
  (await ordersOf(backend)).filter(({ status }) => status !== 'pre-pay');

test('a member buys by card, once, for the price on the button', async ({ page, backend }) => {
  await backend.signIn(page, inSeoul);
  await page.clock.install();
  await openProduct(page, product);
  await goToCheckout(page);
  await checkout(page).getByRole('button', { name: '수량 늘리기' }).click();
  const amount = price.individualPurchasePrice * 2;
  await expectAmount(page, amount);

  // Whoever goes on to their cards at once doesn't pay yet.
  const cards = checkout(page).getByRole('button', { name: /결제수단 관리/ });
  await payButton(page).evaluate(
    (pay: HTMLElement, next) => {
      pay.click();
      next.click();
    },
    (await cards.elementHandle()) as ElementHandle<HTMLElement>,
  );
  await page.clock.fastForward(1000);
  await page.getByRole('button', { name: '확인', exact: true }).click();

  const path = '/orders/nicepay-requests';
  await backend.rule({ path, hold: true });
  const payment = page.waitForRequest(`**${path}`);
  await payButton(page).dblclick();
  await payment;
  await expect(page.getByLabel('처리 중')).toBeVisible();
  await page.keyboard.press('Escape');
  await backend.clearRules();
  await expect(ended(page)).toBeVisible();
  const requests = await backend.heard(path);
  expect(requests.map(({ body }) => body.ordersList)).toMatchObject([
    [{ quantity: 2, totalPrice: amount }],
  ]);
  expect(await paidOrders(backend)).toMatchObject([
    { status: 'pre-shipping', totalPrice: amount, shippingFee: 0 },
  ]);
});

test('a guest signs in at checkout and goes on there with the option chosen', async ({
  page,
  backend,
}) => {
  const coloured = plainProducts.find(({ variants }) => variants.length > 1)!;
  await openProduct(page, coloured);
  const option = page.getByRole('radio').nth(1);
  await option.click();
  await expect(option).toBeChecked();
  await goToCheckout(page);
  await checkout(page).getByRole('button', { name: '카카오로 3초만에 시작하기' }).click();
  await page.getByRole('button', { name: /이보람/ }).click();

  const { _id, individualPurchasePrice } = coloured.variants[1]!;
  // With the coupon for whoever comes back as a member.
  await expectAmount(page, individualPurchasePrice - 2000 + 3000);
  await payButton(page).click();
  await expect(ended(page)).toBeVisible();
  expect(await paidOrders(backend)).toMatchObject([
    { selectedOption: { _id }, shippingFee: 3000, paymentInfo: { paymentMethodType: 'toss-pay' } },
  ]);
});

test('whoever joins a team gets the option chosen, and finds it again on the page', async ({
  page,
  backend,
}) => {
  const coloured = plainProducts.find(({ variants }) => variants.length > 1)!;
  await backend.signIn(page, inSeoul);
  await openProduct(page, coloured);
  const option = page.getByRole('radio').nth(1);
  await option.click();
  await page.getByRole('button', { name: '참여하기' }).first().click();
  const [registered] = await backend.heard('/orders/multiple');
  expect(registered!.body.newOrdersList).toMatchObject([
    { selectedOption: { _id: coloured.variants[1]!._id } },
  ]);
  await page.keyboard.press('Escape');
  await expect(checkout(page)).toHaveCount(0);
  await expect(option).toBeChecked();
});

const confirmations = '/orders/pre-payed-orders/confirmations/new';
const hitches: Record<
  string,
  {
    before: (backend: Backend) => Promise<unknown>;
    after: (page: Page, backend: Backend) => Promise<unknown>;
    paid: number;
  }
> = {
  'the card is refused': {
    before: (backend) =>
      backend.rule({
        path: '/orders/nicepay-requests',
        body: { status: 200, data: { data: { ResultCode: '1186' } } },
        times: 1,
      }),
    after: async (page) => {
      await answer(page, '해당 카드사 시스템 점검시간입니다.', '확인');
      await payButton(page).click();
      await expect(ended(page)).toBeVisible();
    },
    paid: 1,
  },
  'nobody can be reached': {
    before: (backend) => backend.rule({ path: confirmations, drop: true }),
    after: async (page, backend) => {
      await answer(page, '아직 결제되지 않았어요. 인터넷 연결을 확인', '확인');
      expect(await backend.requests('/orders/nicepay-requests')).toEqual([]);
      await backend.clearRules();
      await payButton(page).click();
      await expect(ended(page)).toBeVisible();
    },
    paid: 1,
  },
  'nobody answers any more': {
    before: async (backend) => {
      await backend.rule({ path: confirmations, body: { status: 200, data: false }, times: 1 });
      for (const path of ['/orders/nicepay-requests', confirmations])
        await backend.rule({ path, drop: true });
    },
    after: async (page, backend) => {
      await answer(page, '결제 결과를 확인하지 못했어요', '닫기');
      await payButton(page).click();
      await answer(page, '결제 결과를 확인하지 못했어요', '결제 결과 확인');
      await expect(page.getByText('결제 결과를 확인하지 못했어요')).toBeVisible();
      await backend.clearRules();
      await answer(page, '결제 결과를 확인하지 못했어요', '결제 결과 확인');
      // By now no bank can be at work on it any more.
      await backend.endDoubt(page);
      await answer(page, '결제 결과를 확인하지 못했어요', '결제 결과 확인');
      await answer(page, '결제되지 않은 주문이에요.', '확인');
      await payButton(page).click();
      await expect(ended(page)).toBeVisible();
    },
    paid: 1,
  },
  'it has been paid already': {
    before: (backend) =>
      backend.rule({
        path: confirmations,
        body: { status: 200, data: true },
      }),
    after: async (page) => {
      await answer(page, '이미 해당 주문은 결제가 완료되었습니다.', '확인');
      await expect(checkout(page)).toHaveCount(0);
    },
    paid: 0,
  },
  'the card was deleted on another phone': {
    before: async (backend) => {
      const { user } = await backend.act({ do: 'user', ...inSeoul });
      const ids = { paymentMethodId: 'new', bid: 'new', cardLastNumbers: '7777' };
      const card = { ...user.representativeCardInfo, ...ids };
      const record = { cardsInfo: [card], representativeCardInfo: card };
      await backend.act({ do: 'user', ...inSeoul, ...record });
    },
    after: async (page) => {
      await answer(page, '기존 카드 정보가 유효하지 않습니다.', '다음에');
      await expect(checkout(page).getByRole('radio', { name: '7777' })).toBeChecked();
      await payButton(page).click();
      await expect(ended(page)).toBeVisible();
    },
    paid: 1,
  },
  'another phone has given the order up': {
    before: async (backend) => {
      const [order] = await ordersOf(backend);
      const token = (await backend.heard('/orders')).at(-1)!.headers['x-access-token']!;
      await fetch(`${backend.origin}/backend/orders`, {
        method: 'DELETE',
        headers: { 'x-access-token': token, 'content-type': 'application/json' },
        body: JSON.stringify({ orderId: order!._id, cancelInfo: { canceledAt: new Date() } }),
      });
    },
    after: async (page) => {
      await answer(page, '이미 결제되었거나 취소된 주문이에요.', '확인');
      await payButton(page).click();
      await expect(ended(page)).toBeVisible();
    },
    paid: 1,
  },
  'the last piece has just gone': {
    before: (backend) => backend.act({ do: 'stock', itemId: product._id, left: 0 }),
    after: async (page) => {
      await answer(page, '해당 상품 주문량이 많아 품절되었습니다.', '확인');
      // The page knows it by now, or the buyer would go in circles.
      await expect(page.getByTestId('product-page').getByText('품절').first()).toBeVisible();
    },
    paid: 0,
  },
};
for (const [name, { before, after, paid }] of Object.entries(hitches))
  test(`${name}: the buyer is told, can go on, and pays once at most`, async ({
    page,
    backend,
  }) => {
    await backend.signIn(page, inSeoul);
    await openProduct(page, product);
    await goToCheckout(page);
    await expectAmount(page, price.individualPurchasePrice);
    await backend.heard('/orders/multiple');
    await before(backend);
    await payButton(page).click();
    await after(page, backend);
    expect(await paidOrders(backend)).toHaveLength(paid);
  });

test('a team that fills up meanwhile gives way to a new one', async ({ page, backend }) => {
  await backend.signIn(page, onIsland);
  const popular = plainProducts.find((each) => each.reviewCount >= 150 && !dealOf(each))!;
  const cheapest = Math.min(...popular.variants.map((each) => each.teamPurchasePrice));
  await openProduct(page, popular);
  // The first team is the shop's own.
  await page.getByRole('button', { name: '참여하기' }).nth(1).click();
  await expectAmount(page, cheapest + 3000);
  const [registered] = await backend.heard('/orders/multiple');
  const { teamDealId } = registered!.body.newOrdersList[0];
  await backend.act({ do: 'join-team', teamDealId });
  await payButton(page).click();
  await answer(page, '해당 팀구매는 마감되었어요.', '새 팀구매 시작');
  await payButton(page).click();
  await expect(ended(page)).toBeVisible();
  const [order, ...more] = await paidOrders(backend);
  expect(more).toEqual([]);
  expect(order).toMatchObject({ status: 'team-gathering', totalPrice: cheapest });
  expect(order).not.toMatchObject({ teamDealId });
});

for (const [way, open] of [
  ['', (page: Page) => openProduct(page, product)],
  [
    " by a friend's link",
    async (page: Page, backend: Backend) => page.goto((await friendsTeam(backend)).address),
  ],
] as const)
  test(`who is new${way} buys at once, also when another one has just taken the place`, async ({
    page,
    backend,
  }) => {
    const registeredAt = new Date().toISOString();
    await backend.signIn(page, { ...inSeoul, registeredAt });
    await open(page, backend);
    await expect(page.getByText('팀 없이 즉시 구매 가능')).toBeVisible();
    await page
      .getByRole('button', { name: /구매하기/ })
      .last()
      .click();
    const [registered] = await backend.heard('/orders/multiple');
    const { teamDealId, selectedOption } = registered!.body.newOrdersList[0];
    await expectAmount(page, selectedOption.teamPurchasePrice);
    await backend.act({ do: 'join-team', teamDealId });
    await payButton(page).click();
    await expect(page.getByRole('heading', { name: '구매 완료!' })).toBeVisible();
    expect(await paidOrders(backend)).toMatchObject([{ status: 'pre-shipping' }]);
  });

test('a pending order that arrives late at another checkout is not what the buyer pays for there', async ({
  page,
  backend,
}) => {
  await backend.signIn(page, inSeoul);
  await openProduct(page, product);
  await goToCheckout(page);
  await backend.heard('/orders/multiple');
  await page.goto('/');
  await page.getByRole('tab', { name: /내 정보/ }).click();
  await page.getByRole('button', { name: /^결제대기/ }).click();
  const path = '/users/link-received-info';
  await backend.rule({ path, hold: true, times: 1 });
  const answered = page.waitForResponse(`**${path}?*`);
  await page.getByRole('button', { name: '결제하기' }).click();
  await expect
    .poll(async () => (await backend.requests(path)).some(({ status }) => status === undefined))
    .toBe(true);

  await openLink(page, `zumivo://appLink/?shareType=itemShare&zumivoItemId=${other._id}`);
  await goToCheckout(page);
  await backend.clearRules();
  await answered;
  await expectAmount(page, other.variants[0]!.individualPurchasePrice);
  await payButton(page).click();
  await expect(ended(page)).toBeVisible();
  expect(await paidOrders(backend)).toMatchObject([{ itemInfo: { itemId: other._id } }]);
});

test('what a link opens above checkout leaves its cart alone', async ({ page, backend }) => {
  await backend.signIn(page, inSeoul);
  await openProduct(page, product);
  await goToCheckout(page);
  await checkout(page).getByRole('button', { name: '수량 늘리기' }).click();
  // At once, a link would be taken for the one before.
  let links = 0;
  const open = async (link: string) => {
    await backend.moveTo(new Date(Date.now() + 3000 * links++), page);
    await openLink(page, `zumivo://appLink/?shareType=${link}`);
  };
  const openOther = async () => {
    await open(`itemShare&zumivoItemId=${other._id}`);
    // The page below may recommend it as well.
    const name = page.getByTestId('product-page').getByText(other.title);
    await expect(name.filter({ visible: true }).first()).toBeVisible();
  };
  await openOther();
  await page.keyboard.press('Escape');
  await expectAmount(page, price.individualPurchasePrice * 2);

  await open('TenMinDealScreen');
  await expect(page.getByRole('heading', { name: '10분 핫딜' })).toBeVisible();
  await page.getByRole('button', { name: '뒤로 가기' }).filter({ visible: true }).last().click();
  await expectAmount(page, price.individualPurchasePrice * 2);

  // Bought from there, it is a purchase of its own.
  await openOther();
  await goToCheckout(page);
  await expectAmount(page, other.variants[0]!.individualPurchasePrice);
  await payButton(page).click();
  await expect(ended(page)).toBeVisible();
  expect(await paidOrders(backend)).toMatchObject([{ itemInfo: { itemId: other._id } }]);
});
