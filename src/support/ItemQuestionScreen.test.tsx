import { StackActions } from '@react-navigation/native';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Alert } from 'react-native';
import { testBackend } from '../../backend/startTestBackend';
import { navigationRef } from '../navigation/navigationRef';
import { openScreen } from '../navigation/openScreen';
import { BackendApis } from '../net/BackendApis';
import { AuthStore } from '../stores/AuthStore';
import { connectRequests } from '../stores/connectRequests';
import { MainStackStore } from '../stores/MainStackStore';
import { UserStore } from '../stores/UserStore';
import { unconfirmed } from '../text/unconfirmed';
import { AddItemQuestionScreen } from './AddItemQuestionScreen';
import { ItemQuestionScreen } from './ItemQuestionScreen';

const backend = testBackend();
beforeAll(connectRequests);

const alert = jest.spyOn(Alert, 'alert').mockImplementation(() => {});
/** Presses the first button of the dialog in front. */
const answer = (title: string) =>
  waitFor(() => expect(alert.mock.lastCall?.slice(0, 2)).toContain(title)).then(() =>
    act(async () => alert.mock.lastCall![2]![0]!.onPress?.()),
  );

/** The first objects of the list that the query names. */
async function ask(query: string): Promise<{ _id: string }[]> {
  const { data } = await backend.call('POST', '/bff/graphql', { query });
  const [owner] = Object.values(data);
  const [list] = Object.values(owner as Record<string, { edges: { node: { _id: string } }[] }>);
  return list!.edges.map(({ node }) => node);
}

const open = (productId: string) =>
  openScreen({ ItemQuestionScreen, AddItemQuestionScreen }, 'ItemQuestionScreen', { productId });

test('a guest is invited before a word is written; a member asks, is answered and deletes', async () => {
  const [product] = await ask(
    '{ legacyCategory(largeCategoryId: 3) { topProducts(first: 1) { edges { node { _id } } } } }',
  );
  const productId = product!._id;

  const guest = await BackendApis.registerUserWithoutLogin({}, 'android');
  AuthStore.setToken(guest!.data!.token);
  await UserStore.loadUserInfo();
  await open(productId);
  await screen.findAllByText(/^Q\. /);
  fireEvent.press(screen.getByText('문의하기'));
  expect(MainStackStore.signUpNudge.visible).toBe(true);

  const member = (await backend.local('act', { do: 'user' })).data;
  AuthStore.setToken(member.token);
  await act(() => UserStore.loadUserInfo());
  const question = '두 개 사면 같이 오나요?';
  await act(async () =>
    navigationRef.dispatch(StackActions.push('AddItemQuestionScreen', { productId })),
  );
  const field = () => screen.getByLabelText('문의 내용');
  await waitFor(() => expect(field().props.editable).toBe(true));
  fireEvent.changeText(field(), question);
  await act(async () => fireEvent.press(screen.getByText('질문 남기기')));
  await answer('문의내용이 접수 되었습니다.');
  expect(await screen.findByText(`Q. ${question}`)).toBeTruthy();

  const [asked] = await ask(
    `{ product(_id: "${productId}") { questions(first: 1) { edges { node { _id } } } } }`,
  );
  const text = '네, 함께 보내 드려요.';
  await backend.local('act', { do: 'answer-question', questionId: asked!._id, text });
  screen.unmount();
  await open(productId);
  expect(await screen.findByText(`A. ${text}`)).toBeTruthy();

  const operation = 'useDeleteQuestionMutation';
  await backend.local('rules', { path: '/bff/graphql', operation, drop: true, times: 2 });
  await act(async () => fireEvent.press(screen.getByText('삭제하기')));
  await answer('문의 삭제 안내');
  await answer(unconfirmed('문의가 삭제되었는지'));
  await act(async () => fireEvent.press(screen.getByText('삭제하기')));
  await answer('문의 삭제 안내');
  await waitFor(() => expect(Boolean(screen.queryByText(`Q. ${question}`))).toBe(false));
});
