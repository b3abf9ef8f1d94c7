import { CommonActions, NavigationContainer, StackActions } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, render, screen } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { navigationRef } from '../navigation/navigationRef';
import { BackendApis } from '../net/BackendApis';
import { useMyInfoOrderPages } from '../stores/order/useMyInfoOrderPages';
import { OrderQuestionSelection } from './OrderQuestionSelection';
import { QuestionScreen } from './QuestionScreen';

jest.mock('../ui/BasicHeader', () => ({ BasicHeader: () => null }));

const Stack = createNativeStackNavigator();
const open = (name: string, First: ComponentType) =>
  render(
    <NavigationContainer ref={navigationRef}>
      <Stack.Navigator>
        <Stack.Screen component={First} name={name} />
        <Stack.Screen component={OrderList} name="MyOrderListScreen" />
      </Stack.Navigator>
    </NavigationContainer>,
  );
function OrderList() {
  useMyInfoOrderPages();
  return null;
}
const go = (action: Parameters<typeof navigationRef.dispatch>[0]) =>
  act(async () => navigationRef.dispatch(action));

test('a link to an answer shows it in the list that is open already', async () => {
  const question = {
    _id: 'question',
    questionInfo: { text: '언제 오나요?', createdAt: '2026-01-01' },
  };
  const answerInfo = { text: '내일 도착합니다.', createdAt: '2026-01-02' };
  const load = jest.spyOn(BackendApis, 'getUserQuestions');
  load.mockResolvedValueOnce({ status: 200, data: [question] } as never);
  open('QuestionScreen', QuestionScreen);
  await screen.findByText('답변을 기다리고 있습니다.');
  load.mockResolvedValueOnce({ status: 200, data: [{ ...question, answerInfo }] } as never);
  await go(CommonActions.navigate('QuestionScreen', {}, { pop: true }));
  expect(await screen.findByText('내일 도착합니다.')).toBeTruthy();
  expect(load).toHaveBeenCalledTimes(2);
});

test('the choice of an order offers a whole year, also after a look at the order list', async () => {
  const load = jest.spyOn(BackendApis, 'fetchUserOrdersInfoForMyInfo');
  load.mockResolvedValue({ status: 200, data: [] });
  open('OrderQuestionSelection', OrderQuestionSelection);
  await screen.findByText('최근 12개월 동안 주문한 상품이 없어요.');
  expect(load.mock.calls).toEqual([[{ period: 365, status: 'all', page: 1 }]]);
  await go(StackActions.push('MyOrderListScreen'));
  load.mockClear();
  await go(StackActions.pop());
  expect(load).toHaveBeenLastCalledWith({ period: 365, status: 'all', page: 1 });
});
