/*
 * Follows reviews from the form to the backend and back: publishing, editing and deleting, editing
 * while photos are still uploading, and rating from the dialog on the home tab. Each test signs in
 * with a delivered order of the same product, because that is what the member reviews.
 * `writeWithPhotos` fills in the form, and the tests then make chosen requests fail or wait to see
 * what the app keeps.
 */
import { resolve } from 'node:path';
import type { Page } from '@playwright/test';
import { products } from '../backend/seeds/productList';
import { createDeliveredOrder } from './createDeliveredOrder';
import { holdRequests } from './holdRequests';
import { expect, test } from './test';

/**
 * If the seeds have no such product, this is undefined, and the tests fail only when they use it.
 */
const product = products.find(
  ({ largeCategoryId, soldOut, ageLimited, reviewCount }) =>
    largeCategoryId === 3 && !soldOut && !ageLimited && reviewCount > 20,
)!;
const photo = resolve(__dirname, '../assets/images/Icons/Camera.png');

/**
 * Leaves the form filled in but not submitted, so that the caller can set up failures first. The
 * member must be signed in and have an order without a review.
 */
async function writeWithPhotos(page: Page, text: string) {
  const button = (name: string | RegExp) => page.getByRole('button', { name });
  const stars = (name: string, score: string) =>
    page.getByRole('radiogroup', { name }).getByRole('radio', { name: score }).click();
  await page.goto('/');
  await page.getByRole('tab', { name: '내 정보' }).click();
  await button(/^구매후기/).click();
  await button('구매 후기 작성하기').click();
  // The wait starts before the click, as the event could otherwise pass unnoticed.
  const fileChooser = page.waitForEvent('filechooser');
  await button('사진 업로드').click();
  // Choosing the same file twice has to give two photos, not one.
  await (await fileChooser).setFiles([photo, photo]);
  await expect(page.getByRole('img', { name: /^올릴 사진/ })).toHaveCount(2);
  await stars('판매자 만족도', '5점');
  await stars('상품 만족도', '4점');
  await page.getByLabel('구매 후기', { exact: true }).fill(text);
}

test('a review with photos is published, edited and deleted', async ({ page, backend }) => {
  await backend.signIn(page, { orders: [await createDeliveredOrder(backend, product)] });
  const button = (name: string | RegExp) => page.getByRole('button', { name });
  const tab = (name: string) => page.getByRole('tab', { name });

  await writeWithPhotos(page, '알이 굵고 달아요.');
  // Leaving a form with content asks first, and `취소` must lead back to the form with the text and
  // photos intact.
  await page.keyboard.press('Escape');
  await expect(page.getByText('작성 중인 후기가 있어요')).toBeVisible();
  await button('취소').click();
  // Only the first PUT fails. The text is sent before it in a POST, so the second attempt has to
  // repeat just the PUT. A second POST would show up in the list of requests below.
  await backend.rule({ method: 'PUT', path: '/items/reviews', status: 500, times: 1 });
  await button('구매 후기 작성 완료').click();
  await expect(page.getByText('사진만 올려드려요', { exact: false })).toBeVisible();
  await button('확인').click();
  await button('구매 후기 작성 완료').click();
  await expect(page.getByText('아직 해당 내역이 없습니다.')).toBeVisible();
  const received = await backend.waitForRequests('/items/reviews', 3);
  expect(received.map(({ method, status }) => `${method} ${status}`)).toEqual([
    'POST 200',
    'PUT 500',
    'PUT 200',
  ]);

  await tab('내가 작성한 후기').click();
  await expect(page.getByLabel(/^후기 사진/)).toHaveCount(2);
  // The product page loads its reviews only once, so the replica has to know the new review.
  await page.waitForTimeout(1.5 * Number(process.env.LAG ?? 0));
  await page.getByText(product.title).click();
  const onProductPage = page.getByTestId('product-page').getByText('알이 굵고 달아요.');
  await onProductPage.scrollIntoViewIfNeeded();
  await expect(onProductPage).toBeVisible();
  await button('상품 더보기').click();
  await button(/후기$/).click();
  await expect(page.getByText('알이 굵고 달아요.').last()).toBeVisible();
  // Walks back one screen at a time, and each name is a button of the screen that should reappear:
  // first the one opened by `상품 더보기`, then the product page, then the member's own reviews.
  for (const buttonName of ['팔로우', '상품 더보기', '수정하기']) {
    await page.goBack();
    await expect(button(buttonName)).toBeVisible();
  }

  await button('수정하기').click();
  await page.getByLabel('구매 후기', { exact: true }).fill('알이 굵고 달아요. 또 샀어요!');
  await button('구매 후기 수정완료').click();
  await expect(button('구매 후기 수정완료')).toHaveCount(0);
  await expect(page.getByText('알이 굵고 달아요. 또 샀어요!')).toBeVisible();
  await expect(page.getByLabel(/^후기 사진/)).toHaveCount(2);

  const remove = async () => {
    await button('삭제하기').click();
    await button('후기 삭제하기').click();
  };
  // A dropped connection leaves open whether the review was deleted, so the app must say that it
  // couldn't confirm it. The rule applies once, and the second attempt gets through.
  await backend.rule({ method: 'DELETE', path: '/items/reviews', drop: true, times: 1 });
  await remove();
  await expect(
    page.getByText('후기가 삭제되었는지 확인하지 못했어요', { exact: false }),
  ).toBeVisible();
  await page.getByRole('dialog').getByRole('button', { name: '확인' }).click();
  await remove();
  await page.getByRole('dialog').getByRole('button', { name: '돌아가기' }).click();
  await expect(page.getByText('아직 해당 내역이 없습니다.')).toBeVisible();
  // After the deletion, the order can be reviewed again.
  await tab('구매 후기 작성하기').click();
  await expect(button('구매 후기 작성하기')).toBeVisible();
});

test('a review keeps its photos when it is edited during their upload', async ({
  page,
  backend,
}) => {
  const { phoneNumber } = await backend.signIn(page, {
    phoneNumber: '01011112222',
    orders: [await createDeliveredOrder(backend, product)],
  });
  const button = (name: string) => page.getByRole('button', { name });
  await writeWithPhotos(page, '알이 굵고 달아요.');
  // Holds back the PUT requests, so the photos are still uploading when the member leaves the form
  // and edits the review. The POST with the text isn't held, and the test waits for it before
  // going on.
  const letGo = await holdRequests(page, 'PUT http');
  await button('구매 후기 작성 완료').click();
  await backend.waitForRequests('/items/reviews');
  await page.keyboard.press('Escape');
  await page.getByRole('dialog').getByRole('button', { name: '확인' }).click();

  await page.getByRole('tab', { name: '내가 작성한 후기' }).click();
  await button('수정하기').click();
  await expect(page.getByRole('img', { name: /^올릴 사진/ })).toHaveCount(2);
  await page.getByLabel('구매 후기', { exact: true }).fill('알이 작지만 달아요.');
  await backend.rule({ method: 'PUT', path: '/items/reviews', status: 500, times: 1 });
  await button('구매 후기 수정완료').click();
  // Released only after the edit was submitted, so the new text and the pending uploads have to be
  // combined.
  letGo();
  await expect(button('구매 후기 수정완료')).toHaveCount(0);
  await expect(page.getByText('알이 작지만 달아요.')).toBeVisible();
  await expect(page.getByLabel(/^후기 사진/)).toHaveCount(2);

  const [order] = await backend.fetchAs(
    phoneNumber,
    '/backend/users/arrived-orders?loadedOrdersNum=0',
  );
  // Asks the backend, because the list on the screen could also show local pictures.
  // `toMatchObject` compares the length of arrays too, so there must be exactly two photos.
  expect(order.itemReviewInfo).toMatchObject({
    text: '알이 작지만 달아요.',
    reviewImageUris: [expect.stringContaining('/photos/'), expect.stringContaining('/photos/')],
  });

  // Saving once more without any change must not lose the photos.
  await button('수정하기').click();
  await button('구매 후기 수정완료').click();
  await expect(button('구매 후기 수정완료')).toHaveCount(0);
  await expect(page.getByLabel(/^후기 사진/)).toHaveCount(2);
});

test('the review form shows the rating from the dialog on the home tab', async ({
  page,
  backend,
}) => {
  const yesterday = new Date(Date.now() - 86_400_000).toISOString();
  const arrival = { kind: '배송완료', timeString: yesterday };
  const order = {
    ...(await createDeliveredOrder(backend, product)),
    _id: 'delivered',
    shippingInfo: { trackingDetail: [arrival] },
  };
  await backend.signIn(page, { permanentMarks: { reviewNudgeModal: undefined }, orders: [order] });
  await page.goto('/');
  const question = page.getByRole('dialog', { name: '상품은 만족스러우셨나요?' });
  await expect(question).toContainText(product.title);
  await question.getByRole('radio', { name: '4점' }).click();
  await question.getByRole('button', { name: '평가완료' }).click();
  await question.getByRole('button', { name: '상세 후기 작성하러 가기' }).click();
  const stars = page.getByRole('radiogroup', { name: '상품 만족도' });
  await expect(stars.getByRole('radio', { name: '4점' })).toBeChecked();
  // The form is never submitted here, so this request comes from the dialog.
  const [received] = await backend.waitForRequests('/items/reviews');
  expect(received!.body).toMatchObject({ orderId: order._id, ratingScore: 4 });
});
