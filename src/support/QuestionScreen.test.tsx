/*
 * Tests the list of the user's questions, both as a screen of its own and as a tab of customer
 * support. The backend calls are replaced by spies and the dialogs by a mock, so each test sets
 * the response and then presses through the real components. A deletion takes two steps: the
 * button in the row, then the answer to the confirmation.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { FlatList } from 'react-native';
import { navigationRef } from '../navigation/navigationRef';
import { getScreenNames, openScreen } from '../navigation/screensInTest';
import { BackendApis } from '../net/BackendApis';
import { alert } from '../platform/dialogs';
import { answerDialog } from '../platform/pressInTest';
import { QuestionScreen } from './QuestionScreen';
import { QuestionTabNavigator } from './QuestionTabNavigator';

jest.mock('../platform/dialogs', () => ({ alert: jest.fn() }));

// An `undefined` response stands for a lost connection. Each row gives the response to the
// deletion and the dialog text that must follow.
test.each([
  [
    'shows that the outcome is unknown if the response to a deletion is lost',
    undefined,
    expect.stringMatching(/^문의가 삭제되었는지 확인하지 못했어요/),
  ],
  ['shows that a question was already deleted', { status: 404 }, '이미 삭제하신 문의입니다.'],
  ['removes a deleted question from the list', { status: 200 }, '문의가 삭제되었습니다. '],
])('%s', async (_label, response, text) => {
  const question = (_id: string) => ({ _id, questionInfo: { text: _id, createdAt: '' } });
  const getUserQuestions = jest.spyOn(BackendApis, 'getUserQuestions');
  getUserQuestions.mockResolvedValue({
    status: 200,
    data: [question('언제?'), question('어디?')],
  } as never);
  const deleteQuestion = jest.spyOn(BackendApis, 'deleteQuestion').mockResolvedValue(response);
  await openScreen({ QuestionScreen });
  // Each question has its own delete button. Index 1 belongs to the second question, '어디?'.
  fireEvent.press((await screen.findAllByText('삭제하기'))[1]!);
  await answerDialog('문의 삭제하기');
  // The last dialog is the one about the outcome, and argument 1 of `alert` is its message.
  expect(jest.mocked(alert).mock.lastCall![1]).toEqual(text);
  expect(deleteQuestion.mock.lastCall![0]).toBe('어디?');
  screen.getByText('언제?');
  // Only status 200 removes the question. After a lost response or a 404 it has to stay in the
  // list.
  expect(Boolean(screen.queryByText('어디?'))).toBe(response?.status !== 200);
});

/**
 * Opens customer support on the tab with the user's questions and returns the title of the
 * product, which tests can press.
 */
async function openMyQuestions() {
  const questionInfo = { text: '언제?', createdAt: '' };
  const question = { _id: 'question', itemId: 'apple', itemTitle: '꿀사과', questionInfo };
  const getUserQuestions = jest.spyOn(BackendApis, 'getUserQuestions');
  getUserQuestions.mockResolvedValue({ status: 200, data: [question] } as never);
  await openScreen(
    { Home: null, QuestionTabNavigator, ProductDetailScreen: null },
    'QuestionTabNavigator',
    { initialRouteName: '내 문의내역' },
  );
  return screen.findByText('꿀사과');
}

test('opens the product of a question', async () => {
  const title = await openMyQuestions();
  await act(async () => fireEvent.press(title));
  expect(navigationRef.getCurrentRoute()?.params).toMatchObject({ itemId: 'apple' });
});

test('customer support stays open after a question was deleted', async () => {
  jest.spyOn(BackendApis, 'deleteQuestion').mockResolvedValue({ status: 200 });
  await openMyQuestions();
  fireEvent.press(screen.getByText('삭제하기'));
  await answerDialog('문의 삭제하기');
  // This answers the success dialog. The screen would close here by default, but the tab navigator
  // passes its own `onDelete`.
  await answerDialog('돌아가기');
  expect(getScreenNames()).toEqual(['Home', 'QuestionTabNavigator']);
});

test('appends older questions to the list', async () => {
  const question = (_id: string) => ({ _id, questionInfo: { text: _id, createdAt: '' } });
  const getUserQuestions = jest.spyOn(BackendApis, 'getUserQuestions');
  // A falsy `start` asks for the first page, which has two questions. Any other `start` returns
  // the older one.
  getUserQuestions.mockImplementation(
    async (start) =>
      ({ status: 200, data: start ? [question('셋')] : ['하나', '둘'].map(question) }) as never,
  );
  await openScreen({ QuestionScreen });
  await screen.findByText('둘');
  // Calls the handler directly because no real scrolling takes place in the test.
  await act(async () => screen.UNSAFE_getByType(FlatList).props.onEndReached());
  await screen.findByText('셋');
  screen.getByText('하나');
  // The second request starts at 2, the number of questions already loaded.
  expect(getUserQuestions.mock.calls[1]![0]).toBe(2);
});
