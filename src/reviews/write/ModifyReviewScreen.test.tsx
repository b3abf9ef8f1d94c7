/*
 * Runs the review editing screen against a local test backend and checks which requests arrive, in
 * which order, and what the user sees. A complete edit is sent as DELETE, POST and PUT, and
 * several tests add backend rules that make one of these fail, lose its response or wait.
 * `openReviewedOrder` signs in and opens the form, and `fetchSentRequests` reads the requests
 * back. Native alerts are mocked, and their texts collect in `alertTexts`, which the tests share.
 */
import { StackActions } from '@react-navigation/native';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Alert } from 'react-native';
import { testBackend } from '../../../backend/startTestBackend';
import { navigationRef } from '../../navigation/navigationRef';
import { getScreenNames, openScreen, waitForScreen } from '../../navigation/screensInTest';
import type { PickedImage } from '../../net/records/PickedImage';
import { press } from '../../platform/pressInTest';
import { OrderStore } from '../../stores/OrderStore';
import { updateOrderInLists } from '../../stores/order/orderUpdates';
import { signInForTest } from '../../stores/signInForTest';
import { UserStore } from '../../stores/UserStore';
import { withPrivacyText } from '../../text/withPrivacyText';
import { ModifyReviewScreen } from './ModifyReviewScreen';
import { saveReviewDraft } from './reviewDrafts';

const backend = testBackend();

const alertTexts: string[] = [];
// Presses the first button at once, so code that waits for the answer to an alert continues.
// Alerts with an empty title are recorded by their message.
jest.spyOn(Alert, 'alert').mockImplementation((title, message, buttons) => {
  alertTexts.push(title || message!);
  buttons?.[0]?.onPress?.();
});
const updateUserEnvelopeMission = jest.spyOn(UserStore, 'updateUserEnvelopeMission');
// The spy is shared by the tests, so calls from an earlier one would spoil the counts.
beforeEach(() => updateUserEnvelopeMission.mockClear());

const reviewedOrder = () =>
  OrderStore.loadedUserArrivedOrdersList.find(({ status }) => status === 'reviewed');

/**
 * The params come from the loaded order, so signing in and loading must come before opening the
 * screen. TotalItemReviewScreen is registered because a saved edit can navigate there.
 */
async function openReviewedOrder() {
  await signInForTest(backend, { phoneNumber: '01088889999' });
  await OrderStore.loadUserArrivedOrders(0);
  const { _id: orderId, itemInfo, itemReviewInfo } = reviewedOrder()!;
  await openScreen(
    { Home: null, ModifyReviewScreen, TotalItemReviewScreen: null },
    'ModifyReviewScreen',
    { orderId, itemInfo, itemReviewInfo },
  );
}
/** Goes back and confirms the dialog that asks whether to leave. */
async function confirmLeaving() {
  await act(async () => navigationRef.goBack());
  await press('확인');
}
/**
 * Gives entries such as 'DELETE 200'. The status is the one the backend recorded, even when a rule
 * loses the response.
 */
const fetchSentRequests = async () =>
  (await backend.callLocalApi('requests?path=/items/reviews')).map(
    ({ method, status }: { method: string; status: number }) => `${method} ${status}`,
  );

// The deletion has already succeeded when the POST fails, so the second tap must not send another
// DELETE.
test('after a failure, the next tap continues with the failed step', async () => {
  await openReviewedOrder();
  const submit = async () => {
    // alertTexts keeps growing across tests, so only the entries after this count belong to the
    // current step.
    const previousCount = alertTexts.length;
    await act(async () => fireEvent.press(screen.getByText('구매 후기 수정완료')));
    return previousCount;
  };

  fireEvent.changeText(screen.getByLabelText('구매 후기'), '다시 보니 별로예요.');
  fireEvent.press(screen.getByText('익명으로 올리기'));
  // The form has two rows of stars. The first sets serviceScore and the last sets ratingScore, as
  // the request body below shows.
  fireEvent.press(screen.getAllByLabelText('4점')[0]!);
  fireEvent.press(screen.getAllByLabelText('2점').at(-1)!);
  await backend.callLocalApi('rules', {
    method: 'POST',
    path: '/items/reviews',
    status: 500,
    times: 1,
  });
  const previousCount = await submit();
  await waitFor(() =>
    expect(alertTexts.slice(previousCount)).toEqual([expect.stringContaining('확인하지 못했어요')]),
  );
  expect(await fetchSentRequests()).toEqual(['DELETE 200', 'POST 500']);
  expect(screen.getByDisplayValue('다시 보니 별로예요.')).toBeTruthy();

  await submit();
  await waitFor(() =>
    expect(reviewedOrder()?.itemReviewInfo).toMatchObject({
      ratingScore: 2,
      text: '다시 보니 별로예요.',
    }),
  );
  await waitFor(async () =>
    expect(await fetchSentRequests()).toEqual(['DELETE 200', 'POST 500', 'POST 200', 'PUT 200']),
  );
  const { userName } = UserStore.userInfo;
  const hidden = withPrivacyText(userName);
  // If both names were equal, the check of the sent userName would prove nothing about anonymity.
  expect(hidden).not.toBe(userName);
  const reviews: object[] = await backend.callLocalApi('requests?path=/items/reviews');
  expect(reviews).toContainEqual(
    expect.objectContaining({
      method: 'POST',
      status: 200,
      body: expect.objectContaining({
        userName: hidden,
        isAnonymous: true,
        serviceScore: 4,
        ratingScore: 2,
      }),
    }),
  );
  // The reward was paid when the review was first written.
  expect(updateUserEnvelopeMission).not.toHaveBeenCalled();
  // The seller gets a text message if a review has only one or two stars.
  await waitFor(async () =>
    expect((await backend.callLocalApi('outbox')).at(-1)?.text).toContain('2점 리뷰가 달렸습니다'),
  );
});

// The backend handles the POST in both cases, but its response is lost. Without lag the new review
// can be read back and the PUT follows. With a lag of 60 seconds the previous review comes back,
// so no PUT is sent and an alert appears.
test.each([
  ['is saved', 0, ['DELETE 200', 'POST 200', 'PUT 200'], []],
  [
    'stays unconfirmed while a lagging replica returns the previous review',
    60_000,
    ['DELETE 200', 'POST 200'],
    [expect.stringContaining('확인하지 못했어요')],
  ],
])('if the response is lost, an edited review %s', async (_label, lagMs, requests, alerts) => {
  await openReviewedOrder();
  await backend.callLocalApi('lag', { ms: lagMs });
  await backend.callLocalApi('rules', { method: 'POST', path: '/items/reviews', lose: true });
  const previousCount = alertTexts.length;
  await act(async () => fireEvent.press(screen.getByText('구매 후기 수정완료')));
  await waitFor(async () => expect(await fetchSentRequests()).toEqual(requests));
  await waitFor(() => expect(alertTexts.slice(previousCount)).toEqual(alerts));
});

// The backend carries out the first DELETE, but its response is lost. A second DELETE follows
// without an alert or another tap.
test('a review that was just published can be edited, even if the response to its deletion is lost', async () => {
  await openReviewedOrder();
  const orderId = reviewedOrder()!._id!;
  // Moves the order to 'arrived' and back, so that it becomes reviewed during this session and not
  // only by loading.
  for (const status of ['arrived', 'reviewed'] as const) updateOrderInLists(orderId, { status });
  await backend.callLocalApi('rules', {
    method: 'DELETE',
    path: '/items/reviews',
    lose: true,
    times: 1,
  });
  const previousCount = alertTexts.length;
  await act(async () => fireEvent.press(screen.getByText('구매 후기 수정완료')));
  await waitFor(async () =>
    expect(await fetchSentRequests()).toEqual(['DELETE 200', 'DELETE 200', 'POST 200', 'PUT 200']),
  );
  expect(alertTexts.slice(previousCount)).toEqual([]);
});

test('restores the unsent text when the review is edited again', async () => {
  await openReviewedOrder();
  const { params } = navigationRef.getCurrentRoute()!;
  fireEvent.changeText(screen.getByLabelText('구매 후기'), '한 달 써 보고 다시 적어요.');
  await backend.callLocalApi('rules', {
    method: 'POST',
    path: '/items/reviews',
    status: 500,
    times: 1,
  });
  const previousCount = alertTexts.length;
  await act(async () => fireEvent.press(screen.getByText('구매 후기 수정완료')));
  await waitFor(() => expect(alertTexts).toHaveLength(previousCount + 1));
  // Typed after the failed attempt. The reopened form must show this text, not the one that was
  // submitted.
  fireEvent.changeText(screen.getByLabelText('구매 후기'), '두 달 써 보고 다시 적어요.');
  await confirmLeaving();
  // Pushing with the same params opens a new form, so the expected text can't come from the params
  // or from the state of the old screen.
  await act(async () => navigationRef.dispatch(StackActions.push('ModifyReviewScreen', params)));
  expect(screen.getByLabelText('구매 후기').props.value).toBe('두 달 써 보고 다시 적어요.');
});

test('deletes the draft after a successful retry', async () => {
  await openReviewedOrder();
  const { params } = navigationRef.getCurrentRoute()!;
  const { orderId } = params as { orderId: string };
  const open = (more: object) =>
    act(async () =>
      navigationRef.dispatch(StackActions.push('ModifyReviewScreen', { ...params, ...more })),
    );
  // Leaves the first form, so the draft saved below is read by a newly opened one.
  await act(async () => navigationRef.goBack());
  const photo = { sourceUri: 'data:image/png;base64,iVBORw0KGgo=', mime: 'image/png' };
  const form = { text: '사진도 올려요.', ratingScore: 5, serviceScore: 5, isAnonymous: false };
  saveReviewDraft(orderId, { ...form, photos: [{ ...photo, filename: 'a.png' } as PickedImage] });
  // With these params the button reads '구매 후기 작성완료', and saving also requests the photo coupon.
  await open({ isFromReviewModal: true, isPhotoReviewCouponSku: true });
  await backend.callLocalApi('rules', {
    method: 'POST',
    path: '/items/reviews',
    status: 500,
    times: 1,
  });
  const coupon = '/users/coupons/photoreview-coupon-by-seller';
  await backend.callLocalApi('rules', { path: coupon, delayMs: 300 });
  const submit = () => press('구매 후기 작성완료');
  const previousCount = alertTexts.length;
  await submit();
  await waitFor(() => expect(alertTexts).toHaveLength(previousCount + 1));
  await submit();
  await waitFor(async () =>
    expect(await backend.callLocalApi(`requests?path=${coupon}`)).toHaveLength(1),
  );
  await waitFor(() => expect(alertTexts).toHaveLength(previousCount + 2));
  // The mission is updated once although the form was submitted twice, because the failed attempt
  // must not count.
  expect(updateUserEnvelopeMission).toHaveBeenCalledTimes(1);
  // A remaining draft would show its own text here instead of the text from the params.
  await open({ itemReviewInfo: { text: '다른 폰에서 고쳤어요.' } });
  expect(screen.getByLabelText('구매 후기').props.value).toBe('다른 폰에서 고쳤어요.');
});

test("doesn't navigate after the user has left the form", async () => {
  await openReviewedOrder();
  // Keeps the last request of the edit waiting while the user leaves the form.
  await backend.callLocalApi('rules', {
    method: 'PUT',
    path: '/items/reviews',
    hold: true,
    times: 1,
  });
  for (const stars of screen.getAllByLabelText('3점')) fireEvent.press(stars);
  await act(async () => fireEvent.press(screen.getByText('구매 후기 수정완료')));
  await confirmLeaving();
  await backend.clearRules();
  await waitFor(async () => expect(await fetchSentRequests()).toContain('PUT 200'));
  // Loading must have ended before the screen list can show that no late navigation followed.
  await waitFor(() => expect(UserStore.reviewImageIsLoading).toBe(false));
  expect(getScreenNames()).toEqual(['Home']);
  // No text message, because the seller gets one only for reviews with one or two stars.
  expect(await backend.callLocalApi('outbox')).toEqual([]);
});

test('sends a second edit only after the first one, and keeps the photos', async () => {
  await openReviewedOrder();
  const { params } = navigationRef.getCurrentRoute()!;
  const { orderId } = params as { orderId: string };
  // Unlike the helper of the same name above, this one only goes back and presses no button.
  const confirmLeaving = () => act(async () => navigationRef.goBack());
  const open = () =>
    act(async () => navigationRef.dispatch(StackActions.push('ModifyReviewScreen', params)));
  const correct = async (text: string) => {
    fireEvent.changeText(screen.getByLabelText('구매 후기'), text);
    await act(async () => fireEvent.press(screen.getByText('구매 후기 수정완료')));
  };
  await confirmLeaving();
  const photo = { sourceUri: 'data:image/png;base64,iVBORw0KGgo=', mime: 'image/png' };
  const form = { text: '', ratingScore: 5, serviceScore: 5, isAnonymous: false };
  saveReviewDraft(orderId, { ...form, photos: [{ ...photo, filename: 'a.png' } as PickedImage] });
  await open();
  // Holds the first edit at its DELETE, so the second edit is submitted while the first is
  // unfinished.
  await backend.callLocalApi('rules', {
    method: 'DELETE',
    path: '/items/reviews',
    hold: true,
    times: 1,
  });
  await correct('사진도 올려요. 향이 좋아요.');
  await confirmLeaving();
  // Opens the form and leaves it unchanged.
  await open();
  // The waiting edit and its photo must survive this visit.
  await confirmLeaving();
  await open();
  const previousCount = alertTexts.length;
  await correct('사진도 올려요. 향이 약해요.');
  await backend.clearRules();
  // Two complete sequences in a row show that the requests of the two edits don't mix.
  const fullReplacement = ['DELETE 200', 'POST 200', 'PUT 200'];
  await waitFor(async () =>
    expect(await fetchSentRequests()).toEqual([...fullReplacement, ...fullReplacement]),
  );
  expect(alertTexts.slice(previousCount)).toEqual([]);
  // The second edit changes only the text, so the photo has to be carried over from the first one.
  await waitFor(() =>
    expect(reviewedOrder()?.itemReviewInfo).toMatchObject({
      text: '사진도 올려요. 향이 약해요.',
      reviewImageUris: [expect.stringContaining('/photos/')],
    }),
  );
});

test('photos of the earlier review count toward the required number', async () => {
  await openReviewedOrder();
  const { params } = navigationRef.getCurrentRoute()!;
  const { itemInfo, itemReviewInfo } = params as { itemInfo: object; itemReviewInfo: object };
  const reviewImageUris = ['a', 'b'].map((name) => `https://pictures.example/${name}.jpg`);
  // Makes this a trial order with two earlier photos and a text of 300 characters. The test adds
  // no new photo, so the form is accepted only if the earlier ones count.
  const trialOrderParams = {
    ...params,
    itemInfo: { ...itemInfo, characteristicItem: { isReviewExperienceItem: true } },
    itemReviewInfo: {
      ...itemReviewInfo,
      ratingScore: 3,
      serviceScore: 5,
      text: '맛'.repeat(300),
      reviewImageUris,
    },
  };
  await act(async () =>
    navigationRef.dispatch(StackActions.replace('ModifyReviewScreen', trialOrderParams)),
  );
  await act(async () => fireEvent.press(screen.getByText('구매 후기 수정완료')));
  await waitForScreen('TotalItemReviewScreen');
  // The requests arrive as DELETE, POST and PUT, so index 1 is the POST.
  const requests = await backend.waitForRequests('/items/reviews', 3);
  expect(requests[1]!.body).toMatchObject({ ratingScore: 3, serviceScore: 5 });
});

test('shows the purchased color and size if the user came from the quick rating dialog', async () => {
  const totalOptions = [
    [{ name: '빨강' }, { name: '노랑' }, { name: '초록' }],
    [{ name: '작은 것' }, { name: '중간 것' }, { name: '큰 것' }],
  ];
  // In selectedOption, a key is the position of an option and its value is the index of the
  // choice, so `0: 1` means 노랑 and `1: 2` means 큰 것.
  await openScreen({ Home: null, ModifyReviewScreen }, 'ModifyReviewScreen', {
    orderId: 'order',
    itemInfo: { itemTitle: '꿀사과', optionsInfo: { optionNames: ['색상', '크기'], totalOptions } },
    selectedOption: { 0: 1, 1: 2 },
    isFromReviewModal: true,
  });
  // getByText throws if the text is missing, so no expect is needed.
  screen.getByText('색상 : 노랑, 크기 : 큰 것');
});
