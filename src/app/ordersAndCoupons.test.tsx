/*
 * Drives the order, tracking and coupon screens through a simulated phone and compares them with
 * the test backend. Each test creates its own phone, with seeded orders if it needs them, and
 * opens a screen by its link. `backend.simulate` changes an order while the app still shows the
 * earlier state, and `waitForRequests` reveals what the app has sent.
 */
import { waitFor } from '@testing-library/react-native';
import { plainProducts } from '../../backend/deals/plainProducts';
import { products } from '../../backend/seeds/productList';
import { testBackend } from '../../backend/startTestBackend';
import { getProductTitles } from './buyInTest';
import { containerTextOf, createPhone } from './phoneInTest';
import { createScreenLink } from './screenLinkInTest';

const backend = testBackend();

/**
 * Both tests with orders use only the ID of this product.
 */
const product = plainProducts.find(
  ({ teamDealThreshold, variants }) => teamDealThreshold === 2 && variants.length === 1,
)!;

// Before shipping, the refund is the full 28,900 won. Once the parcel has shipped, the return fee
// of 5,000 won is deducted, which leaves 23,900. The user has to confirm the lower amount before
// it applies.
test('the refund is the amount that the user has confirmed', async () => {
  const order = (_id: string, fields: object = {}) => ({
    _id,
    status: 'pre-shipping',
    itemInfo: {
      itemId: product._id,
      itemTitle: `상품 ${_id}`,
      shippingInfo: { returnFee: 5000 },
    },
    totalPrice: 28_900,
    ...fields,
  });
  const anHourAgo = new Date(Date.now() - 3_600_000).toISOString();
  // Unlike the first order, an order with these fields can be canceled only with approval, so it
  // leads to the form instead of the simple dialog.
  const packed = { createdAt: anHourAgo, excelDownloadedAt: anHourAgo };
  const phone = await createPhone(backend, {
    phoneNumber: '01011112222',
    orders: [order('하나'), order('둘', packed)],
  });
  phone.open(createScreenLink('MyOrderListScreen'));
  const simulate = (name: string, orderId: string, fields?: object) =>
    backend.simulate(name, { orderId, ...fields });
  const cancel = async (index: number) => {
    // `findAll` doesn't wait, so the button at `index` must exist first: index 0 needs at least
    // one button.
    await waitFor(() => expect(phone.findAll('취소하기').length).toBeGreaterThan(index));
    await phone.tap(phone.findAll('취소하기')[index]!);
  };

  await cancel(0);
  await phone.waitForMessage('환불 금액 28,900원');
  // The parcel ships while the dialog still promises 28,900 won.
  await simulate('ship', '하나');
  await phone.answerDialog('환불 금액 28,900원', '결제 취소하기');
  // Confirming the outdated amount only brings up the dialog with the new one.
  await phone.answerDialog('환불 금액 23,900원', '결제 취소하기');
  await phone.answerDialog('이미 배송이 시작되었어요');
  await simulate('move-order', '하나', { status: 'canceled-shipping' });
  // The amount in the backend must equal the one that the user confirmed last.
  expect(await simulate('refund-of', '하나')).toBe(23_900);

  // The first order has lost its button, so the second order's button is now at index 0.
  await waitFor(() => expect(phone.findAll('취소하기').length).toBe(1));
  await cancel(0);
  await phone.answerDialog('취소 승인이 필요해요', '주문 취소 요청');
  await phone.press('단순 변심', 'radio');
  // Returns the text of the whole row, in which the label and the amount follow each other without
  // a space.
  const refund = async () => containerTextOf(await phone.findText('환불 금액'));
  expect(await refund()).toContain('환불 금액28,900원');
  await simulate('ship', '둘');
  // This tap still carries the old amount, so the app announces the new one and keeps the form
  // open. The next tap sends the request.
  await phone.press('신청 완료');
  await phone.answerDialog('이제 23,900원을 돌려받아요');
  await waitFor(async () => expect(await refund()).toContain('환불 금액23,900원'));
  await phone.press('신청 완료');
  await waitFor(() => expect(phone.findAll('신청 완료').length).toBe(0));
  await simulate('move-order', '둘', { status: 'canceled-shipping' });
  expect(await simulate('refund-of', '둘')).toBe(23_900);
});

test('each parcel is tracked by its own number', async () => {
  // The third parcel is in a return and has `arrived` as its earlier status. It shows up among the
  // arrived items only after the return has been withdrawn.
  const parcel = (_id: string, shippingNumber: string, fields: object = {}) => ({
    _id,
    status: 'shipping',
    itemInfo: { itemId: product._id, itemTitle: `상품 ${_id}` },
    shippingInfo: { shippingNumber, shippingCompanyName: '주미로지스' },
    ...fields,
  });
  const createdAt = new Date(Date.now() - 3_600_000).toISOString();
  const phone = await createPhone(backend, {
    orders: [
      parcel('하나', '640011111111'),
      parcel('둘', '640022222222', { createdAt }),
      parcel('셋', '640033333333', { createdAt, status: 'refunding', statusBefore: 'arrived' }),
    ],
  });
  // Waits until the number has disappeared, so that the next check can't be satisfied or disturbed
  // by a dialog that is still closing.
  const tracks = async (number: string) => {
    await phone.waitForMessage(number);
    await phone.press('닫기');
    const findNumber = () => phone.view().queryAllByText(number, { exact: false });
    await waitFor(() => expect(findNumber().length).toBe(0));
  };
  phone.open(createScreenLink('MyOrderListScreen'));
  await phone.find('배송조회');
  // The buttons follow the order of the list: index 0 belongs to the first parcel and index 1 to
  // the second, which was created an hour earlier.
  for (const [index, number] of ['640011111111', '640022222222'].entries()) {
    await phone.tap(phone.findAll('배송조회')[index]!);
    await tracks(number);
  }

  phone.close();
  phone.open(createScreenLink('RefundExchangeScreen'));
  await phone.press('반품 신청 철회');
  await phone.answerDialog(/철회/, '철회하기');
  // The empty list confirms that the withdrawal is complete before the app is closed.
  await phone.waitForMessage('아직 주문 취소/교환/반품 이력이 없어요.');
  phone.close();
  phone.open(createScreenLink('ArrivedItemsScreen'));
  await phone.press('배송 상세');
  await tracks('640033333333');
});

test('the button on a product coupon opens the product', async () => {
  const phone = await createPhone(backend, {});
  phone.open(createScreenLink('CouponListScreen'));
  await phone.waitForMessage('받은 쿠폰이 없습니다');
  const offer = await phone.find(/^쿠폰 받기, /);
  // The label consists of a fixed beginning and the product title, so removing the beginning
  // leaves the title to compare with the opened page.
  const product = offer.props.accessibilityLabel.replace('쿠폰 받기, ', '');
  await phone.tap(offer);
  await phone.press('사용하기');
  await waitFor(() => expect(getProductTitles(phone)).toEqual([product]));
});

const { sellerId } = products[0]!;
test("a seller's coupon opens the seller's page, where the user can follow the seller and like a review", async () => {
  // Valid for ten days (864,000,000 ms). The seller comes from the seeded products, so the
  // coupon's button has a real page to open.
  const coupon = {
    _id: 'thanks',
    expiresAt: new Date(Date.now() + 864_000_000),
    couponInfo: { discountType: 'amount', value: 1000, couponTitle: '재구매 감사 쿠폰' },
    condition: { type: 'bySeller', sellerId },
  };
  // Replaces the response for the user's coupons, and has to be in place before the screen loads
  // them.
  await backend.callLocalApi('rules', {
    path: '/users/coupons',
    body: { status: 200, data: [coupon] },
  });
  const phone = await createPhone(backend, {});
  phone.open(createScreenLink('CouponListScreen'));
  await phone.press('사용하기');
  await phone.press('팔로우');
  await phone.press('이벤트 소식을 들을래요');
  const [followed] = await backend.waitForRequests('/users/sellers/followings');
  expect(followed!.body).toMatchObject({ sellerId, followerDiff: 1 });
  const [followRequest] = await backend.waitForRequests('/users/sellers/followalarmagree');
  expect(followRequest!.body).toMatchObject({ sellerId, alarmDiff: 1 });

  await phone.press(/후기$/);
  // Looks up the text anew on each call, so it also sees the count after the vote.
  const helped = async () => {
    const [first] = await phone.view().findAllByText(/명에게 도움이/);
    return containerTextOf(first!);
  };
  // `parseInt` stops at the first character that isn't a digit, so a text that starts with "12명"
  // gives 12, and the vote must turn it into 13.
  const count = Number.parseInt(await helped(), 10);
  await phone.tap((await phone.view().findAllByRole('radio', { name: '도움이 돼요' }))[0]!);
  await waitFor(async () => expect(await helped()).toContain(`${count + 1}명에게 도움이 되었어요`));
  const [vote] = await backend.waitForRequests('/users/review-likes-num');
  expect(vote!.body).toMatchObject({ type: 'like' });
});
