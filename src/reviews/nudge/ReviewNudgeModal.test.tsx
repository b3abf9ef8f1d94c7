import { act, fireEvent, screen } from '@testing-library/react-native';
import { navigationRef } from '../../navigation/navigationRef';
import { openScreen } from '../../navigation/openScreen';
import { BackendApis } from '../../net/BackendApis';
import type { Order } from '../../net/records/Order';
import { GreetingStore } from '../../stores/GreetingStore';
import { UserStore } from '../../stores/UserStore';
import { ReviewNudgeModal } from './ReviewNudgeModal';

const order = {
  _id: 'order',
  itemInfo: { itemId: 'coat', itemTitle: '겨울 코트', itemImageUri: '' },
  categoryInfo: { largeCategoryId: 0 },
} as Order;
const noteAsked = jest.spyOn(BackendApis, 'setPermanentMarksForReviewNudgeModal');

async function open(permanentMarks: Record<string, unknown>) {
  noteAsked.mockResolvedValue(undefined as never);
  jest.spyOn(BackendApis, 'recordEventLog').mockResolvedValue(undefined as never);
  UserStore.changeUserInfo({ _id: 'me', permanentMarks });
  UserStore.setCloseEvaluationModal(false);
  GreetingStore.offer('reviewNudge');
  await openScreen({
    Home: () => <ReviewNudgeModal isCurrentScreenFocused recentOrders={order} />,
    BodySizeInputScreen: null,
  });
}
const press = (label: string) => act(async () => fireEvent.press(screen.getByLabelText(label)));

test('who closes the question for stars is not asked about that order again', async () => {
  await open({ didWriteBodySizeInfo: '2026-01-01' });
  screen.getByText('겨울 코트');
  await press('4점');
  screen.getByText('좋아요! 마음에 듭니다');
  await press('닫기');
  expect(noteAsked).toHaveBeenCalledWith('order');
  expect(UserStore.userInfo.permanentMarks?.reviewNudgeModal).toHaveProperty('order');
  expect(UserStore.closeEvaluationModal).toBe(true);
});

test('who rates clothes without having told their sizes does that first', async () => {
  await open({});
  await press('4점');
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'BodySizeInputScreen',
    params: { _id: 'order', isFromReviewModal: true },
  });
  expect(UserStore.closeEvaluationModal).toBe(true);
});

test('stars alone are sent, but pay nothing yet', async () => {
  const post = jest.spyOn(BackendApis, 'postItemReview');
  post.mockResolvedValue({ status: 200, data: 'review' } as never);
  jest.spyOn(BackendApis, 'updateItemReview').mockResolvedValue({ status: 200 } as never);
  const pay = jest.spyOn(UserStore, 'updateUserEnvelopeMission');
  await open({ didWriteBodySizeInfo: '2026-01-01' });
  await press('4점');
  await act(async () => fireEvent.press(screen.getByText('평가완료')));
  await screen.findByText('상세 후기 작성하러 가기');
  expect(post.mock.lastCall!.slice(2, 5)).toEqual(['coat', 'order', 4]);
  expect(pay).not.toHaveBeenCalled();
});
