/*
 * Tests the dialog that asks for a rating of a recent order. `open` prepares the user, the popup
 * queue and a Home screen that contains the dialog. The tests then rate, close or leave it, and
 * check the effects in the stores, the requests and the current route. For drafts, they mount a
 * new `useReviewForm` with the same order id and see what it restores.
 */
import { act, fireEvent, renderHook, screen, waitFor } from '@testing-library/react-native';
import { useState } from 'react';
import { Modal } from 'react-native';
import { navigationRef } from '../../navigation/navigationRef';
import { openScreen, waitForScreen } from '../../navigation/screensInTest';
import { BackendApis } from '../../net/BackendApis';
import type { Order } from '../../net/records/Order';
import { autoDismissDialogs, press } from '../../platform/pressInTest';
import { AutoPopupStore } from '../../stores/AutoPopupStore';
import { OrderStore } from '../../stores/OrderStore';
import { UserStore } from '../../stores/UserStore';
import { useReviewForm } from '../write/useReviewForm';
import { ReviewNudgeModal } from './ReviewNudgeModal';

const order = {
  _id: 'order',
  itemInfo: { itemId: 'coat', itemTitle: '겨울 코트', itemImageUri: '' },
  categoryInfo: { largeCategoryId: 0 },
  selectedOption: { 0: 1 },
} as Order;
/**
 * Home replaces this function when it renders, so call it only after `open`. It takes the focus
 * from the tabs while the dialog stays mounted.
 */
let leaveTabs = () => {};
const markAsAsked = jest.spyOn(BackendApis, 'setPermanentMarksForReviewNudgeModal');

/**
 * The stores must be ready before the screen opens: the dialog is marked as not closed, and its
 * popup is in the queue. `itemInfo` is merged into the order's product, so a test can turn it into
 * an event product.
 */
async function open(permanentMarks: Record<string, unknown>, itemInfo: object = {}) {
  markAsAsked.mockResolvedValue(undefined as never);
  jest.spyOn(BackendApis, 'recordEventLog').mockResolvedValue(undefined as never);
  UserStore.changeUserInfo({ _id: 'me', permanentMarks });
  UserStore.setCloseEvaluationModal(false);
  AutoPopupStore.enqueue('reviewNudge');
  await openScreen({
    Home: () => {
      const [areTabsFocused, setAreTabsFocused] = useState(true);
      leaveTabs = () => setAreTabsFocused(false);
      return (
        <ReviewNudgeModal
          isCurrentScreenFocused={areTabsFocused}
          recentOrders={{ ...order, itemInfo: { ...order.itemInfo, ...itemInfo } }}
        />
      );
    },
    BodySizeInputScreen: null,
    ModifyReviewScreen: null,
  });
}

test('closing the dialog records that the user was asked to review the order', async () => {
  // This mark says that the sizes were already given, so a rating doesn't lead to the size screen.
  await open({ didWriteBodySizeInfo: '2026-01-01' });
  screen.getByText('겨울 코트');
  await press('4점');
  screen.getByText('좋아요! 마음에 듭니다');
  await press('닫기');
  expect(markAsAsked).toHaveBeenCalledWith('order');
  const anyDate = expect.any(String);
  // The order id itself is the key. `toEqual` also rules out marks for other orders.
  const marks = { order: anyDate, updatedAt: anyDate };
  expect(UserStore.userInfo.permanentMarks?.reviewNudgeModal).toEqual(marks);
  await waitFor(() => expect(Boolean(screen.queryByText('겨울 코트'))).toBe(false));
  // Unmounting the closed dialog lets other automatic popups open.
  screen.unmount();
  // Closing alone isn't enough for the queue: the popup gives up its turn when the component
  // unmounts.
  expect(AutoPopupStore.shown).toBeUndefined();
  expect(UserStore.closeEvaluationModal).toBe(true);
});

test('asks for missing body sizes before a rating of clothes is sent', async () => {
  await open({});
  // The user has no size mark, so the rating alone opens the size screen. The dialog closes, and
  // the rating has to survive as a draft.
  await press('4점');
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'BodySizeInputScreen',
    params: { _id: 'order', isFromReviewModal: true },
  });
  expect(UserStore.closeEvaluationModal).toBe(true);
  // The review form restores the rating.
  const { result } = renderHook(() => useReviewForm('order', {}));
  expect(result.current.form.ratingScore).toBe(4);
});

test('asks before the back key or the close button discards a text', async () => {
  // In this test group, the dialog has a text field. That makes losing a text possible.
  UserStore.changeUserInfo({ testGroup: { reviewNudgeModal: 'A' } });
  await open({ didWriteBodySizeInfo: '2026-01-01' });
  await press('4점');
  fireEvent.changeText(screen.getByLabelText('한마디'), '따뜻해서 매일');
  // React Native calls `onRequestClose` for the Android back key, so this stands in for the key
  // press.
  await act(async () => screen.UNSAFE_getByType(Modal).props.onRequestClose());
  await press('취소');
  // Cancelling has to keep both the dialog and the text.
  expect(screen.getByLabelText('한마디').props.value).toBe('따뜻해서 매일');
  await press('닫기');
  // The close button only opens the question. The dialog counts as closed after the user confirms.
  expect(UserStore.closeEvaluationModal).toBe(false);
  await press('확인');
  expect(UserStore.closeEvaluationModal).toBe(true);
});

test('saves an unfinished text as a draft when the user opens another screen', async () => {
  UserStore.changeUserInfo({ testGroup: { reviewNudgeModal: 'A' } });
  await open({ didWriteBodySizeInfo: '2026-01-01' });
  await press('4점');
  fireEvent.changeText(screen.getByLabelText('한마디'), '따뜻해서 매일');
  // Leaving the tabs doesn't ask anything, unlike closing. The text and the rating go into the
  // draft of this order.
  await act(async () => leaveTabs());
  const { result } = renderHook(() => useReviewForm('order', {}));
  expect(result.current.form).toMatchObject({ text: '따뜻해서 매일', ratingScore: 4 });
});

test('a quick rating earns no reward', async () => {
  const postItemReview = jest.spyOn(BackendApis, 'postItemReview');
  // `data` is the id of the new review. It returns below as `itemReviewInfo._id`, because the
  // detailed review edits this one and doesn't create a second.
  postItemReview.mockResolvedValue({ status: 200, data: 'review' } as never);
  jest.spyOn(BackendApis, 'updateItemReview').mockResolvedValue({ status: 200 } as never);
  const updateUserEnvelopeMission = jest.spyOn(UserStore, 'updateUserEnvelopeMission');
  OrderStore.setLoadedUserArrivedOrdersList([order]);
  await open({ didWriteBodySizeInfo: '2026-01-01' });
  await press('4점');
  await press('평가완료');
  await screen.findByText('상세 후기 작성하러 가기');
  // The three arguments are the product, the order and the rating.
  expect(postItemReview.mock.lastCall!.slice(2, 5)).toEqual(['coat', 'order', 4]);
  // The reward belongs to a full review, so sending just a rating must not advance the mission.
  expect(updateUserEnvelopeMission).not.toHaveBeenCalled();
  await press('상세 후기 작성하러 가기');
  await waitForScreen('ModifyReviewScreen');
  expect(navigationRef.getCurrentRoute()!.params).toMatchObject({
    orderId: 'order',
    selectedOption: { 0: 1 },
    itemReviewInfo: { _id: 'review', ratingScore: 4 },
    isFromReviewModal: true,
  });
});

test('refuses a quick rating of an event product and asks for a full review', async () => {
  const postItemReview = jest.spyOn(BackendApis, 'postItemReview');
  const alertSpy = autoDismissDialogs();
  // The event flag is the only difference from an ordinary order, so it has to cause the refusal.
  await open({ didWriteBodySizeInfo: '2026-01-01' }, { isReviewEventSKU: true });
  await press('4점');
  await press('평가완료');
  expect(alertSpy.mock.lastCall![1]).toContain('후기 이벤트 상품은');
  // The refusal comes before the request: the dialog alone wouldn't prove that nothing was sent.
  expect(postItemReview).not.toHaveBeenCalled();
});
