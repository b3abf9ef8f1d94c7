/*
 * Tests the review card through the rendered screen: which facts, photos and replies appear, and
 * how folding, the photo viewer, voting, and reporting or blocking behave. Many tests use
 * renderReview, which sets the user in the shared UserStore and then renders the base record with
 * some fields changed. The tests of votes and reports also use a test backend, to read the
 * requests it received or to set how it answers.
 */
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { Image } from 'expo-image';
import { Alert } from 'react-native';
import { testBackend } from '../../backend/startTestBackend';
import type { ItemReview } from '../net/records/ItemReview';
import { withoutNulls } from '../net/withoutNulls';
import { answerDialog } from '../platform/pressInTest';
import { WindowInTest } from '../platform/WindowInTest';
import { enterAsGuestForTest } from '../stores/signInForTest';
import { UserStore } from '../stores/UserStore';
import { outcomeUnknownMessage } from '../text/outcomeUnknownMessage';
import { ImageManager } from '../ui/pictures/ImageManager';
import { GetRating } from './GetRating';
import { toOffsetPage } from './list/toOffsetPage';
import { bodySizeText } from './ReviewComponent';
import { ReviewListComponent } from './ReviewListComponent';

const backend = testBackend();

/**
 * The author differs from the default user, reader, so the review isn't the user's own unless a
 * test changes that.
 */
const review: ItemReview = {
  _id: '665f1c2ab3d4e5f600000001',
  userId: 'author',
  userName: '김민준',
  ratingScore: 4,
  updatedAt: '2024-03-01T20:30:00Z',
  text: '배송이 빨라요',
  likesNumber: 7,
};

const card = (record: ItemReview) => (
  <WindowInTest>
    <ReviewListComponent review={record} />
  </WindowInTest>
);
/**
 * Sets the user before rendering, because the initial vote is read once on mount. After a further
 * call, screen queries the latest card.
 */
function renderReview(more: Partial<ItemReview> = {}, user: object = {}) {
  act(() =>
    UserStore.changeUserInfo({ _id: 'reader', needsLogin: false, blockedReviewIds: [], ...user }),
  );
  // Both renders use this one object, which lets the second find the vote stored under it.
  const record = { ...review, ...more };
  const { unmount } = render(card(record));
  return {
    scrollAwayAndBack: () => {
      unmount();
      render(card(record));
    },
  };
}

const clothes = { largeCategoryId: 0, mediumCategoryId: 1 };
const body = { height: 165, weight: 52, footSize: 240 };
// Each row after the first changes one input: the medium category, the large category or the body
// sizes.
test.each([
  ['shows all body sizes for clothes', body, clothes, '165cm / 52kg / 240mm'],
  [
    'shows only the shoe size for shoes',
    body,
    { ...clothes, mediumCategoryId: 160 },
    '발사이즈: 240mm',
  ],
  [
    'shows no body sizes for fashion without sizes',
    body,
    { ...clothes, mediumCategoryId: 42 },
    undefined,
  ],
  [
    'shows no body sizes for other products',
    body,
    { largeCategoryId: 3, mediumCategoryId: 1 },
    undefined,
  ],
  ['shows no body sizes if the author has given none', {}, clothes, undefined],
])('%s', (_name, bodySizeInfo, categoryInfo, text) => {
  expect(bodySizeText({ ...review, bodySizeInfo, categoryInfo })).toBe(text);
});

test('marks repeated purchases and purchases in other shops', () => {
  renderReview({ nthPurchase: 2, otherPlatform: true });
  screen.getByText('2번 재구매');
  // 20:30 UTC on the first of March already falls on the second in Korea.
  screen.getByText('2024-03-02');
  // A first purchase gets no mark, although otherPlatform is set.
  renderReview({ nthPurchase: 1, otherPlatform: true });
  expect(screen.queryByText(/재구매|다른 쇼핑몰/)).toBeNull();
  renderReview({ otherPlatform: true });
  screen.getByText('다른 쇼핑몰 구매');
});

test('a tap expands a truncated review', () => {
  const readNumberOfLines = () => screen.getByText(review.text).props.numberOfLines;
  // For this user, a percentage of 100 leaves the text whole, and 0 truncates it.
  UserStore.setToggles([{ itemPageEnhance: true, testPercentage: 100 }]);
  renderReview();
  expect(readNumberOfLines()).toBeUndefined();
  // Needs act, because the first card is still mounted and may render again.
  act(() => UserStore.setToggles([{ itemPageEnhance: true, testPercentage: 0 }]));
  renderReview();
  expect(readNumberOfLines()).toBe(4);
  fireEvent.press(screen.getByText(review.text));
  expect(readNumberOfLines()).toBeUndefined();
});

/**
 * Required makes TypeScript demand each field, so a field added to ItemReview must be filled in
 * here and then gets its own null test below.
 */
const fullReview: Required<ItemReview> = {
  ...review,
  itemId: 'item',
  orderId: 'order',
  userImageUri: 'https://pictures.example/author.jpg',
  isAnonymous: false,
  characteristicItem: { isReviewExperienceItem: true },
  serviceScore: 5,
  createdAt: review.updatedAt,
  nthPurchase: 2,
  otherPlatform: true,
  sellerDisplayName: '과일가게',
  optionsText: ['빨강'],
  bodySizeInfo: body,
  categoryInfo: clothes,
  reviewImageUris: ['https://pictures.example/review.jpg'],
  replyInfo: { reply: '고마워요', repliedAt: review.updatedAt },
  likesNumber: 1,
  likedUserIds: ['reader'],
  dislikedUserIds: ['somebody'],
};
test.each(Object.keys(fullReview).filter((name) => name !== '_id'))(
  'shows a review whose %s is null',
  (name) => {
    // The null passes through withoutNulls and toOffsetPage before rendering, so this covers them
    // together with the card.
    const [parsedReview] = toOffsetPage(withoutNulls([{ ...fullReview, [name]: null }]), 0).items;
    render(card(parsedReview!));
    // With a null text there is no review text to find, so the seller's line shows that the card
    // has rendered.
    screen.getByText(name === 'text' ? '판매자: 과일가게' : review.text);
    // Catches missing values that ended up in a template string.
    expect(screen.queryByText(/undefined|null|NaN/)).toBeNull();
  },
);

test('opens the tapped photo, and moves to the other photos by button or arrow key', async () => {
  renderReview({
    reviewImageUris: ['a', 'b', 'c'].map((name) => `https://pictures.example/${name}.jpg`),
  });
  // Labels count from 1, so this photo has index 1 and the counter starts at 2 / 3.
  fireEvent.press(screen.getByLabelText('후기 사진 2'));
  screen.getByText('2 / 3');
  fireEvent.press(screen.getByLabelText('다음 사진'));
  const counter = await screen.findByText('3 / 3');
  // The last photo has no next neighbour, so the button is gone.
  expect(screen.queryByLabelText('다음 사진')).toBeNull();
  // fireEvent searches from the counter upwards and finds onKeyDown on the viewer's outer View.
  fireEvent(counter, 'keyDown', { nativeEvent: { key: 'ArrowLeft' } });
  await screen.findByText('2 / 3');
  fireEvent(counter, 'keyDown', { nativeEvent: { key: 'ArrowRight' } });
  await screen.findByText('3 / 3');
  fireEvent.press(screen.getByLabelText('닫기'));
  expect(screen.queryByText('3 / 3')).toBeNull();
});

test.each([
  ["shows the author's image beside a signed review", false, true],
  ["hides the author's image beside an anonymous review", true, false],
])('%s', (_label, isAnonymous, isShown) => {
  const userImageUri = fullReview.userImageUri;
  renderReview({ isAnonymous, userImageUri });
  // The author's image comes first in the tree. An anonymous review still renders an image, but
  // its source must not contain the author's address.
  const [authorImage] = screen.UNSAFE_getAllByType(Image);
  expect(JSON.stringify(authorImage!.props.source).includes('author')).toBe(isShown);
});

test.each([
  ['a guest', {}, { needsLogin: true }],
  ['a review without text', { text: '' }, {}],
])('shows no vote buttons for %s', (_name, more, user) => {
  renderReview(more, user);
  // The pattern also matches the report link, so the whole block must be absent.
  expect(screen.queryByText(/도움|신고/)).toBeNull();
});

test('a second tap removes a vote, and a tap on the other button changes it', async () => {
  await enterAsGuestForTest();
  const { scrollAwayAndBack } = renderReview({ likedUserIds: ['somebody'] });
  const press = (label: string) => fireEvent.press(screen.getByText(label));
  press('도움이 돼요');
  // Remounting drops the component state, so the 8 must come from localVotes.
  scrollAwayAndBack();
  screen.getByText('8');
  press('도움이 돼요');
  screen.getByText('7');
  press('도움이 돼요');
  press('도움 안돼요');
  // The count went from 7 to 8, 7, 8 and back to 7, since changing from helpful to unhelpful takes
  // the like away.
  screen.getByText('7');
  expect(screen.getByRole('radio', { name: '도움 안돼요', checked: true })).toBeTruthy();
  // Repeats until all four requests have arrived. The removal counts as a like too, because the
  // pressed button is sent.
  await waitFor(async () => {
    const votes = await backend.callLocalApi('requests?path=/users/review-likes-num');
    expect(votes[0].body).toMatchObject({ reviewId: review._id });
    const types = votes.map((vote: { body: { type: string } }) => vote.body.type);
    // Sorted, because the votes may arrive in any order.
    expect(types.toSorted()).toEqual(['dislike', 'like', 'like', 'like']);
  });
});

test('shows a success message only after the backend has accepted a report or block', async () => {
  const dialog = jest.spyOn(Alert, 'alert');
  // The second argument of Alert.alert is the message, and the latest call counts.
  const message = () => dialog.mock.lastCall![1];
  const waitForMessage = (text: string) => waitFor(() => expect(message()).toBe(text));
  const pressAndConfirm = async (button: string) => {
    fireEvent.press(screen.getByText('신고/차단'));
    await answerDialog(button);
  };
  // An id blocked earlier shows that a failure leaves the list alone and a success adds to it.
  renderReview({}, { blockedReviewIds: ['other'] });

  // The first report is refused with status 400, which is a definite failure.
  await backend.callLocalApi('rules', {
    path: '/items/reviews/reports',
    body: { status: 400 },
    times: 1,
  });
  // A dropped block request gets no answer, so the message must say that the outcome is unknown.
  await backend.callLocalApi('rules', { path: '/users/block-review', drop: true, times: 2 });
  await pressAndConfirm('신고하기');
  await waitForMessage('처리하지 못했어요. 잠시 후 다시 시도해주세요.');
  await answerDialog('확인');
  await pressAndConfirm('차단하기');
  await waitForMessage(outcomeUnknownMessage('후기가 차단되었는지'));
  await answerDialog('확인');
  expect(UserStore.userInfo.blockedReviewIds).toEqual(['other']);

  // The wildcard path lets both the report and the block succeed from here on.
  await backend.callLocalApi('rules', { path: '/*', body: { status: 200 } });
  await pressAndConfirm('신고하기');
  await waitForMessage('해당 구매 후기 신고가 접수되었습니다.');
  await answerDialog('확인');
  await pressAndConfirm('차단하기');
  await waitForMessage('해당 구매 후기가 차단되었습니다.');
  expect(UserStore.userInfo.blockedReviewIds).toEqual(['other', review._id]);
});

test("shows the user's own vote", () => {
  renderReview({ dislikedUserIds: ['reader'] });
  screen.getByRole('radio', { name: '도움 안돼요', checked: true });
});

test('hides a deleted reply', () => {
  const reply = { reply: '고마워요', repliedAt: review.updatedAt!, deletedAt: review.updatedAt };
  renderReview({ replyInfo: reply as ItemReview['replyInfo'] });
  expect(screen.queryByText('고마워요')).toBeNull();
});

// Zero means that nothing is selected, so it must fill no star.
test.each([0, 4])('shows one full star for each point of the rating (%i)', (score) => {
  render(<GetRating ratingScore={score} setRatingScore={() => {}} />);
  const stars = screen.UNSAFE_getAllByType(ImageManager).map(({ props }) => props.source);
  expect(stars.filter((source) => source === 'StarFull')).toHaveLength(score);
});

test('hides the photos of a review during their upload', () => {
  const photos = () => screen.queryAllByLabelText(/^후기 사진/).length;
  const reviewImageUris = ['https://pictures.example/a.jpg'];
  // Falls on another day than the review, so the date found below must be the reply's.
  const replyInfo = { reply: '고마워요', repliedAt: '2024-04-01T20:30:00Z' };
  const options = { optionsText: ['빨강', 'L'], bodySizeInfo: body, categoryInfo: clothes };
  const purchaseFields = { ...options, replyInfo };
  const ownReviewFields = { userId: 'reader', orderId: 'order', reviewImageUris };
  // This flag, the order id and the user id must all fit the review for its photos to be hidden.
  UserStore.setReviewImageIsLoading(true);
  UserStore.setNowModifyingOrderId('order');
  renderReview({ ...ownReviewFields, ...purchaseFields });
  screen.getByText('빨강, L');
  screen.getByText('2024-04-02');
  screen.getByText('165cm / 52kg / 240mm');
  expect(photos()).toBe(0);
  // Each round breaks one of the conditions, which brings the photo back.
  for (const otherFields of [{ userId: 'author' }, { orderId: 'other' }]) {
    renderReview({ ...ownReviewFields, ...otherFields });
    expect(photos()).toBe(1);
  }
});
