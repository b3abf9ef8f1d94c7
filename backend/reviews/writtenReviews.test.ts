/*
 * Checks through the test backend's HTTP interface how a written review is created, given photos,
 * listed, scored and deleted, and who may do so. Both tests work on an arrived order of a
 * simulated user. The helper `call` sends whatever is in the shared `token`, so a test changes
 * users by assigning it.
 */
import { testBackend } from '../startTestBackend';

const backend = testBackend();
let token: string;
// Assigns the token anew before each test, because a test may leave another user's token in it.
beforeEach(async () => {
  token = (await backend.simulate('user', { phoneNumber: '01088889999' })).token;
});

const call = (method: string, path: string, body?: object) =>
  backend.call(method, path, body, token);

test('a review appears in the lists and in the score until its writer deletes it', async () => {
  // Fetched again after the review is written, because the order's status is then expected to be
  // 'reviewed'.
  const fetchArrivedOrders = async () =>
    (await call('GET', '/backend/users/arrived-orders?loadedOrdersNum=0')).data;
  // The order must not be reviewed yet; a second review of the same order is refused, as checked
  // below.
  const order = (await fetchArrivedOrders()).find(
    ({ status }: { status: string }) => status === 'arrived',
  );
  const { itemId, sellerId } = order.itemInfo;

  const fetchProduct = async () =>
    (
      await call('POST', '/bff/graphql', {
        query: `{ product(_id: "${itemId}") { totalRatingCount totalRatingScore
          reviews(first: 1) { edges { node { _id body imageUrls } } } } }`,
      })
    ).data.product;
  // The product already has generated reviews, so later checks compare with this snapshot instead
  // of fixed totals.
  const before = await fetchProduct();
  const sentReview = {
    orderId: order._id,
    userName: '정다*',
    ratingScore: 2,
    serviceScore: 4,
    text: '생각보다 작아요',
    reviewImageUris: ['https://elsewhere.example/photo.png'],
    isAnonymous: true,
  };
  const { data: reviewId } = await call('POST', '/backend/items/reviews', sentReview);
  // Sending the same review again must fail, or one order could count twice in the score.
  expect((await call('POST', '/backend/items/reviews', sentReview)).status).toBe(400);

  const form = new FormData();
  form.append('reviewId', reviewId);
  // The empty list keeps no earlier picture, so exactly the two uploaded files must remain and the
  // address sent with the first request must be gone.
  form.append('reviewImageUris', '[]');
  for (const name of ['one.png', 'two.png'])
    form.append('image', new File(['picture'], name, { type: 'image/png' }));
  const { data: photos } = await call('PUT', '/backend/items/reviews', form);
  expect(photos.reviewImageUris).toHaveLength(2);
  // Follows the returned address to prove that the uploaded content itself is served.
  expect(await (await fetch(photos.reviewImageUris[1])).text()).toBe('picture');

  const fetchLists = () =>
    Promise.all([
      call('GET', `/backend/items/reviews?itemId=${itemId}&loadedReviewsNum=0`),
      call(
        'GET',
        `/backend/items/star-sorted-reviews?itemId=${itemId}&loadedReviewsNum=0&ratingScore=2`,
      ),
      call('POST', '/backend/users/sellers/reviews/info-requests', { sellerId }),
      call('GET', '/backend/users/feeds/general-review?loadedFeedsNumber=0'),
    ]);
  // Each of the four lists must put the written review first, ahead of generated ones. The star
  // list asks for 2 stars to match the rating sent above.
  for (const { data } of await fetchLists())
    expect(data[0]).toMatchObject({ _id: reviewId, ratingScore: 2, text: '생각보다 작아요' });
  // One more review with 2 stars raises the count by 1 and the total by 2.
  expect(await fetchProduct()).toEqual({
    totalRatingCount: before.totalRatingCount + 1,
    totalRatingScore: before.totalRatingScore + 2,
    reviews: {
      edges: [
        { node: { _id: reviewId, body: sentReview.text, imageUrls: photos.reviewImageUris } },
      ],
    },
  });
  const reviewedOrder = (await fetchArrivedOrders()).find(
    ({ _id }: { _id: string }) => _id === order._id,
  );
  expect(reviewedOrder).toMatchObject({
    status: 'reviewed',
    itemReviewInfo: { _id: reviewId, serviceScore: 4 },
  });

  expect((await call('DELETE', '/backend/items/reviews', { reviewId })).status).toBe(2000);
  // Deleting again is answered with a different status, 2002, instead of a second success.
  expect((await call('DELETE', '/backend/items/reviews', { reviewId })).status).toBe(2002);
  expect(await fetchProduct()).toEqual(before);
  // A list may be empty after the deletion, hence the optional access.
  for (const { data } of await fetchLists()) expect(data[0]?._id).not.toBe(reviewId);
});

test("users can't write reviews for others' orders or delete others' reviews", async () => {
  const owner = token;
  const { token: otherUser } = await backend.simulate('user');
  const [order] = (await call('GET', '/backend/users/arrived-orders?loadedOrdersNum=0')).data;
  token = otherUser;
  // The order belongs to the first user, so the second user's attempt must be refused.
  const foreignReview = { orderId: order._id, userName: '홍길동', ratingScore: 1 };
  expect((await call('POST', '/backend/items/reviews', foreignReview)).status).toBe(400);
  token = owner;
  const { data: reviewId } = await call('POST', '/backend/items/reviews', {
    orderId: order._id,
    userName: '정다온',
    ratingScore: 5,
  });
  token = otherUser;
  expect((await call('DELETE', '/backend/items/reviews', { reviewId })).status).toBe(400);
  token = owner;
  // The owner's deletion succeeds only if the refused attempt left the review in place.
  expect((await call('DELETE', '/backend/items/reviews', { reviewId })).status).toBe(2000);
});
