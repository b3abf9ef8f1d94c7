/*
 * Runs the screen for the user's own reviews in two ways. The first test uses the local test
 * backend, to follow a failure and a retry through real requests. The second one replaces `fetch`
 * and walks through both order tabs, editing and deleting. Its steps depend on each other, because
 * a deletion changes the orders in the shared store.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { testBackend } from '../../../backend/startTestBackend';
import { navigationRef } from '../../navigation/navigationRef';
import { openScreen } from '../../navigation/screensInTest';
import { BackendApis } from '../../net/BackendApis';
import type { Order } from '../../net/records/Order';
import { alert } from '../../platform/dialogs';
import { answerDialog } from '../../platform/pressInTest';
import { signInForTest } from '../../stores/signInForTest';
import { UserStore } from '../../stores/UserStore';
import { findReviewDraft, saveReviewDraft } from '../write/reviewDrafts';
import { TotalItemReviewScreen } from './TotalItemReviewScreen';

// Replaces the dialog with a mock, so that the test can read the arguments of the last one.
jest.mock('../../platform/dialogs', () => ({ alert: jest.fn() }));
const backend = testBackend();
// The spies sit on shared objects, including the global `fetch`, so they must not outlast their
// test.
afterEach(() => jest.restoreAllMocks());

test('a retry also reloads the counts above the list', async () => {
  await signInForTest(backend, { phoneNumber: '01088889999' });
  // Makes the user endpoints fail until the rules are deleted below. That covers the list and the
  // counts.
  await backend.callLocalApi('rules', { path: '/users/*', status: 500 });
  await openScreen({ TotalItemReviewScreen });
  const retry = await screen.findByText('다시 시도');
  // One dash for the reviews and one for the likes: neither count has been loaded.
  expect(screen.getAllByText('-')).toHaveLength(2);
  expect(screen.queryByText('주미보 체험단')).toBeNull();
  await backend.call('DELETE', '/__local/rules');
  // The retry belongs to the list, but the header follows: its `writtenCount` changes from
  // undefined to a number, which makes it load again.
  fireEvent.press(retry);
  expect(await screen.findByText('1')).toBeTruthy();
  expect(screen.queryByText('-')).toBeNull();
});

test('shows orders with and without a review in separate tabs', async () => {
  // `more` is spread last and replaces whole fields. The first order below therefore has no
  // `itemId`.
  const order = (_id: string, status: string, more: object = {}) => ({
    _id,
    status,
    itemInfo: { itemId: `item of ${_id}`, itemTitle: `상품 ${_id}` },
    selectedOption: { 0: 1 },
    payedAt: '2026-03-01T20:30:00Z',
    preShippingTimeStamp: '2026-03-02T20:30:00Z',
    ...more,
  });
  const reviewed = (_id: string, likesNumber: number) =>
    order(_id, 'reviewed', {
      itemReviewInfo: { _id: `review of ${_id}`, text: `후기 ${_id}`, ratingScore: 4, likesNumber },
    });
  const event = { isReviewEventSKU: true, reviewEventCouponValue: 3000 };
  // The first two orders belong to the tab for writing, and the last two to the tab with written
  // reviews.
  const data = [
    order('1', 'arrived', { itemInfo: { itemTitle: '상품 1', ...event } }),
    order('2', 'exchanged'),
    reviewed('3', 5),
    reviewed('4', 7),
  ] as unknown as Order[];
  // Other addresses and later pages get an empty list, which ends the paging. The mock creates a
  // new `Response` for each call, because a body can be read only once.
  jest.spyOn(globalThis, 'fetch').mockImplementation(async (address) => {
    const isFirstPage = String(address).includes('arrived-orders?loadedOrdersNum=0');
    return new Response(JSON.stringify({ status: 200, data: isFirstPage ? data : [] }));
  });
  // A current event date makes the user an invited one, so the third tab appears.
  const reviewExperienceInfo = { eventDate: new Date().toISOString() };
  UserStore.changeUserInfo({
    userName: '이름이아주긴사람',
    permanentMarks: { reviewExperienceInfo },
  });
  const counts = { status: 200, data: { reviews: 2, likes: 12 } };
  jest.spyOn(BackendApis, 'loadUserReviewNum').mockResolvedValue(counts as never);
  await openScreen({ TotalItemReviewScreen, ModifyReviewScreen: null, WriteReviewScreen: null });
  const readTitles = () => screen.getAllByText(/^상품 /).map(({ props }) => props.children);
  const press = (text: string, index = 0) =>
    act(async () => fireEvent.press(screen.getAllByText(text)[index]!));
  await screen.findByText('상품 1');
  // The name has eight characters, one more than the header allows.
  screen.getByText('이름이아주긴사... 님');
  expect(readTitles()).toEqual(['상품 1', '상품 2']);
  // The shipping time is 20:30 UTC on March 2, which is 05:30 on March 3 in Korea. The payment
  // time would have given March 2.
  expect(screen.getAllByText('2026-03-03 주문 완료')).toHaveLength(2);
  expect(screen.getAllByText(/^\d+$/).map(({ props }) => props.children)).toEqual([2, 12]);
  screen.getByText(/^후기 작성하고 3,?000원 쿠폰 받기/);
  screen.getByRole('tab', { name: '주미보 체험단' });
  // Index 0 is the tab, which has the same text. Index 1 is the button of order 2, since order 1
  // shows its coupon instead.
  await press('구매 후기 작성하기', 1);
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'WriteReviewScreen',
    params: { _id: '2' },
  });
  await act(async () => navigationRef.goBack());

  await press('내가 작성한 후기');
  screen.getByRole('tab', { name: '내가 작성한 후기', selected: true });
  expect(readTitles()).toEqual(['상품 3', '상품 4']);
  screen.getByText('7 명에게 도움이 되었어요.');
  await press('수정하기', 1);
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'ModifyReviewScreen',
    params: {
      orderId: '4',
      selectedOption: { 0: 1 },
      itemReviewInfo: { text: '후기 4' },
    },
  });
  await act(async () => navigationRef.goBack());
  const deleteReview = jest.spyOn(BackendApis, 'deleteReview').mockResolvedValue({ status: 2000 });
  const form = {
    text: '고친 후기',
    ratingScore: 5,
    serviceScore: 5,
    isAnonymous: false,
    photos: [],
  };
  // A draft for the same order shows whether the deletion also clears it.
  saveReviewDraft('4', form, ['a photo']);
  await press('삭제하기', 1);
  await answerDialog('후기 삭제하기');
  expect(findReviewDraft('4')).toBeUndefined();
  expect(deleteReview.mock.lastCall!.slice(0, 4)).toEqual(['review of 4', 'item of 4', '4', 4]);
  // The deleted review's order has gone back to 'arrived', so it leaves this tab.
  expect(readTitles()).toEqual(['상품 3']);
  // This status stands for a review that was deleted before. Its dialog has a text of its own.
  deleteReview.mockResolvedValue({ status: 2002 });
  await press('삭제하기');
  await answerDialog('후기 삭제하기');
  expect(jest.mocked(alert).mock.lastCall![1]).toBe('이미 삭제하신 후기입니다.');
});
