import { CommonActions, StackActions } from '@react-navigation/native';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { Alert } from 'react-native';
import { navigationRef } from '../navigation/navigationRef';
import { getScreenNames, openScreen } from '../navigation/screensInTest';
import { BackendApis } from '../net/BackendApis';
import type { Order } from '../net/records/Order';
import { answerDialog, press } from '../platform/pressInTest';
import { useMyInfoOrderPages } from '../stores/order/useMyInfoOrderPages';
import { ToastStore } from '../stores/ToastStore';
import { UserStore } from '../stores/UserStore';
import { AddOrderQuestionScreen } from './AddOrderQuestionScreen';
import { OrderQuestionSelection } from './OrderQuestionSelection';
import { QuestionScreen } from './QuestionScreen';

function MyOrderListScreen() {
  useMyInfoOrderPages();
  return null;
}
const dispatch = (action: Parameters<typeof navigationRef.dispatch>[0]) =>
  act(async () => navigationRef.dispatch(action));

test('reloads the list of questions when a link opens the list again', async () => {
  const question = {
    _id: 'question',
    questionInfo: { text: '언제 오나요?', createdAt: '2026-01-01' },
  };
  const answerInfo = { text: '내일 도착합니다.', createdAt: '2026-01-02' };
  const loadList = jest.spyOn(BackendApis, 'getUserQuestions');
  loadList.mockResolvedValueOnce({ status: 200, data: [question] } as never);
  await openScreen({ QuestionScreen });
  await screen.findByText('답변을 기다리고 있습니다.');
  loadList.mockResolvedValueOnce({ status: 200, data: [{ ...question, answerInfo }] } as never);
  await dispatch(CommonActions.navigate('QuestionScreen', {}, { pop: true }));
  expect(await screen.findByText('내일 도착합니다.')).toBeTruthy();
  screen.getByText(/^2026-01-02 /);
  expect(loadList).toHaveBeenCalledTimes(2);
});

test('loads the orders of the last 12 months when the user returns from another screen', async () => {
  const loadList = jest.spyOn(BackendApis, 'fetchUserOrdersInfoForMyInfo');
  loadList.mockResolvedValue({ status: 200, data: [] });
  await openScreen({ OrderQuestionSelection, MyOrderListScreen });
  await screen.findByText('최근 12개월 동안 주문한 상품이 없어요.');
  expect(loadList.mock.calls).toEqual([[{ period: 365, status: 'all', page: 1 }]]);
  await dispatch(StackActions.push('MyOrderListScreen'));
  loadList.mockClear();
  await dispatch(StackActions.pop());
  expect(loadList).toHaveBeenLastCalledWith({ period: 365, status: 'all', page: 1 });
});

test("adds a sent question to the user's list", async () => {
  const itemInfo = {
    itemId: 'apple',
    itemTitle: '꿀사과',
    itemImageUri: 'apple.png',
    sellerId: 'farm',
  };
  const orderInfo = { _id: 'order', status: 'arrived', itemInfo } as Order;
  const reason = { is_active: true, parent_id: null, vector_weight: 1 };
  const data = [
    { ...reason, id: '1', description: '상품 문제' },
    { ...reason, id: '2', description: '파손', parent_id: '1' },
  ];
  jest.spyOn(BackendApis, 'getClaimReasons').mockResolvedValue({ status: 200, data });
  jest.spyOn(BackendApis, 'setOrderQuestionImages').mockResolvedValue({ status: 200 });
  const postOrderQuestion = jest.spyOn(BackendApis, 'postOrderQuestion');
  postOrderQuestion.mockResolvedValue({ status: 200, data: 'question' });
  const alert = jest.spyOn(Alert, 'alert').mockImplementation(() => {});
  const onSubmit = jest.fn();
  const params = { orderInfo, origin: 'arrived', onSubmit };
  await openScreen({ Home: null, AddOrderQuestionScreen }, 'AddOrderQuestionScreen', params);
  await press('상품 문제');
  await press('파손');
  await press('질문 남기기');
  expect(alert.mock.lastCall![1]).toBe('문의 내용을 입력해주세요.');
  await answerDialog('확인');
  fireEvent.changeText(screen.getByLabelText('문의 내용'), '왜 깨졌나요?');
  await press('질문 남기기');
  expect(
    postOrderQuestion.mock.calls.map((requestArguments) => requestArguments.slice(0, 10)),
  ).toEqual([
    [
      'farm',
      'order',
      'apple',
      '꿀사과',
      'apple.png',
      'arrived',
      '왜 깨졌나요?',
      'order',
      'claim',
      '상품 문제 > 파손',
    ],
  ]);
  expect(UserStore.userQuestions).toMatchObject([
    {
      _id: 'question',
      itemId: 'apple',
      itemTitle: '꿀사과',
      questionInfo: { text: '왜 깨졌나요?' },
    },
  ]);
  expect(onSubmit).not.toHaveBeenCalled();
  await answerDialog('닫기');
  expect(onSubmit).toHaveBeenCalledTimes(1);
});

test('confirms a sent question with a toast if the user has left the form', async () => {
  const orderInfo = {
    _id: 'order',
    status: 'arrived',
    payedAt: '2026-03-01T20:30:00Z',
    itemInfo: { itemTitle: '꿀사과' },
  } as Order;
  jest.spyOn(BackendApis, 'getClaimReasons').mockResolvedValue({ status: 200, data: [] });
  jest.spyOn(BackendApis, 'setOrderQuestionImages').mockResolvedValue({ status: 200 });
  let respond = (_response: object) => {};
  jest.spyOn(BackendApis, 'postOrderQuestion').mockReturnValue(
    new Promise((resolve) => {
      respond = resolve as typeof respond;
    }),
  );
  await openScreen(
    { Home: null, AddOrderQuestionScreen, MyOrderListScreen },
    'AddOrderQuestionScreen',
    { orderInfo, origin: 'arrived' },
  );
  screen.getByText('주문 상태: 배송 완료');
  screen.getByText('주문 일자: 2026년 3월 2일 5시');
  fireEvent.changeText(screen.getByLabelText('문의 내용'), '언제 오나요?');
  fireEvent.press(screen.getByText('질문 남기기'));
  await dispatch(StackActions.push('MyOrderListScreen'));
  await act(async () => respond({ status: 200 }));
  expect(ToastStore.toasts).toMatchObject([{ content: '문의내용이 접수되었습니다.' }]);
  expect(getScreenNames()).toEqual(['Home', 'MyOrderListScreen']);
});
