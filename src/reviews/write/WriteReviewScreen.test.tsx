/*
 * Tests the form for a new review through the real screen and navigation, with the backend calls
 * mocked. Most tests save a complete draft first and let the form load it, which avoids typing
 * text and picking photos. They then press buttons by their labels and check the screens in the
 * stack, the dialogs, the backend calls and the remaining draft. Drafts belong to the current
 * user, so the user must be set before a draft is saved or read.
 */
import { StackActions } from '@react-navigation/native';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { navigationRef } from '../../navigation/navigationRef';
import { getScreenNames, openScreen } from '../../navigation/screensInTest';
import { BackendApis } from '../../net/BackendApis';
import type { PickedImage } from '../../net/records/PickedImage';
import { autoDismissDialogs, press } from '../../platform/pressInTest';
import * as storeReview from '../../platform/storeReview';
import { OrderStore } from '../../stores/OrderStore';
import { UserStore } from '../../stores/UserStore';
import { findReviewDraft, saveReviewDraft } from './reviewDrafts';
import { WriteReviewScreen } from './WriteReviewScreen';

const alertSpy = autoDismissDialogs();

// Changing the sizes replaces the form with another screen, which destroys the form's state. The
// text can only come back through the draft.
test('keeps the text while the user changes their body sizes', async () => {
  const bodySizeInfo = { height: 165, weight: 52, footSize: 240 };
  UserStore.changeUserInfo({ _id: 'me', bodySizeInfo });
  const params = {
    _id: 'order',
    itemInfo: { itemId: 'coat', itemTitle: '겨울 코트' },
    categoryInfo: { largeCategoryId: 0 },
    enteringComponent: 'Grovio_PhotoReviewScreen',
  };
  // `Home` lies below the opened screen in the stack, so a test can recognize a closed form by the
  // remaining `['Home']`.
  await openScreen(
    { Home: null, WriteReviewScreen, BodySizeInputScreen: null },
    'WriteReviewScreen',
    params,
  );
  screen.getByText('현재 내 사이즈 : 165cm / 52kg / 240mm');
  // Fashion reviews are anonymous by default.
  screen.getByRole('checkbox', { name: '익명으로 올리기', checked: true });
  const field = () => screen.getByLabelText('구매 후기');
  fireEvent.changeText(field(), '따뜻해요.');
  // The count includes punctuation: four syllables and a full stop give 5.
  screen.getByText('글자 수: 5자');
  await press('수정');
  expect(getScreenNames()).toEqual(['Home', 'BodySizeInputScreen']);
  // The size screen receives all the params of the review, which it needs to open the same form
  // again.
  expect(navigationRef.getCurrentRoute()!.params).toMatchObject(params);
  // Stands in for the size screen, which is `null` here, by returning to the form with the same
  // params.
  await act(async () => navigationRef.dispatch(StackActions.replace('WriteReviewScreen', params)));
  expect(field().props.value).toBe('따뜻해요.');

  // Another user of this phone doesn't get the draft.
  await press('수정');
  UserStore.changeUserInfo({ _id: 'other' });
  await act(async () => navigationRef.dispatch(StackActions.replace('WriteReviewScreen', params)));
  expect(field().props.value).toBe('');
});

test("doesn't accept a review without photos if the farming game rewards it", async () => {
  const params = {
    _id: 'order',
    itemInfo: { itemId: 'apple', itemTitle: '꿀사과' },
    enteringComponent: 'Grovio_PhotoReviewScreen',
  };
  await openScreen({ Home: null, WriteReviewScreen }, 'WriteReviewScreen', params);
  await press('구매 후기 작성 완료');
  // The first argument of `alert` is the title and the second is the text, so index 1 reads the
  // text.
  expect(alertSpy.mock.lastCall![1]).toContain('사진이 1장 이상');
});

const bodySizeInfo = { height: 165, weight: 52, footSize: 240 };
/** Opens the form with a complete review: 300 characters and two photos. */
async function openWithText(params: object) {
  UserStore.changeUserInfo({ _id: 'me', bodySizeInfo });
  // The two photos differ only in `sourceUri`, by which the tests tell which one is left. The data
  // addresses can be read without a network.
  const photo = { sourceUri: 'data:,a', mime: 'image/png', filename: 'a.png' } as PickedImage;
  const form = { text: '맛'.repeat(300), ratingScore: 5, serviceScore: 5, isAnonymous: false };
  saveReviewDraft('order', { ...form, photos: [photo, { ...photo, sourceUri: 'data:,b' }] });
  const itemInfo = { itemId: 'apple', itemTitle: '꿀사과' };
  const screens = { Home: null, WriteReviewScreen };
  await openScreen(screens, 'WriteReviewScreen', { _id: 'order', itemInfo, ...params });
}
const submit = () => press('구매 후기 작성 완료');

test.each([
  ['marks the reward as received', 200, [{ isReviewed: true, isUnpaid: false }]],
  [
    'marks the reward as unpaid if the game refuses it',
    401,
    [{ isReviewed: false, isUnpaid: true }],
  ],
])('a review with photos for the farming game %s', async (_label, status, entries) => {
  const entry = { _id: 'entry', orderId: 'order', itemInfo: {} };
  // The entry of another order comes first, so the test fails if the code takes the first entry
  // instead of the one with the matching `orderId`.
  OrderStore.setGrovioPhotoReviewItemsInfo([
    { ...entry, _id: 'other', orderId: 'b' },
    entry,
  ] as never);
  jest
    .spyOn(BackendApis, 'postItemReview')
    .mockResolvedValue({ status: 200, data: 'new' } as never);
  const stored = { status: 200, data: { reviewImageUris: ['a'] } };
  jest.spyOn(BackendApis, 'updateItemReview').mockResolvedValue(stored as never);
  const recordGrovioPhotoReviewEvent = jest.spyOn(BackendApis, 'recordGrovioPhotoReviewEvent');
  recordGrovioPhotoReviewEvent.mockResolvedValue({ status } as never);
  await openWithText({ enteringComponent: 'Grovio_PhotoReviewScreen' });
  await submit();
  await waitFor(() => expect(getScreenNames()).toEqual(['Home']));
  expect(recordGrovioPhotoReviewEvent.mock.calls).toEqual([['entry']]);
  // Skips the entry of the other order and checks the one that belongs to this review.
  expect(OrderStore.grovioPhotoReviewItemsInfo.slice(1)).toMatchObject(entries);
  // The dialog with this title must appear for the refused reward, and must not appear for the
  // accepted one.
  expect(alertSpy.mock.calls.some(([title]) => title === '알람')).toBe(status === 401);
});

test('warns before the user leaves an unsent review', async () => {
  const canRequestStoreReview = jest
    .spyOn(storeReview, 'canRequestStoreReview')
    .mockResolvedValue(false);
  // Keeps the `resolve` function of the pending request, so the test decides when the backend
  // answers and can inspect the form while it's sending.
  let answer: (value?: object) => void = () => {};
  const postItemReview = jest.spyOn(BackendApis, 'postItemReview');
  postItemReview.mockImplementation(() => new Promise((resolve) => (answer = resolve as never)));
  jest.spyOn(BackendApis, 'updateItemReview').mockResolvedValue({ status: 200 } as never);
  const updateSampleReviewStatus = jest
    .spyOn(BackendApis, 'updateSampleReviewStatus')
    .mockResolvedValue(undefined);
  // The first flag makes the form call `inAppReview` after sending. The mocked `false` above ends
  // that request before a store dialog opens.
  const characteristicItem = { isReviewExperienceItem: true, isSampleExperienceItem: true };
  const categoryInfo = { largeCategoryId: 3 };
  await openWithText({
    itemInfo: { itemId: 'apple', itemTitle: '꿀사과', characteristicItem },
    categoryInfo,
  });
  await press('뒤로 가기');
  screen.getByText('작성 중인 후기가 있어요');
  await press('취소');
  await submit();
  await press('뒤로 가기');
  screen.getByText('후기를 올리고 있어요');
  // The leave dialog is still open when the refusal arrives, so its text must change from sending
  // to unsent.
  await act(async () => answer({ status: 400 }));
  await screen.findByText('후기 올리기가 끝나지 않았어요');
  // A refused review must not lead to a request for a store review.
  expect(canRequestStoreReview).not.toHaveBeenCalled();
  postItemReview.mockResolvedValue({ status: 200, data: 'new' } as never);
  await submit();
  await waitFor(() => expect(getScreenNames()).toEqual(['Home']));
  expect(canRequestStoreReview).toHaveBeenCalledTimes(1);
  // The review contains the body sizes, which help other users to choose a size.
  expect(postItemReview.mock.lastCall!.slice(10, 12)).toEqual([bodySizeInfo, categoryInfo]);
  expect(updateSampleReviewStatus.mock.calls).toEqual([['order', 'apple']]);
});

test('removes a photo from the draft if the user has removed it or its file is gone', async () => {
  jest.spyOn(BackendApis, 'postItemReview').mockResolvedValue({ status: 200, data: 'new' });
  // Without an answer to the photo update, the review stays unsent and its draft is kept.
  jest.spyOn(BackendApis, 'updateItemReview').mockResolvedValue(undefined);
  const readDraftPhotos = () =>
    findReviewDraft('order')?.form.photos.map(({ sourceUri }) => sourceUri);
  await openWithText({});
  await submit();
  expect(readDraftPhotos()).toEqual(['data:,a', 'data:,b']);
  // The label holds the photo's position, so this removes `data:,a`.
  await press('올릴 사진 1 빼기');
  expect(readDraftPhotos()).toEqual(['data:,b']);

  const originalFetch = globalThis.fetch;
  // Imitates a deleted file: reading `data:,b` gives a 404, while other addresses still reach the
  // real `fetch`.
  const device = jest
    .spyOn(globalThis, 'fetch')
    .mockImplementation(async (address, options) =>
      address === 'data:,b' ? new Response('', { status: 404 }) : originalFetch(address, options),
    );
  await submit();
  // The unreadable photo is removed after the failed submission, so the test waits until the draft
  // has no photos left.
  await waitFor(() => expect(readDraftPhotos()).toEqual([]));
  expect(alertSpy.mock.lastCall![0]).toBe('사진을 다시 골라주세요');
  device.mockRestore();
});

// In both cases the review itself is stored but its photos fail. A status of 400 is a clear
// refusal, so the review is complete once the photos are removed. With no answer the photos may
// have been stored, so the form stays open.
test.each([
  ['closes the form when the user resubmits without the refused photos', { status: 400 }, ['Home']],
  [
    'keeps the form open after resubmitting without photos that the backend may have stored',
    undefined,
    ['Home', 'WriteReviewScreen'],
  ],
])('%s', async (_label, answer, screens) => {
  const postItemReview = jest.spyOn(BackendApis, 'postItemReview');
  postItemReview.mockResolvedValue({ status: 200, data: 'new' });
  jest.spyOn(BackendApis, 'updateItemReview').mockResolvedValue(answer);
  await openWithText({});
  await submit();
  expect(alertSpy.mock.lastCall![1]).toContain('사진을 올리지 못했어요');
  // Forgets the dialogs of the first submission, so the count below covers only the second.
  alertSpy.mockClear();
  // After the first removal the second photo moves to position 1, so the same label is pressed
  // twice.
  for (const _photoName of ['a', 'b']) await press('올릴 사진 1 빼기');
  await submit();
  await waitFor(() =>
    expect([getScreenNames(), alertSpy.mock.calls.length]).toEqual([screens, screens.length - 1]),
  );
  // Resubmitting must not post the review again, because the first call already created it.
  expect(postItemReview).toHaveBeenCalledTimes(1);
});

test.each(['while the review is sent', 'before the draft is saved'])(
  "a review stays in its author's drafts if the session ends %s",
  async (moment) => {
    const endSession = () => UserStore.changeUserInfo({ _id: 'guest' });
    // Ends the session during the request, so the 401 arrives when the guest is already the
    // current user.
    jest.spyOn(BackendApis, 'postItemReview').mockImplementation(async () => {
      endSession();
      return { status: 401 } as never;
    });
    await openWithText({});
    // In this case the guest is the current user before the first draft is saved by submitting.
    if (moment !== 'while the review is sent') act(endSession);
    await submit();
    await press('뒤로 가기');
    await screen.findByText('후기 올리기가 끝나지 않았어요');
    await press('취소');
    // Edits the text while the guest is the current user. The draft must still be saved for the
    // author.
    fireEvent.changeText(screen.getByLabelText('구매 후기'), '맛있어요.');
    UserStore.changeUserInfo({ _id: 'me' });
    // Finding the edited text as `me` shows that the draft was stored under the author and not
    // under the guest.
    expect(findReviewDraft('order')?.form.text).toBe('맛있어요.');
  },
);

test("warns the user not to publish a voucher's barcode", async () => {
  const itemInfo = { itemId: '63bd201812f4e87db946052a', itemTitle: '커피 쿠폰' };
  const screens = { Home: null, WriteReviewScreen };
  await openScreen(screens, 'WriteReviewScreen', { _id: 'order', itemInfo });
  await press('사진 업로드');
  // Joins the titles of all dialogs, so the check doesn't depend on when the warning appears among
  // them.
  expect(alertSpy.mock.calls.map(([title]) => title).join()).toContain('바코드를 도용하는');
});
