/*
 * Goes through the main tasks of the shop with a keyboard and with a screen reader, and checks
 * where the focus goes when overlays, alerts and list rows come and go. The tests prepare users,
 * orders and failures in the backend before they act on the page. Announcements have to be
 * recorded from the start of a test, because `expectAnnounced` relies on them.
 */
import type { Locator, Page } from '@playwright/test';
import { plainProduct } from '../backend/deals/plainProducts';
import { fixtureProducts } from '../backend/seeds/productList';
import {
  createKeyboard,
  createScreenReader,
  expectAnnounced,
  recordAnnouncements,
} from './assistiveInput';
import { createDeliveredOrder } from './createDeliveredOrder';
import { fetchOrders } from './openCheckout';
import { openProduct } from './openProduct';
import { expect, getLaunchUrl, test } from './test';

// Both input methods offer the same `press` and `write`, so each journey is written once and
// registered as two tests.
for (const [inputName, createInput] of Object.entries({
  keyboard: createKeyboard,
  'screen reader': createScreenReader,
})) {
  test(`${inputName}: the user can buy a product after a refused payment, and cancel the order`, async ({
    page,
    backend,
  }) => {
    await recordAnnouncements(page);
    await backend.signIn(page, { phoneNumber: '01011112222' });
    // Has to precede the loading of the home screen, where the journey looks for this product.
    await backend.simulate('lead', { itemIds: [plainProduct._id] });
    await page.goto('/');
    const input = await createInput(page);
    await input.press('button', new RegExp(`번째 상품 ${plainProduct.title}`));
    await expectAnnounced(page, plainProduct.title);
    await input.press('button', /혼자 구매하기/);
    await input.press('button', /^혼자 구매$/);
    await expectAnnounced(page, '주문/결제');
    await input.press('button', /수량 늘리기/);
    await expectAnnounced(page, '주문 수량 2개');

    // Replaces the answer to one payment request. The first press of the payment button meets the
    // refusal, the journey closes the alert, and the second press gets the backend's own answer.
    await backend.rule({
      path: '/orders/nicepay-requests',
      body: { status: 200, data: { data: { ResultCode: '1186' } } },
      times: 1,
    });
    await input.press('button', /^결제하기 버튼/);
    await input.press('button', /^확인$/);
    await input.press('button', /^결제하기 버튼/);
    await expectAnnounced(page, '구매 완료');
    await input.press('button', /^닫기$/);
    await input.press('button', /계속 쇼핑하기/);

    await input.press('tab', /내 정보/);
    await input.press('button', /^주문\/배송/);
    await expectAnnounced(page, '주문/배송');
    await input.press('button', /^취소하기$/);
    await input.press('button', /^결제 취소하기$/);
    await expectAnnounced(page, '결제를 취소했어요.');
    // When the cancel button disappears, the next remaining button gets the focus.
    if (createInput === createKeyboard)
      await expect(page.getByRole('button', { name: '문의하기' })).toBeFocused();
    // Asks the backend whether the order was canceled, since the page alone could claim success.
    await expect
      .poll(() => fetchOrders(backend))
      .toMatchObject([{ status: 'canceled-pre-shipping' }]);
  });

  test(`${inputName}: the user can join a team, and review a delivered product`, async ({
    page,
    backend,
  }) => {
    await recordAnnouncements(page);
    // The user starts with a delivered order, so there is something to review without waiting for
    // a shipment.
    await backend.signIn(page, {
      phoneNumber: '01011112222',
      orders: [await createDeliveredOrder(backend, plainProduct)],
    });
    await backend.simulate('lead', { itemIds: [plainProduct._id] });
    await page.goto('/');
    const input = await createInput(page);
    await input.press('button', new RegExp(`번째 상품 ${plainProduct.title}`));
    await input.press('button', /님의 팀에 참여하기$/);
    await input.press('button', /^결제하기 버튼/);
    await expectAnnounced(page, '구매 완료');
    await input.press('button', /^닫기$/);
    await input.press('button', /계속 쇼핑하기/);

    await input.press('tab', /내 정보/);
    // Without the number, the name would also match a button on the home screen.
    await input.press('button', /^구매후기 \d+건$/);
    await input.press('button', /^구매 후기 작성하기$/);
    await input.press('button', /^구매 후기 작성 완료$/);
    await input.press('button', /^확인$/);
    // Both ratings offer the same star names, so the name of the group tells them apart. Two
    // different values would reveal a mix-up.
    await input.press('radio', /^5점$/, '판매자 만족도');
    await input.press('radio', /^4점$/, '상품 만족도');
    await input.write(/^구매 후기$/, '알이 굵고 달아요.');
    await input.press('button', /^구매 후기 작성 완료$/);
    await expectAnnounced(page, '구매 후기를 올렸어요.');
  });
}

test('a full-page overlay holds the keyboard focus until it closes', async ({ page, backend }) => {
  await backend.signIn(page, { phoneNumber: '01011112222' });
  // An element inside `#root` lies behind the overlay, so the focus must not be there. Iframes are
  // exempt: while the focus is inside one, the outer document reports the iframe itself as its
  // active element.
  const isFocusCovered = () =>
    page.evaluate(() => document.activeElement!.matches('#root :not(iframe)'));
  const expectFocusWithin = async (openerName: RegExp, cover: Locator) => {
    const opener = page.getByRole('button', { name: openerName });
    await opener.click();
    await expect(cover).toBeVisible();
    // Checks after each press, so the focus can't slip behind the overlay and return unnoticed.
    for (let step = 0; step < 12; step++) {
      await page.keyboard.press('Tab');
      expect(await isFocusCovered()).toBe(false);
    }
    // Going back closes the overlay, and the focus has to return to the button that opened it.
    await page.goBack();
    await expect(opener).toBeFocused();
  };
  await openProduct(page, plainProduct);
  await expectFocusWithin(
    /상품 상세 확대보기/,
    page.getByRole('button', { name: '확대보기 닫기' }).first(),
  );
  await page.goBack();
  await page.getByRole('tab', { name: '내 정보' }).click();
  await page.getByRole('button', { name: /^문의/ }).click();
  await page.getByRole('tab', { name: '문의하기' }).click();
  await expectFocusWithin(
    /이용이 불편하신가요/,
    page.frameLocator('iframe').getByLabel('채팅 닫기'),
  );
});

test('closing an alert or a sheet returns the focus to the button that opened it', async ({
  page,
  backend,
}) => {
  await backend.signIn(page);
  await openProduct(page, fixtureProducts.withoutReviews);
  const coupons = page.getByRole('button', { name: /할인쿠폰 받기/ });
  await coupons.press('Space');
  const coupon = page.getByRole('button', { name: /내 사용 가능/ });
  // Makes the coupon request fail, so that an alert opens on top of the sheet. The two layers then
  // close one by one: the alert returns the focus to the coupon, and the sheet to the button on
  // the product page.
  await backend.rule({ path: '/users/coupons/item-coupon', status: 500 });
  await coupon.press('Space');
  await expect(page.getByRole('button', { name: '확인', exact: true })).toBeFocused();
  await page.keyboard.press('Space');
  await expect(coupon).toBeFocused();
  await page.keyboard.press('Escape');
  await expect(coupons).toBeFocused();
});

/** Repeats the key press if needed, because PageDown scrolls less far during a scroll animation. */
const pageDownTo = (page: Page, target: Locator) =>
  expect(async () => {
    await page.keyboard.press('PageDown');
    // The short timeout ends an attempt early enough for `toPass` to press the key again.
    await expect(target).toBeInViewport({ timeout: 1000 });
  }).toPass();

test('the address list keeps the keyboard focus when the user scrolls or deletes an address', async ({
  page,
  backend,
}) => {
  await recordAnnouncements(page);
  // Twenty addresses are more than the screen shows, so reaching number 10 takes real scrolling.
  const addressesInfo = Array.from({ length: 20 }, (_, place) => ({
    addressId: `${place}`,
    recipient: `받는이 ${place}`,
    postcode: '06236',
    postcodeAddress: '서울 강남구 테헤란로',
    detailAddress: `${place}호`,
  }));
  await backend.signIn(page, { addressesInfo, defaultAddressInfo: addressesInfo[0] });
  await page.goto(getLaunchUrl('zumivo://appLink?screen=ShippingAddress'));
  // The word boundary keeps "받는이 1" from also matching the recipients 10 to 19.
  const address = (place: number) =>
    page.getByRole('radio', { name: new RegExp(`받는이 ${place}\\b`) });
  await address(1).focus();
  await pageDownTo(page, address(10));
  // The focused row has to survive being scrolled out of view. Space then selects address 1, which
  // shows that it still reacts to keys.
  await expect(address(1)).toBeFocused();
  await page.keyboard.press('Space');
  await expect(page.getByRole('radio', { checked: true })).toHaveAccessibleName(/받는이 1\b/);

  await page.keyboard.press('Tab');
  const remove = page.getByRole('button', {
    name: '받는이 1, 서울 강남구 테헤란로, 1호, 배송지 삭제',
  });
  await expect(remove).toBeFocused();
  await page.keyboard.press('Space');
  await expectAnnounced(page, '배송지를 삭제했어요.');
  // The focused button disappears with its row, so the focus moves on to the next address.
  await expect(address(2)).toBeFocused();
});

test("scrolling a list doesn't move the keyboard focus", async ({ page, backend }) => {
  const order = await createDeliveredOrder(backend, plainProduct);
  // The copies differ in the item id and title, so the id can tell at the end which order was
  // changed.
  const orders = Array.from({ length: 20 }, (_, index) => ({
    ...order,
    status: 'refunding',
    statusBefore: 'arrived',
    itemInfo: { ...order.itemInfo, itemId: `${index}`, itemTitle: `상품 ${index}` },
  }));
  await backend.signIn(page, { orders });
  await page.goto(getLaunchUrl('zumivo://appLink?screen=RefundExchangeScreen'));
  // The first button belongs to the newest order, so the Enter key has to act on item 19 even
  // after the list has scrolled to item 13.
  await page.getByRole('button', { name: '반품 신청 철회' }).first().focus();
  // The list begins with the newest order, "상품 19".
  await pageDownTo(page, page.getByText('상품 13'));
  await page.keyboard.press('Enter');
  await page.getByRole('button', { name: '철회하기' }).press('Enter');
  const fetchWithdrawn = async () =>
    (await fetchOrders(backend))
      .filter(({ status }) => status !== 'refunding')
      .map(({ itemInfo }) => itemInfo.itemId);
  // Exactly one order may have left the "refunding" status. Another id here would mean that the
  // focus had moved to a different row.
  await expect.poll(fetchWithdrawn).toEqual(['19']);
});
