/*
 * Runs the whole app against a test backend and checks that unsent input outlives an interruption.
 * The tests fill in a form, then close the app, send it to the background or open another screen
 * on top, and look at the form, the stored drafts or the backend afterwards. `phone.stored`
 * outlives `close`, so the next `open` acts like a new process on the same device. To close the
 * app in the middle of a request, a test sets a backend rule that holds the request, waits for it,
 * closes the app and only then clears the rules.
 */
import { Blob } from 'node:buffer';
import { URL } from 'node:url';
import { waitFor } from '@testing-library/react-native';
import { plainProduct, plainProducts } from '../../backend/deals/plainProducts';
import { setDateOffset } from '../../backend/setDateOffset';
import { testBackend } from '../../backend/startTestBackend';
import { deviceKeys } from '../platform/deviceKeys';
import { fetchOrders } from './buyInTest';
import { buyer, waitForHeldRequest } from './lostResponsesInTest';
import { createPhone } from './phoneInTest';
import { createScreenLink } from './screenLinkInTest';

/**
 * Jest lets a hoisted mock factory use an outer variable only if its name starts with `mock`.
 * `pickPhotos` returns this same object, so a test can set `sourceUri` before it picks a photo.
 */
const mockPhoto = { mime: 'image/png', filename: 'a.png', sourceUri: '' };
jest.mock('../platform/photoPicker', () => ({
  pickPhotos: async () => [mockPhoto],
  preparePhoto: async (photo: object) => photo,
}));

const backend = testBackend();

const itemInfo = { itemId: plainProduct._id, itemTitle: plainProduct.title };
/**
 * The user has a single order, so the first result of `fetchOrders` is the one under test.
 */
const createBuyer = () =>
  createPhone(backend, {
    ...buyer,
    orders: [{ status: 'arrived', itemInfo, totalPrice: 20_000, shippingFee: 0 }],
  });

test("an edited review isn't lost if the app closes during saving", async () => {
  const phone = await createBuyer();
  const [order] = await fetchOrders(phone);
  const review = { orderId: order!._id, ratingScore: 5, serviceScore: 5, text: '좋아요.' };
  await backend.call('POST', '/backend/items/reviews', review, phone.token());
  // The setup has just posted to the path and method that the test waits for below, so the earlier
  // requests are deleted first.
  await backend.call('DELETE', '/__local/requests');
  phone.open(createScreenLink('TotalItemReviewScreen'));
  await phone.press('내가 작성한 후기', 'tab');
  await phone.press('수정하기');
  await phone.type('구매 후기', '한 달 써 보니 별로예요.');
  const posting = { path: '/items/reviews', method: 'POST' };
  await backend.callLocalApi('rules', { ...posting, drop: true, hold: true });
  phone.press('구매 후기 수정완료');
  await waitForHeldRequest(backend, posting.path, posting.method);
  // Closes before the rules are cleared. Otherwise, the held request could still finish in the
  // running app.
  phone.close();
  await backend.clearRules();

  phone.open();
  await phone.answerDialog('쓰시던 후기를 남겨 두었어요', '구매후기 보기');
  await phone.press('구매 후기 작성하기');
  await phone.press('구매 후기 작성 완료');
  await phone.waitForMessage('구매 후기를 올렸어요.');
  const [{ itemReviewInfo }] = await phone.fetchAsUser(
    '/backend/users/arrived-orders?loadedOrdersNum=0',
  );
  expect(itemReviewInfo).toMatchObject({ ratingScore: 5, text: '한 달 써 보니 별로예요.' });
});

test('an unsent review is kept if Android kills the app in the background', async () => {
  const phone = await createBuyer();
  phone.open(createScreenLink('TotalItemReviewScreen'));
  await phone.press('구매 후기 작성하기');
  await phone.type('구매 후기', '전화가 와서');
  phone.moveToBackground();
  // Waits for the draft before closing, because a closed app no longer writes to `stored`.
  await waitFor(() => expect(phone.stored.get(deviceKeys.reviewDrafts)).toContain('전화가 와서'));
  phone.close();

  phone.open(createScreenLink('TotalItemReviewScreen'));
  await phone.press('구매 후기 작성하기');
  await waitFor(() => expect(phone.view().queryByDisplayValue('전화가 와서')).toBeTruthy());
  phone.leaveAndReturn();
  await waitFor(() => expect(phone.stored.get(deviceKeys.reviewDrafts)).toBe('{}'));
});

test('the question form of one product keeps its text while the form of another product is open', async () => {
  const phone = await createBuyer();
  const [first, second] = plainProducts.map(({ _id: productId }) =>
    createScreenLink('AddItemQuestionScreen', { productId }),
  );
  // The first form stays mounted under the second one, so the last match is the field of the top
  // screen. After `pressBack`, the same call finds the first form again.
  const field = () => phone.view().queryAllByLabelText('문의 내용').at(-1);
  phone.open(first);
  // `phone.type` calls the handler without looking at `editable`, so the test has to wait for it
  // here.
  await waitFor(() => expect(field()?.props.editable).toBe(true));
  await phone.type('문의 내용', '언제 오나요?');
  // Moves the clock, because the app ignores a second link within three seconds.
  setDateOffset(10_000);
  phone.openLink(second!);
  await waitFor(() => expect(field()?.props.value).toBe(''));
  phone.pressBack();
  await waitFor(() => expect(field()?.props.value).toBe('언제 오나요?'));
});

test("deletes a review's draft at the next start if the backend has received the review", async () => {
  const phone = await createBuyer();
  phone.open(createScreenLink('TotalItemReviewScreen'));
  await phone.press('구매 후기 작성하기');
  await phone.find('5점', 'radio');
  // `find` waits but returns only the last match. The form has several ratings, so each "5점" is
  // tapped.
  for (const star of phone.findAll('5점', 'radio')) await phone.tap(star);
  const path = '/items/reviews';
  // Unlike `drop` in the first test, `lose` lets the review reach the backend, while the app never
  // learns the result. That is why the draft is still stored after closing.
  await backend.callLocalApi('rules', { path, lose: true, hold: true });
  await phone.press('구매 후기 작성 완료');
  await waitForHeldRequest(backend, path);
  phone.close();
  expect(phone.stored.get(deviceKeys.reviewDrafts)).toContain('5');
  await backend.clearRules();
  // The review has to be at the backend before the app starts again, or the app would have a
  // reason to keep the draft.
  await backend.waitForRequests(path);

  phone.open();
  await waitFor(() => expect(phone.stored.get(deviceKeys.reviewDrafts)).toBe('{}'));
});

test.each([
  ['can be sent again at the next start', true],
  ['are reported as missing if the device no longer has them', false],
])(
  "if the app closes while it uploads a return's photos, the photos %s",
  async (_label, areStillPending) => {
    const uri = URL.createObjectURL(new Blob(['photo']));
    mockPhoto.sourceUri = uri;
    const phone = await createBuyer();
    phone.open(createScreenLink('MyOrderListScreen'));
    await phone.press('교환/반품');
    await phone.press('배송 문제', 'radio');
    await phone.press('상품이 늦게 배송됨', 'radio');
    await phone.press('사진 업로드');
    await phone.find('1장');
    const path = '/orders/refund-images';
    await backend.callLocalApi('rules', { path, drop: true, hold: true });
    await phone.press('신청 완료');
    await waitForHeldRequest(backend, path);
    phone.close();
    // Revoking the URL between the two runs makes the photo readable for the first upload but gone
    // at the next start.
    if (!areStillPending) URL.revokeObjectURL(uri);
    await backend.clearRules();

    phone.open();
    await phone.answerDialog('사진이 빠졌을 수 있어요', areStillPending ? '다시 보내기' : '확인');
    if (!areStillPending) return;
    // The first request is the one cut off by closing, so the second is the repeated upload.
    const [, sent] = await backend.waitForRequests(path, 2);
    expect(sent).toMatchObject({
      status: 200,
      body: { orderId: (await fetchOrders(phone))[0]!._id },
    });
  },
);
