import type { Page } from '@playwright/test';
import { ordersOf, payButton, plainProducts } from './buyAlone';
import { openProduct } from './openProduct';
import { expect, leaveAndReturn, startedBy, test } from './test';

const product = plainProducts.find(
  ({ teamDealThreshold, variants }) => teamDealThreshold === 2 && variants.length === 1,
)!;

const openList = (page: Page) => page.getByRole('button', { name: /^주문\/배송/ }).click();

test('an order is followed from the payment to the review, and nothing needs a restart', async ({
  page,
  backend,
}) => {
  await backend.signIn(page, { phoneNumber: '01011112222' });
  await openProduct(page, product);
  await page.getByRole('button', { name: /2인 팀구매 열기/ }).click();
  await payButton(page).click();
  await expect(page.getByText('팀구매 열기 성공!')).toBeVisible();
  await expect(page.getByText(/^23:59:\d\d\.\d 남음$/)).toBeVisible();
  const [{ _id: orderId, teamDealId }] = (await ordersOf(backend)) as unknown as [
    { _id: string; teamDealId: string },
  ];
  await page.getByRole('dialog').getByRole('button', { name: '닫기' }).click();
  await page.getByRole('button', { name: '계속 쇼핑하기' }).click();
  await page.getByRole('tab', { name: /내 정보/ }).click();
  await expect(page.getByText('공유하기')).toBeVisible();

  await backend.act({ do: 'join-team', teamDealId });
  await leaveAndReturn(page);
  await expect(page.getByText('공유하기')).toBeHidden();
  await openList(page);
  await expect(page.getByText('상품 준비 중')).toBeVisible();
  await expect(page.getByLabel('준비중 1건')).toBeVisible();

  await backend.act({ do: 'ship', orderId });
  await leaveAndReturn(page);
  await expect(page.getByText('배송중', { exact: true }).last()).toBeVisible();
  await expect(page.getByLabel('배송중 1건')).toBeVisible();

  await page.getByText(product.title).last().click();
  await expect(page.getByRole('heading', { name: '주문 상세' })).toBeVisible();
  await backend.act({ do: 'deliver', orderId });
  await page.getByRole('button', { name: '뒤로 가기' }).last().click();
  await expect(page.getByText('배송 완료', { exact: true })).toBeVisible();
  await expect(page.getByRole('button', { name: '후기 남기기' })).toBeVisible();
});

test('what comes back is what the buyer has read, also when the parcel leaves meanwhile', async ({
  page,
  backend,
}) => {
  const order = (_id: string, more: object = {}) => ({
    _id,
    status: 'pre-shipping',
    itemInfo: {
      itemId: product._id,
      itemTitle: `상품 ${_id}`,
      shippingInfo: { returnFee: 5000 },
    },
    totalPrice: 28_900,
    ...more,
  });
  const anHourAgo = new Date(Date.now() - 3_600_000).toISOString();
  const packed = { createdAt: anHourAgo, excelDownloadedAt: anHourAgo };
  await backend.signIn(page, {
    phoneNumber: '01011112222',
    orders: [order('하나'), order('둘', packed)],
  });
  await page.goto(startedBy('zumivo://appLink?screen=MyOrderListScreen'));
  const dialog = (text: string) => page.getByRole('dialog').filter({ hasText: text });
  const refundOf = (orderId: string) => backend.act({ do: 'refund-of', orderId });
  const cancel = page.getByRole('button', { name: '취소하기', exact: true });

  await cancel.first().click();
  await expect(dialog('환불 금액 28,900원')).toBeVisible();
  await backend.act({ do: 'ship', orderId: '하나' });
  await dialog('환불 금액 28,900원').getByRole('button', { name: '결제 취소하기' }).click();
  const confirmAnew = dialog('환불 금액 23,900원').getByRole('button', { name: '결제 취소하기' });
  // Whoever has pressed twice has not read it yet.
  await confirmAnew.hover();
  await page.mouse.down({ clickCount: 2 });
  await page.mouse.up({ clickCount: 2 });
  await expect(confirmAnew).toBeVisible();
  await confirmAnew.click();
  await dialog('이미 배송이 시작되었어요').getByRole('button', { name: '확인' }).click();
  await backend.act({ do: 'move-order', orderId: '하나', status: 'canceled-shipping' });
  expect(await refundOf('하나')).toBe(23_900);

  await cancel.last().click();
  await dialog('취소 승인이 필요해요').getByRole('button', { name: '주문 취소 요청' }).click();
  await page.getByRole('radio', { name: '단순 변심' }).click();
  const refund = page.getByText('환불 금액').locator('..');
  await expect(refund).toHaveText('환불 금액28,900원');
  await backend.act({ do: 'ship', orderId: '둘' });
  const send = page.getByRole('button', { name: '신청 완료' });
  await send.click();
  await dialog('이제 23,900원을 돌려받아요').getByRole('button', { name: '확인' }).click();
  await expect(refund).toHaveText('환불 금액23,900원');
  await send.click();
  await expect(send).toHaveCount(0);
  await backend.act({ do: 'move-order', orderId: '둘', status: 'canceled-shipping' });
  expect(await refundOf('둘')).toBe(23_900);
});

test('each parcel is followed by its own number, and a return can be called off', async ({
  page,
  backend,
}) => {
  const parcel = (_id: string, shippingNumber: string, more: object = {}) => ({
    _id,
    status: 'shipping',
    itemInfo: { itemId: product._id, itemTitle: `상품 ${_id}` },
    shippingInfo: { shippingNumber, shippingCompanyName: '주미로지스' },
    ...more,
  });
  const createdAt = new Date(Date.now() - 3_600_000).toISOString();
  await backend.signIn(page, {
    orders: [
      parcel('하나', '640011111111'),
      parcel('둘', '640022222222', { createdAt }),
      parcel('셋', '640033333333', { createdAt, status: 'refunding', statusBefore: 'arrived' }),
    ],
  });
  await page.goto(startedBy('zumivo://appLink?screen=MyOrderListScreen'));
  const tracking = page.getByRole('dialog', { name: '배송조회' });
  for (const [place, number] of ['640011111111', '640022222222'].entries()) {
    await page.getByRole('button', { name: '배송조회' }).nth(place).click();
    await expect(tracking).toContainText(number);
    await tracking.getByRole('button', { name: '닫기' }).click();
    await expect(tracking).toHaveCount(0);
  }

  await page.goto(startedBy('zumivo://appLink?screen=RefundExchangeScreen'));
  await page.getByRole('button', { name: '반품 신청 철회' }).click();
  await page.getByRole('dialog').getByRole('button', { name: '철회하기' }).click();
  await expect(page.getByText('아직 주문 취소/교환/반품 이력이 없어요.')).toBeVisible();
  await page.goto(startedBy('zumivo://appLink?screen=ArrivedItemsScreen'));
  await page.getByRole('button', { name: '배송 상세' }).click();
  await expect(tracking).toContainText('640033333333');
});
