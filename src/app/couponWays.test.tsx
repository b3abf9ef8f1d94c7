/*
 * Follows coupons from the coupon list to the place where they can be used, on a simulated phone
 * and backend. The first test takes a coupon that the list itself offers. The second puts a
 * seller's coupon into the backend's answer, then follows the seller and votes for a review in
 * their shop, and checks which requests the backend received.
 */
import { waitFor } from '@testing-library/react-native';
import { products } from '../../backend/seeds/productList';
import { testBackend } from '../../backend/startTestBackend';
import { linkTo, titlesOn } from './buyInTest';
import { createPhone, textAround } from './phoneInTest';

const backend = testBackend();

const pageSize = 24;
const onSale = products.filter(({ soldOut, isViralItem }) => !soldOut && !isViralItem);
const of = (sellerId?: string) => onSale.filter((product) => product.sellerId === sellerId);
/** Has more to sell than one page holds. */
const { sellerId } = onSale.find((product) => of(product.sellerId).length > pageSize)!;

test('a coupon for a product leads there', async () => {
  const phone = await createPhone(backend, {});
  phone.open(linkTo('CouponListScreen'));
  await phone.sees('받은 쿠폰이 없습니다');
  const offer = await phone.find(/^쿠폰 받기, /);
  // The label names the product after this prefix, so the test needn't know beforehand which one
  // is offered.
  const product = offer.props.accessibilityLabel.replace('쿠폰 받기, ', '');
  await phone.tap(offer);
  await phone.press('사용하기');
  await waitFor(() => expect(titlesOn(phone)).toEqual([product]));
});

test('a coupon of a seller leads to their whole shop, where the buyer can follow them', async () => {
  // Valid for ten more days: 864,000,000 ms.
  const coupon = {
    _id: 'thanks',
    expiresAt: new Date(Date.now() + 864_000_000),
    couponInfo: { discountType: 'amount', value: 1000, couponTitle: '재구매 감사 쿠폰' },
    condition: { type: 'bySeller', sellerId },
  };
  await backend.local('rules', { path: '/users/coupons', body: { status: 200, data: [coupon] } });
  const phone = await createPhone(backend, {});
  phone.open(linkTo('CouponListScreen'));
  await phone.press('사용하기');
  await phone.press('팔로우');
  await phone.press('이벤트 소식을 들을래요');
  const [followed] = await backend.heard('/users/sellers/followings');
  // The request carries the change in followers, not their total.
  expect(followed!.body).toMatchObject({ sellerId, followerDiff: 1 });
  const [asked] = await backend.heard('/users/sellers/followalarmagree');
  expect(asked!.body).toMatchObject({ sellerId, alarmDiff: 1 });

  await phone.press(/후기$/);
  // Looks the text up anew on each call, because it changes after the vote.
  const helped = async () => {
    const [first] = await phone.view().findAllByText(/명에게 도움이/);
    return textAround(first!);
  };
  // `parseInt` stops at the first character that isn't a digit, so a text that starts with "12명"
  // gives 12, and the vote has to make it 13.
  const count = Number.parseInt(await helped(), 10);
  await phone.tap((await phone.view().findAllByRole('radio', { name: '도움이 돼요' }))[0]!);
  // Retried until the new count is drawn, since the vote doesn't show at once.
  await waitFor(async () => expect(await helped()).toContain(`${count + 1}명에게 도움이 되었어요`));
  const [vote] = await backend.heard('/users/review-likes-num');
  expect(vote!.body).toMatchObject({ type: 'like' });
});
