import type { Page } from '@playwright/test';
import { ruralAreaShippingFeeInfo } from '../backend/orders/shipping';
import {
  buyAlone,
  checkout,
  goToCheckout,
  ordersOf,
  payButton,
  plainProduct,
  won,
} from './buyAlone';
import { openProduct } from './openProduct';
import { type Backend, expect, leaveAndReturn, openLink, startedBy, test } from './test';

const { individualPurchasePrice } = plainProduct.variants[0]!;

const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: typeof name === 'string' });
const radio = (page: Page, name: string | RegExp) => page.getByRole('radio', { name });
async function confirm(page: Page, text: string, answer = '확인') {
  const dialog = page.getByRole('dialog').filter({ hasText: text });
  await dialog.getByRole('button', { name: answer }).click();
  await expect(dialog).toHaveCount(0);
}

async function chooseCoupon(page: Page, name: string | RegExp) {
  await button(page, '쿠폰 선택하기').click();
  await radio(page, name).click();
  // Pressed at once: it waits until the coupon has been looked up.
  await page.getByRole('dialog').getByRole('button', { name: '확인' }).click();
  await expect(button(page, '쿠폰 수정하기')).toBeVisible();
}

test('who has neither address nor card adds both at checkout, and the coupon stays chosen', async ({
  page,
  backend,
}) => {
  const user = await backend.signIn(page, { phoneNumber: '01055556666' });
  await backend.readAs(user.phoneNumber, '/backend/users/coupons/welcome');
  // The price on the product's page was the one with the coupon. Whoever wants to keep it for later can.
  await buyAlone(page);
  await expect(payButton(page)).toHaveAccessibleName(
    new RegExp(` ${won(individualPurchasePrice - 2000)}`),
  );
  await button(page, '쿠폰 수정하기').click();
  await radio(page, '선택 안함').click();
  await page.getByRole('dialog').getByRole('button', { name: '확인' }).click();
  await expect(payButton(page)).toHaveAccessibleName(
    new RegExp(` ${won(individualPurchasePrice)}`),
  );
  await chooseCoupon(page, /2,000원 할인/);

  await button(page, /^배송지 /).click();
  await button(page, '우편 번호 검색하기').click();
  await page
    .frameLocator('iframe')
    .last()
    .getByRole('button', { name: /제주시 문연로/ })
    .click();
  await expect(page.getByLabel('상세 주소')).toBeFocused();
  await page.keyboard.type('301호');
  // Whoever leaves the form finds their text again.
  await button(page, '뒤로 가기').last().click();
  await button(page, /^배송지 /).click();
  await expect(page.getByLabel('상세 주소')).toHaveValue('301호');
  await backend.rule({ path: '/users/addresses', status: 500, times: 2 });
  await button(page, '배송지 추가하기').click();
  await confirm(page, '배송지가 저장되었는지 확인하지 못했어요');
  await button(page, '배송지 추가하기').click();
  await expect(checkout(page).getByText('제주특별자치도 제주시 문연로 6')).toBeVisible();

  await button(page, /결제카드 등록/).click();
  await expect(page.getByLabel('카드 번호 첫째 자리')).toBeFocused();
  await page.keyboard.insertText('5409-1234-5678-0115');
  await page.keyboard.type('123012790502');
  await button(page, '등록하기').click();
  await confirm(page, '현재 카드사의 사정으로');
  await page.getByLabel('카드 번호 넷째 자리').fill('4321');
  await button(page, '등록하기').click();

  const amount = individualPurchasePrice - 2000 + 3000;
  await expect(payButton(page)).toHaveAccessibleName(new RegExp(won(amount)));
  await payButton(page).click();
  await expect(page.getByRole('heading', { name: '구매 완료' })).toBeVisible();
  expect(await ordersOf(backend)).toMatchObject([
    { status: 'pre-shipping', totalPrice: amount - 3000, shippingFee: 3000 },
  ]);
});

test("KakaoPay's discount is taken on its page, which can be left, refused and tried again", async ({
  page,
  backend,
}) => {
  // Whoever has registered KakaoPay pays without the page otherwise.
  const kakaoPayInfo = { sid: 'stored', paymentMethodId: 'stored' };
  const startedAt = new Date().toISOString();
  const envelopeMissionInfo = { envelopeMissionId: 'mission', accumulatedAmount: 1000, startedAt };
  await backend.signIn(page, {
    phoneNumber: '01011112222',
    kakaoPayInfo,
    envelopeMissionInfo,
  });
  await backend.act({
    do: 'toggles',
    toggles: [{ kakaoPayDiscount: true, testName: 'kakaoPay', abRatio: [0, 100] }],
  });
  await buyAlone(page);
  await button(page, /결제수단 관리/).click();
  await radio(page, /카카오페이/)
    .last()
    .click();
  await button(page, '확인').click();
  const discount = Math.min(Math.ceil(individualPurchasePrice * 0.06), 1000);
  const paid = won(individualPurchasePrice - discount);
  await expect(payButton(page)).toHaveAccessibleName(new RegExp(paid));
  await payButton(page).click();

  const kakaoPay = page.frameLocator('iframe').last();
  await expect(kakaoPay.getByText(paid)).toBeVisible();
  await kakaoPay.getByRole('button', { name: '취소' }).click();
  await confirm(page, '카카오페이 결제에 실패했습니다', '다음에');
  // KakaoTalk leads back with a link that opens nothing.
  await openLink(page, 'zumivo://');
  await page.keyboard.press('Escape');
  await confirm(page, '결제를 중단하시겠습니까?!', '취소');

  await backend.rule({ path: '/orders/nicepay/kakao', status: 503 });
  await kakaoPay.getByRole('button', { name: '결제하기' }).click();
  await expect(page.getByText('결제 결과를 확인하지 못했어요')).toBeVisible();
  await backend.clearRules();
  await confirm(page, '결제 결과를 확인하지 못했어요', '결제 결과 확인');
  await expect(page.getByRole('heading', { name: '구매 완료' })).toBeVisible();
  await expect(button(page, /^상품 정보/)).toContainText(paid);
  const orders = await ordersOf(backend);
  expect(orders).toMatchObject([{ status: 'pre-shipping', totalPrice: individualPurchasePrice }]);
  expect(await backend.requests('/orders/kakaopay-requests')).toEqual([]);
  // It counts for the pocket money as any other payment does.
  const steps = await backend.heard('/users/envelope-missions');
  expect(steps.map(({ body }) => body.action)).toEqual([`order-item:${orders[0]!._id}`]);
});

test("a coupon that comes while the buyer pays at KakaoPay's page is kept for the next order", async ({
  page,
  backend,
}) => {
  const defaultPaymentMethod = { paymentMethodType: 'kakao-pay' };
  const user = await backend.signIn(page, { phoneNumber: '01011112222', defaultPaymentMethod });
  await backend.readAs(user.phoneNumber, '/backend/users/coupons/welcome');
  const coupons = { method: 'GET', path: '/users/coupons' };
  await backend.rule({ ...coupons, hold: true });
  await buyAlone(page);
  await payButton(page).click();
  const pay = page.frameLocator('iframe').last().getByRole('button', { name: '결제하기' });
  await expect(pay).toBeVisible();
  const asked = (await backend.requests(coupons.path)).length;
  await backend.clearRules();
  await backend.heard(coupons.path, asked);
  await pay.click();
  await expect(page.getByRole('heading', { name: '구매 완료' })).toBeVisible();
  expect(await ordersOf(backend)).toMatchObject([
    { status: 'pre-shipping', totalPrice: individualPurchasePrice, selectedCouponInfo: {} },
  ]);
});

test('a paid order goes to another address as long as that costs the same', async ({
  page,
  backend,
}) => {
  const home = {
    recipient: '김주미',
    receivingMethod: 'door',
    recipientPhoneNumber: '01011112222',
  };
  const place = (addressId: string, postcode: string, detailAddress: string) => ({
    ...home,
    addressId,
    postcode,
    postcodeAddress: `${addressId} 1`,
    detailAddress,
  });
  const addressesInfo = [
    place('서울', '04001', '집'),
    place('부산', '47545', '회사'),
    place('제주', '63122', '별장'),
  ];
  await backend.signIn(page, {
    addressesInfo,
    defaultAddressInfo: addressesInfo[0],
    orders: [
      {
        status: 'pre-shipping',
        itemInfo: {
          itemId: plainProduct._id,
          itemTitle: plainProduct.title,
          shippingInfo: { ruralAreaShippingFeeInfo },
        },
        totalPrice: individualPurchasePrice,
        shippingFee: 0,
        addressInfo: addressesInfo[0],
      },
    ],
  });
  await page.goto(startedBy('zumivo://appLink?screen=MyOrderListScreen'));
  const move = async (name: RegExp) => {
    await radio(page, name).click();
    await button(page, '확인').click();
  };
  await button(page, /배송지 변경/).click();
  await move(/별장/);
  await confirm(page, '도서산간/일반지역 간 배송지 변경');
  await backend.rule({ path: '/orders/addresses', lose: true, times: 2 });
  await move(/회사/);
  await confirm(page, '배송지가 변경되었는지 확인하지 못했어요');
  await button(page, '확인').click();
  await expect(button(page, /배송지 변경/)).toBeVisible();
  expect(await ordersOf(backend)).toMatchObject([{ addressInfo: { addressId: '부산' } }]);
});

test('a new member pays the price that a guest was promised', async ({ page, backend }) => {
  const phoneNumber = '01098765432';
  await openProduct(page, plainProduct);
  const promise = await page.getByText(/^ㄴ [\d,]+원$/).textContent();
  await button(page, '쿠폰 받기 →').click();
  await button(page, '휴대폰 번호로 계속하기').click();
  await page.getByLabel('휴대폰 번호').fill(phoneNumber);
  await button(page, '인증번호 받기').click();
  await expect(page.getByLabel('인증 번호')).toBeFocused();
  await page.getByLabel('인증 번호').fill((await backend.codeFor(phoneNumber))!);
  await button(page, /인증하기/).click();
  await page.getByLabel('사용자 이름').fill('새 회원');
  await page.getByLabel('생년월일').fill('19990101');
  await radio(page, '여').click();
  await button(page, '전체 동의하기').click();
  await button(page, '회원가입 완료하기').click();

  await button(page, /원 ?구매하기$/).click();
  await expect(checkout(page)).toBeVisible();
  await expect(payButton(page)).toHaveAccessibleName(new RegExp(promise!.replace('ㄴ ', '')));

  await page.keyboard.press('Escape');
  await expect(checkout(page)).toHaveCount(0);
  await page.keyboard.press('Escape');
  await button(page, '쿠폰 확인하기 →').click();
  await expect(page.getByText('신규회원 쿠폰팩').first()).toBeVisible();
});

test('an address and a card that are chosen for one order are for that order alone', async ({
  page,
  backend,
}) => {
  const { defaultAddressInfo, representativeCardInfo } = await backend.signIn(page, {
    phoneNumber: '01011112222',
  });
  const office = { ...defaultAddressInfo, addressId: 'office', detailAddress: '회사 5층' };
  const second = { ...representativeCardInfo, paymentMethodId: 'second', cardLastNumbers: '7777' };
  await backend.act({
    do: 'user',
    phoneNumber: '01011112222',
    addressesInfo: [defaultAddressInfo, office],
    cardsInfo: [representativeCardInfo, second],
  });
  await buyAlone(page);
  const atHome = checkout(page).getByText(defaultAddressInfo.detailAddress);
  const atOffice = checkout(page).getByText('회사 5층');
  const card = (lastNumbers: string) => checkout(page).getByRole('radio', { name: lastNumbers });
  await expect(atHome).toBeVisible();
  await card('7777').click();
  await button(page, /^배송지 /).click();
  await radio(page, /회사 5층/).click();
  await page.getByRole('checkbox', { name: /기본 배송지로 설정/ }).click();
  await button(page, '확인').click();
  await expect(atOffice).toBeVisible();
  // Who only looks at the addresses again has chosen nothing else.
  await button(page, /^배송지 /).click();
  await expect(radio(page, /회사 5층/)).toBeChecked();
  await button(page, '뒤로 가기').last().click();
  await expect(atOffice).toBeVisible();
  await expect(card('7777')).toBeChecked();

  await page.keyboard.press('Escape');
  await expect(checkout(page)).toHaveCount(0);
  await goToCheckout(page);
  await expect(atHome).toBeVisible();
  await expect(card(representativeCardInfo.cardLastNumbers)).toBeChecked();
});

test('a coupon that runs out at checkout leaves the bill, and the order can be paid', async ({
  page,
  backend,
}) => {
  const user = await backend.signIn(page, { phoneNumber: '01011112222' });
  await backend.readAs(user.phoneNumber, '/backend/users/coupons/welcome');
  const expectAmount = (amount: number) =>
    expect(payButton(page)).toHaveAccessibleName(new RegExp(` ${won(amount)} 결제하기`));
  await buyAlone(page);
  await expectAmount(individualPurchasePrice - 2000);
  await backend.moveTo(new Date(Date.now() + 8 * 24 * 3_600_000), page);
  await confirm(page, '사용 기간이 만료된 쿠폰입니다.');
  await expectAmount(individualPurchasePrice);
  await payButton(page).click();
  await expect(page.getByRole('heading', { name: '구매 완료' })).toBeVisible();
});

test('an address and a card that are deleted on another phone leave checkout once it is refused', async ({
  page,
  backend,
}) => {
  const user = await backend.signIn(page, { phoneNumber: '01011112222' });
  const { defaultAddressInfo: home, representativeCardInfo: card } = user;
  await buyAlone(page);
  await expect(checkout(page).getByText(home.detailAddress)).toBeVisible();
  await backend.act({
    do: 'user',
    phoneNumber: user.phoneNumber,
    addressesInfo: [{ ...home, addressId: 'office', detailAddress: '회사 5층' }],
    defaultAddressInfo: { ...home, addressId: 'office', detailAddress: '회사 5층' },
    cardsInfo: [{ ...card, paymentMethodId: 'second', cardLastNumbers: '7777' }],
    representativeCardInfo: { ...card, paymentMethodId: 'second', cardLastNumbers: '7777' },
  });
  await payButton(page).click();
  await confirm(page, '배송지를 확인해주세요.');
  await expect(checkout(page).getByText('회사 5층')).toBeVisible();
  await expect(checkout(page).getByText('7777')).toBeVisible();
  await payButton(page).click();
  await expect(page.getByRole('heading', { name: '구매 완료' })).toBeVisible();
});

type Member = Awaited<ReturnType<Backend['signIn']>>;
const { teamPurchasePrice } = plainProduct.variants[0]!;
const lostMeanwhile: [
  string,
  (backend: Backend, user: Member) => Promise<unknown>,
  string,
  string,
][] = [
  [
    'a coupon',
    (backend) => backend.rule({ path: '/users/coupons', body: { status: 200, data: [] } }),
    `${won(teamPurchasePrice)} 결제하기`,
    '결제 금액이 바뀌었어요',
  ],
  [
    'an address',
    (backend, { phoneNumber, defaultAddressInfo }) => {
      const office = { ...defaultAddressInfo, addressId: 'office', detailAddress: '회사 5층' };
      const addresses = { addressesInfo: [office], defaultAddressInfo: office };
      return backend.act({ do: 'user', phoneNumber, ...addresses });
    },
    '회사 5층',
    '배송지나 결제수단이 바뀌었어요',
  ],
];
for (const [what, lose, seen, told] of lostMeanwhile)
  test(`nobody pays for what they have not read when ${what} goes while the payment begins`, async ({
    page,
    backend,
  }) => {
    const user = await backend.signIn(page, { phoneNumber: '01011112222' });
    await backend.readAs(user.phoneNumber, '/backend/users/coupons/welcome');
    await openProduct(page, plainProduct);
    await button(page, /참여하기/)
      .first()
      .click();
    await expect(payButton(page)).toContainText(won(teamPurchasePrice - 2000));

    const path = '/orders/team-deals/info-request';
    await backend.rule({ path, hold: true });
    await payButton(page).click();
    await expect.poll(async () => (await backend.requests(path)).length).toBe(1);
    await lose(backend, user);
    await leaveAndReturn(page);
    await expect(page.getByText(seen)).toBeVisible();
    await backend.clearRules();
    await confirm(page, told);
    expect(await ordersOf(backend)).toMatchObject([{ status: 'pre-pay' }]);
  });
