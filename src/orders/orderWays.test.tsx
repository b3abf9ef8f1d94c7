/*
 * Plays whole order stories on a simulated phone against a test backend: canceling, tracking
 * parcels and calling off a return. The `act` command changes an order on the backend while a
 * dialog or form is open, which shows how the screens react to data that is no longer current. The
 * steps build on each other, since each leaves the orders in the state the next one needs.
 */
import { waitFor } from '@testing-library/react-native';
import { plainProducts } from '../../backend/deals/plainProducts';
import { testBackend } from '../../backend/startTestBackend';
import { linkTo } from '../app/buyInTest';
import { createPhone, textAround } from '../app/phoneInTest';

const backend = testBackend();

const product = plainProducts.find(
  ({ teamDealThreshold, variants }) => teamDealThreshold === 2 && variants.length === 1,
)!;

test('what comes back is what the buyer has read, also when the parcel leaves meanwhile', async () => {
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
  // `excelDownloadedAt` marks the order as packed, so its cancellation goes through a request to
  // the seller.
  const packed = { createdAt: anHourAgo, excelDownloadedAt: anHourAgo };
  const phone = await createPhone(backend, {
    phoneNumber: '01011112222',
    orders: [order('하나'), order('둘', packed)],
  });
  phone.open(linkTo('MyOrderListScreen'));
  const act = async (name: string, orderId: string, more?: object) =>
    (await backend.local('act', { do: name, orderId, ...more })).data;
  // Waits until the button at this place exists: place 0 needs at least one button.
  const cancel = async (place: number) => {
    await waitFor(() => expect(phone.all('취소하기').length).toBeGreaterThan(place));
    await phone.tap(phone.all('취소하기')[place]!);
  };

  await cancel(0);
  await phone.sees('환불 금액 28,900원');
  // Ships the parcel between reading and confirming. The first confirmation therefore brings a
  // second dialog with 28,900 - 5,000 = 23,900.
  await act('ship', '하나');
  await phone.answer('환불 금액 28,900원', '결제 취소하기');
  await phone.answer('환불 금액 23,900원', '결제 취소하기');
  await phone.answer('이미 배송이 시작되었어요');
  await act('move-order', '하나', { status: 'canceled-shipping' });
  // The backend has to pay back the amount of the last dialog, not of the first.
  expect(await act('refund-of', '하나')).toBe(23_900);

  // Once the first order has lost its button, place 0 belongs to the second one.
  await waitFor(() => expect(phone.all('취소하기')).toHaveLength(1));
  await cancel(0);
  await phone.answer('취소 승인이 필요해요', '주문 취소 요청');
  await phone.press('단순 변심', 'radio');
  const refund = async () => textAround(await phone.findText('환불 금액'));
  expect(await refund()).toContain('환불 금액28,900원');
  // The same change, this time with the form open. The first submission only brings the notice and
  // the new amount; the second one sends the request.
  await act('ship', '둘');
  await phone.press('신청 완료');
  await phone.answer('이제 23,900원을 돌려받아요');
  await waitFor(async () => expect(await refund()).toContain('환불 금액23,900원'));
  await phone.press('신청 완료');
  // The form has closed once its button is gone.
  await waitFor(() => expect(phone.all('신청 완료')).toEqual([]));
  await act('move-order', '둘', { status: 'canceled-shipping' });
  expect(await act('refund-of', '둘')).toBe(23_900);
});

test('each parcel is followed by its own number, and a return can be called off', async () => {
  // The third parcel is being returned and remembers `arrived` as its earlier status, so it should
  // be back among the arrived items once the return is called off.
  const parcel = (_id: string, shippingNumber: string, more: object = {}) => ({
    _id,
    status: 'shipping',
    itemInfo: { itemId: product._id, itemTitle: `상품 ${_id}` },
    shippingInfo: { shippingNumber, shippingCompanyName: '주미로지스' },
    ...more,
  });
  const createdAt = new Date(Date.now() - 3_600_000).toISOString();
  const phone = await createPhone(backend, {
    orders: [
      parcel('하나', '640011111111'),
      parcel('둘', '640022222222', { createdAt }),
      parcel('셋', '640033333333', { createdAt, status: 'refunding', statusBefore: 'arrived' }),
    ],
  });
  // Waits until the number has disappeared, so that the next check can't find the previous
  // parcel's text.
  const tracks = async (number: string) => {
    await phone.sees(number);
    await phone.press('닫기');
    await waitFor(() => expect(phone.view().queryByText(number, { exact: false })).toBeNull());
  };
  phone.open(linkTo('MyOrderListScreen'));
  await phone.find('배송조회');
  // The position in the array is also the button's place on the screen, so the numbers have to be
  // in the order of the list.
  for (const [place, number] of ['640011111111', '640022222222'].entries()) {
    await phone.tap(phone.all('배송조회')[place]!);
    await tracks(number);
  }

  phone.close();
  phone.open(linkTo('RefundExchangeScreen'));
  await phone.press('반품 신청 철회');
  await phone.answer(/철회/, '철회하기');
  await phone.sees('아직 주문 취소/교환/반품 이력이 없어요.');
  phone.close();
  phone.open(linkTo('ArrivedItemsScreen'));
  await phone.press('배송 상세');
  await tracks('640033333333');
});
