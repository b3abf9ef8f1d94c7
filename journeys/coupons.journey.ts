/*
 * Opens the coupon list through app links and checks what a member can do with a coupon and a
 * voucher. The seller and the expected product come from the same seed data as the backend's, so
 * the test adapts when the products change.
 */
import { products } from '../backend/seeds/productList';
import { scrollTo } from './scrollTo';
import { expect, getLaunchUrl, test } from './test';

const pageSize = 24;
/**
 * Leaves out products that the test doesn't expect in the seller's list, so that the last entry is
 * one that scrolling can reach.
 */
const onSale = products.filter(({ soldOut, isViralItem }) => !soldOut && !isViralItem);
const findProductsOf = (sellerId?: string) =>
  onSale.filter((product) => product.sellerId === sellerId);
/** A seller with more products than fit on one page. */
const { sellerId } = onSale.find((product) => findProductsOf(product.sellerId).length > pageSize)!;

test("a seller's coupon opens the list of the seller's products, and scrolling loads the list to its end", async ({
  page,
  backend,
}) => {
  await backend.signIn(page);
  // Valid for ten days from now (864,000,000 ms), so it can't expire during the test.
  const coupon = {
    _id: 'thanks',
    expiresAt: new Date(Date.now() + 864_000_000),
    couponInfo: { discountType: 'amount', value: 1000, couponTitle: '재구매 감사 쿠폰' },
    condition: { type: 'bySeller', sellerId },
  };
  await backend.rule({ path: '/users/coupons', body: { status: 200, data: [coupon] } });
  await page.goto(getLaunchUrl('zumivo://appLink?screen=CouponListScreen'));
  await page.getByRole('button', { name: '사용하기' }).click();
  // The seller has more than 24 products, so the last one appears only after scrolling has loaded
  // another page.
  const last = findProductsOf(sellerId).at(-1)!;
  const card = page.getByTestId('product-card').filter({ hasText: last.title });
  await scrollTo(card);
  await card.click();
  await expect(page.getByLabel('상품 이름', { exact: true })).toHaveText(last.title);
});

test('a voucher shows its barcode and number', async ({ page, backend }) => {
  await backend.signIn(page, { phoneNumber: '01088889999' });
  const link = 'zumivo://appLink?screen=CouponListScreen&initialTab=모바일 쿠폰';
  await page.goto(getLaunchUrl(link));
  await page.getByText('소금빵 2개 세트').click();
  await expect(page.getByRole('img', { name: '바코드' })).toBeVisible();
  await expect(page.getByText('900123456781').last()).toBeVisible();
});
