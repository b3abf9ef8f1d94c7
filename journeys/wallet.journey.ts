/*
 * Drives checkout through its payment methods: a card and an address added on the way, a
 * discounted KakaoPay payment that is canceled and retried, and a KakaoPay request that is
 * approved after the user has moved on. Each test signs in before it opens checkout, because the
 * token is stored during a page load. Backend rules are likewise set before the tap they should
 * affect. The tests end by comparing the screen with the orders in the backend.
 */
import type { Page } from '@playwright/test';
import { plainProduct } from '../backend/deals/plainProducts';
import { payAtKakaoPageInTest } from '../backend/payments/payAtKakaoPageInTest';
import {
  continueToCheckout,
  fetchOrders,
  formatWon,
  getCheckout,
  getPayButton,
  openCheckout,
} from './openCheckout';
import { expect, openLink, test } from './test';

const { individualPurchasePrice } = plainProduct.variants[0]!;

/**
 * A string must equal the whole name, so '확인' does not also find '결제 결과 확인'. A regular expression
 * may match a part.
 */
const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: typeof name === 'string' });
const radio = (page: Page, name: string | RegExp) => page.getByRole('radio', { name });
/**
 * The locator is resolved anew at each use, so it still works after KakaoPay's page has been
 * closed and reopened.
 */
const getKakaoPay = (page: Page) => page.frameLocator('iframe').last();
/**
 * Waits until the dialog is gone, so that the next step cannot hit a dialog that is still closing.
 */
async function confirm(page: Page, text: string, buttonName = '확인') {
  const dialog = page.getByRole('dialog').filter({ hasText: text });
  await dialog.getByRole('button', { name: buttonName }).click();
  await expect(dialog).toHaveCount(0);
}

/**
 * Works only while no coupon is selected, because the button is called '쿠폰 수정하기' afterwards.
 */
async function chooseCoupon(page: Page, name: string | RegExp) {
  await button(page, '쿠폰 선택하기').click();
  await radio(page, name).click();
  // The dialog stays open until the app has validated the coupon.
  await page.getByRole('dialog').getByRole('button', { name: '확인' }).click();
  await expect(button(page, '쿠폰 수정하기')).toBeVisible();
}

test('a member without an address or a card can add both at checkout, and the selected coupon is kept', async ({
  page,
  backend,
}) => {
  const user = await backend.signIn(page, { phoneNumber: '01055556666' });
  await backend.fetchAs(user.phoneNumber, '/backend/users/coupons/welcome');
  // Checkout preselects the best coupon.
  await openCheckout(page);
  await expect(getPayButton(page)).toHaveAccessibleName(
    new RegExp(` ${formatWon(individualPurchasePrice - 2000)}`),
  );
  await button(page, '쿠폰 수정하기').click();
  // Removing the coupon first proves that the lower price later comes from the user's own choice,
  // and brings back the button that `chooseCoupon` needs.
  await radio(page, '선택 안함').click();
  await page.getByRole('dialog').getByRole('button', { name: '확인' }).click();
  await expect(getPayButton(page)).toHaveAccessibleName(
    new RegExp(` ${formatWon(individualPurchasePrice)}`),
  );
  await chooseCoupon(page, /2,000원 할인/);

  await button(page, /^배송지 /).click();
  await button(page, '우편 번호 검색하기').click();
  await page
    .frameLocator('iframe')
    .last()
    .getByRole('button', { name: /제주시 문연로/ })
    .click();
  // The keyboard types into whatever has the focus, so the field must have it first.
  await expect(page.getByLabel('상세 주소')).toBeFocused();
  await page.keyboard.type('301호');
  // Leaving the address form and opening it again must not lose what was typed.
  await button(page, '뒤로 가기').last().click();
  await button(page, /^배송지 /).click();
  await expect(page.getByLabel('상세 주소')).toHaveValue('301호');
  // The first tap has to use up both failures, since the second tap is expected to save the
  // address.
  await backend.rule({ path: '/users/addresses', status: 500, times: 2 });
  await button(page, '배송지 추가하기').click();
  await confirm(page, '배송지가 저장되었는지 확인하지 못했어요');
  await button(page, '배송지 추가하기').click();
  await expect(getCheckout(page).getByText('제주특별자치도 제주시 문연로 6')).toBeVisible();

  await button(page, /결제카드 등록/).click();
  await expect(page.getByLabel('카드 번호 첫째 자리')).toBeFocused();
  // Inserts the whole number in one input event, as a paste does, so the form must spread it over
  // its fields. The digits typed next rely on the form to move the focus along.
  await page.keyboard.insertText('5409-1234-5678-0115');
  await page.keyboard.type('123012790502');
  await button(page, '등록하기').click();
  await confirm(page, '현재 카드사의 사정으로');
  // Only the last group is replaced after the refusal, so the other fields must have kept their
  // values.
  await page.getByLabel('카드 번호 넷째 자리').fill('4321');
  await button(page, '등록하기').click();

  // The coupon takes off 2,000 and the island address adds 3,000, so the user pays 1,000 more than
  // the plain price. This holds only if the coupon survived the detour through both forms.
  const amount = individualPurchasePrice - 2000 + 3000;
  await expect(getPayButton(page)).toHaveAccessibleName(new RegExp(formatWon(amount)));
  await getPayButton(page).click();
  await expect(page.getByRole('heading', { name: '구매 완료' })).toBeVisible();
  await expect
    .poll(() => fetchOrders(backend))
    .toMatchObject([{ status: 'pre-shipping', totalPrice: amount - 3000, shippingFee: 3000 }]);
});

test("KakaoPay's discount is applied on its page, and the payment can be canceled and retried", async ({
  page,
  backend,
}) => {
  // A user with stored KakaoPay data pays without KakaoPay's page, except for discounted payments.
  const kakaoPayInfo = { sid: 'stored', paymentMethodId: 'stored' };
  const startedAt = new Date().toISOString();
  const envelopeMissionInfo = { envelopeMissionId: 'mission', accumulatedAmount: 1000, startedAt };
  await backend.signIn(page, {
    phoneNumber: '01011112222',
    kakaoPayInfo,
    envelopeMissionInfo,
  });
  await backend.simulate('toggles', {
    toggles: [{ kakaoPayDiscount: true, testName: 'kakaoPay', abRatio: [0, 100] }],
  });
  await openCheckout(page);
  await button(page, /결제수단 관리/).click();
  await radio(page, /카카오페이/)
    .last()
    .click();
  await button(page, '확인').click();
  // The discount is 6%, rounded up and capped at 1,000: a price of 12,345 gives 740.7 and thus
  // 741, while 20,000 would give 1,200 and gets 1,000.
  const discount = Math.min(Math.ceil(individualPurchasePrice * 0.06), 1000);
  const paidAmount = formatWon(individualPurchasePrice - discount);
  await expect(getPayButton(page)).toHaveAccessibleName(new RegExp(paidAmount));
  await getPayButton(page).click();

  const kakaoPay = getKakaoPay(page);
  await expect(kakaoPay.getByText(paidAmount)).toBeVisible();
  await kakaoPay.getByRole('button', { name: '취소' }).click();
  await confirm(page, '카카오페이 결제에 실패했습니다', '다음에');
  // KakaoTalk returns to the app with a link that must not open anything.
  await openLink(page, 'zumivo://');
  await page.keyboard.press('Escape');
  // '취소' declines to stop the payment, so KakaoPay's page stays open for the second attempt.
  await confirm(page, '결제를 중단하시겠습니까?!', '취소');

  // Without `times` these rules last until `clearRules`, so the app cannot learn the result of the
  // payment however often it asks.
  for (const path of ['/nicepay/kakao', '/pre-payed-orders/confirmations/new'])
    await backend.rule({ path: `/orders${path}`, status: 503 });
  await kakaoPay.getByRole('button', { name: '결제하기' }).click();
  await expect(page.getByText('결제 결과를 확인하지 못했어요')).toBeVisible();
  // The rules must go before the next tap, which asks for the result again.
  await backend.clearRules();
  await confirm(page, '결제 결과를 확인하지 못했어요', '결제 결과 확인');
  await expect(page.getByRole('heading', { name: '구매 완료' })).toBeVisible();
  await expect(button(page, /^상품 정보/)).toContainText(paidAmount);
  const orders = await fetchOrders(backend);
  // The order keeps the full price, although the screen shows the discounted amount.
  expect(orders).toMatchObject([{ status: 'pre-shipping', totalPrice: individualPurchasePrice }]);
  expect(await backend.requests('/orders/kakaopay-requests')).toEqual([]);
  // The payment counts toward the envelope mission.
  const steps = await backend.waitForRequests('/users/envelope-missions');
  expect(steps.map(({ body }) => body.action)).toEqual([`order-item:${orders[0]!._id}`]);
});

// Each entry is a way to move on from the first payment request. All of them must end with
// KakaoPay's page on screen, because the test waits for its pay button next.
for (const [moment, reopenPage] of [
  [
    'the user has opened the page again',
    async (page: Page) => {
      await button(page, '뒤로 가기').last().click();
      await getPayButton(page).click();
    },
  ],
  [
    'the user has left checkout and opened it again for the same product',
    async (page: Page) => {
      // A second tap that comes too soon is ignored.
      await expect(async () => {
        await button(page, '뒤로 가기').last().click();
        await expect(getCheckout(page)).toHaveCount(0, { timeout: 1000 });
      }).toPass();
      await continueToCheckout(page);
      await getPayButton(page).click();
    },
  ],
  [
    'KakaoPay has first reported a failure',
    async (page: Page) => {
      await getKakaoPay(page).getByRole('button', { name: '취소' }).click();
      await confirm(page, '카카오페이 결제에 실패했습니다', '다음에');
    },
  ],
] as const)
  test(`KakaoPay's page and checkout close if the first request is approved after ${moment}`, async ({
    page,
    backend,
  }) => {
    const defaultPaymentMethod = { paymentMethodType: 'kakao-pay' };
    // The fake clock must be in place before the app loads, so that the app's timers run on it and
    // can be skipped below.
    await page.clock.install();
    await backend.signIn(page, { phoneNumber: '01011112222', defaultPaymentMethod });
    await openCheckout(page);
    await getPayButton(page).click();
    await expect(getKakaoPay(page).getByRole('button', { name: '결제하기' })).toBeVisible();
    // Keeps the address of the first request, because the iframe may show another one after
    // `reopenPage`.
    const pageUrl = await page.locator('iframe').last().getAttribute('src');
    await reopenPage(page);
    await expect(getKakaoPay(page).getByRole('button', { name: '결제하기' })).toBeVisible();
    // Approves the first request outside the app, so the app has to find out by itself.
    await payAtKakaoPageInTest(pageUrl!);
    // Skips the backoff, and the time in which the open page could still report the payment.
    await expect(async () => {
      await page.clock.fastForward('00:10');
      await expect(page.getByText('결제가 완료되었어요')).toBeVisible({ timeout: 1000 });
    }).toPass();
    await confirm(page, '결제가 완료되었어요');
    await expect(page.locator('iframe')).toHaveCount(0);
    await expect(getCheckout(page)).toHaveCount(0);
    const orders = await fetchOrders(backend);
    // Other orders may remain from the abandoned attempts, but exactly one may be paid.
    expect(orders.filter(({ status }) => status === 'pre-shipping')).toHaveLength(1);
  });
