import { products } from '../backend/seeds/productList';
import { scrollTo } from './scrollTo';
import { expect, startedBy, test } from './test';

const pageSize = 24;
const onSale = products.filter(({ soldOut, isViralItem }) => !soldOut && !isViralItem);
const of = (sellerId?: string) => onSale.filter((product) => product.sellerId === sellerId);
/** Has more to sell than one page holds. */
const { sellerId } = onSale.find((product) => of(product.sellerId).length > pageSize)!;

test('a coupon leads to where it can be spent: its product, or the whole shop of its seller', async ({
  page,
  backend,
}) => {
  await backend.signIn(page);
  const openCoupons = () => page.goto(startedBy('zumivo://appLink?screen=CouponListScreen'));
  const title = page.getByLabel('상품 이름', { exact: true });

  await openCoupons();
  await expect(page.getByText('받은 쿠폰이 없습니다')).toBeVisible();
  const offer = page.getByRole('button', { name: /^쿠폰 받기, / }).last();
  const product = (await offer.getAttribute('aria-label'))!.replace('쿠폰 받기, ', '');
  await offer.click();
  await page.getByRole('button', { name: '사용하기' }).click();
  await expect(title).toHaveText(product);

  const coupon = {
    _id: 'thanks',
    expiresAt: new Date(Date.now() + 864_000_000),
    couponInfo: { discountType: 'amount', value: 1000, couponTitle: '재구매 감사 쿠폰' },
    condition: { type: 'bySeller', sellerId },
  };
  await backend.rule({ path: '/users/coupons', body: { status: 200, data: [coupon] } });
  await openCoupons();
  await page.getByRole('button', { name: '사용하기' }).click();
  await page.getByRole('button', { name: '팔로우', exact: true }).click();
  await page.getByRole('button', { name: '이벤트 소식을 들을래요' }).click();
  const [followed] = await backend.heard('/users/sellers/followings');
  expect(followed!.body).toMatchObject({ sellerId, followerDiff: 1 });
  const [asked] = await backend.heard('/users/sellers/followalarmagree');
  expect(asked!.body).toMatchObject({ sellerId, alarmDiff: 1 });

  await page.getByRole('button', { name: /후기$/ }).click();
  const helped = page.getByText(/^\d+$/).locator('..').filter({ hasText: '명에게 도움이' }).first();
  const count = Number.parseInt(await helped.innerText(), 10);
  await page.getByRole('radio', { name: '도움이 돼요' }).first().click();
  await expect(helped).toHaveText(`${count + 1}명에게 도움이 되었어요`);
  const [vote] = await backend.heard('/users/review-likes-num');
  expect(vote!.body).toMatchObject({ type: 'like' });
  await page.keyboard.press('Escape');

  const last = of(sellerId).at(-1)!;
  const card = page.getByTestId('product-card').filter({ hasText: last.title });
  await scrollTo(card);
  await card.click();
  await expect(title).toHaveText(last.title);
});

test('a voucher opens with its own number for the till', async ({ page, backend }) => {
  await backend.signIn(page, { phoneNumber: '01088889999' });
  const link = 'zumivo://appLink?screen=CouponListScreen&initialTab=모바일 쿠폰';
  await page.goto(startedBy(link));
  await page.getByText('소금빵 2개 세트').click();
  await expect(page.getByRole('img', { name: '바코드' })).toBeVisible();
  await expect(page.getByText('900123456781').last()).toBeVisible();
});
