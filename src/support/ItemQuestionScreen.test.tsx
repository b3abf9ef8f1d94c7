/*
 * Runs the product page, the question list and the question form together against a test backend.
 * The first test follows a question from a guest's attempt to its answer and deletion, with
 * refused and failed requests on the way. The second checks that a list opened again reflects a
 * deletion whose response never arrived. Both move through the real screens and compare what these
 * show.
 */
import { StackActions } from '@react-navigation/native';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Alert } from 'react-native';
import { graphql, useLazyLoadQuery } from 'react-relay';
import { testBackend } from '../../backend/startTestBackend';
import { navigationRef } from '../navigation/navigationRef';
import { getScreenNames, openScreen } from '../navigation/screensInTest';
import { useRouteParams } from '../navigation/useRouteParams';
import { answerDialog, press } from '../platform/pressInTest';
import { ProductDetailScreenInformationSection } from '../product/ProductDetailScreenInformationSection';
import { AuthStore } from '../stores/AuthStore';
import { ModalStore } from '../stores/ModalStore';
import { enterAsGuestForTest, signInForTest } from '../stores/signInForTest';
import { UserStore } from '../stores/UserStore';
import { outcomeUnknownMessage } from '../text/outcomeUnknownMessage';
import type { ItemQuestionScreenTestQuery } from './__generated__/ItemQuestionScreenTestQuery.graphql';
import { AddItemQuestionScreen } from './AddItemQuestionScreen';
import { ItemQuestionScreen } from './ItemQuestionScreen';

const backend = testBackend();

/**
 * The native dialog is replaced, so a dialog exists only as a recorded call, which the helper
 * below reads.
 */
const alert = jest.spyOn(Alert, 'alert').mockImplementation(() => {});
/**
 * Looks only at the latest alert and accepts `title` as either its title or its message. Waiting
 * first keeps the answer from going to an earlier dialog.
 */
const answerDialogWith = async (title: string, text: string) => {
  await waitFor(() => expect(alert.mock.lastCall?.slice(0, 2)).toContain(title));
  await answerDialog(text);
};

/**
 * Expects a query with one root field that holds one list, such as `legacyCategory { topProducts {
 * edges … } }`. It takes the first value at each of the two levels, so the names of the fields
 * don't matter, but a second field beside them would be ignored.
 */
async function queryNodes(query: string): Promise<{ _id: string }[]> {
  const { data } = await backend.call('POST', '/bff/graphql', { query });
  const [queryRoot] = Object.values(data);
  const [list] = Object.values(queryRoot as Record<string, { edges: { node: { _id: string } }[] }>);
  return list!.edges.map(({ node }) => node);
}

/** A product page that contains only the section with the link to the questions. */
function ProductDetailScreen() {
  const { itemId: productId } = useRouteParams('ProductDetailScreen');
  const { product } = useLazyLoadQuery<ItemQuestionScreenTestQuery>(
    graphql`
      query ItemQuestionScreenTestQuery($productId: String!) {
        product(_id: $productId) {
          ...ProductDetailScreenInformationSection_Product
        }
      }
    `,
    { productId: productId! },
  );
  return product && <ProductDetailScreenInformationSection productRef={product} />;
}
/**
 * Reads the number from the link text: `상품 문의 (3)` gives 3. The pattern needs digits in the
 * brackets, so the search waits until a count is shown.
 */
const questionCount = async () => {
  const { children } = (await screen.findByText(/^상품 문의 \(\d+\)/)).props;
  return Number(children.match(/\d+/)[0]);
};

const screens = { ProductDetailScreen, ItemQuestionScreen, AddItemQuestionScreen };
/**
 * Returns the count from before the list opens, so that a test can compare it later.
 */
const open = async (itemId: string) => {
  await openScreen(screens, 'ProductDetailScreen', { itemId });
  const count = await questionCount();
  await press(/^상품 문의 \(/);
  return count;
};

const topProduct = async () => {
  const [product] = await queryNodes(
    '{ legacyCategory(largeCategoryId: 3) { topProducts(first: 1) { edges { node { _id } } } } }',
  );
  return product!._id;
};
/**
 * Puts the form on top of the current screen and enters the text only once the field is editable.
 * The field is looked up again each time, because a render may have replaced it.
 */
const beginQuestion = async (productId: string, question: string) => {
  await act(async () =>
    navigationRef.dispatch(StackActions.push('AddItemQuestionScreen', { productId })),
  );
  const field = () => screen.getByLabelText('문의 내용');
  await waitFor(() => expect(field().props.editable).toBe(true));
  fireEvent.changeText(field(), question);
};
const isShown = (question: string) => Boolean(screen.queryByText(`Q. ${question}`));

// The order of the steps matters: each refused or failed request is followed by another attempt in
// the same place, which shows that the screen remains usable after the dialog.
test('a member can ask, read and delete a question', async () => {
  const productId = await topProduct();
  await enterAsGuestForTest();
  const count = await open(productId);
  // The questions are still loading.
  expect(screen.queryByText(/^Q\. /)).toBeNull();
  fireEvent.press(screen.getByText('문의하기'));
  // A guest who wants to ask gets the login dialog.
  expect(ModalStore.loginModalState.visible).toBe(true);

  const member = await backend.simulate('user', { userName: '김주미' });
  AuthStore.setToken(member.token);
  await act(() => UserStore.loadUserInfo());
  const question = '두 개 사면 같이 오나요?';
  await beginQuestion(productId, question);
  // Makes the next call of one operation return an error result. The type name is derived from the
  // field: `createProductQuestion` becomes `CreateProductQuestionErrorResult`. With `times: 1`,
  // the attempt after it reaches the backend.
  const rejectMutation = (operation: string, field: string, reason: string) => {
    const __typename = `${field[0]!.toUpperCase()}${field.slice(1)}ErrorResult`;
    const body = { data: { [field]: { __typename, reason, message: '' } } };
    return backend.callLocalApi('rules', { path: '/bff/graphql', operation, body, times: 1 });
  };
  await rejectMutation(
    'useCreateProductQuestionMutation',
    'createProductQuestion',
    'PRODUCT_NOT_FOUND',
  );
  await press('질문 남기기');
  await answerDialogWith('상품 정보를 찾을 수 없습니다.', '확인');
  // The same form is sent again without entering the text a second time, so the refusal must have
  // kept it.
  await press('질문 남기기');
  await answerDialogWith('문의내용이 접수 되었습니다.', '닫기');
  // Closing the notice removes both the form and the list from the stack, and the product page
  // already shows the higher count.
  expect(getScreenNames()).toEqual(['ProductDetailScreen']);
  expect(await questionCount()).toBe(count + 1);
  await press(/^상품 문의 \(/);
  await screen.findByText(`Q. ${question}`);
  screen.getByText(/^김주미 \|\| \d{4}\. /);

  // Takes the first question of the product as the one just asked, so it relies on the newest
  // coming first.
  const [newQuestion] = await queryNodes(
    `{ product(_id: "${productId}") { questions(first: 1) { edges { node { _id } } } } }`,
  );
  const text = '네, 함께 보내 드려요.';
  // Leaves the list before the answer is written, so that opening it again has to fetch the
  // answer.
  await act(async () => navigationRef.goBack());
  await backend.simulate('answer-question', { questionId: newQuestion!._id, text });
  await press(/^상품 문의 \(/);
  await screen.findByText(`A. ${text}`);

  const operation = 'useDeleteQuestionMutation';
  // The dropped request leaves the app without a result, so the dialog must say that the outcome
  // is unknown. The question still exists afterwards, as the next two attempts need it.
  await backend.callLocalApi('rules', { path: '/bff/graphql', operation, drop: true, times: 1 });
  await press('삭제하기');
  await answerDialogWith('문의 삭제 안내', '문의 삭제하기');
  await answerDialogWith(outcomeUnknownMessage('문의가 삭제되었는지'), '확인');
  await rejectMutation(operation, 'deleteQuestion', 'UNAUTHORIZED');
  await press('삭제하기');
  await answerDialogWith('문의 삭제 안내', '문의 삭제하기');
  await answerDialogWith('삭제할 수 없는 문의에요.', '확인');
  await press('삭제하기');
  await answerDialogWith('문의 삭제 안내', '문의 삭제하기');
  // The question must be gone from the list before the success dialog is answered.
  await waitFor(() => expect(isShown(question)).toBe(false));
  await answerDialogWith('문의가 삭제되었습니다. ', '돌아가기');
  // One question added and one deleted bring the count back to where it started.
  expect(await questionCount()).toBe(count);
});

test('a deleted question disappears when the list is opened again, even if the response to the deletion was lost', async () => {
  await signInForTest(backend);
  const productId = await topProduct();
  await open(productId);
  const question = '색이 바래지 않나요?';
  await beginQuestion(productId, question);
  await press('질문 남기기');
  await answerDialogWith('문의내용이 접수 되었습니다.', '닫기');
  await press(/^상품 문의 \(/);
  await screen.findByText(`Q. ${question}`);
  // Waits until no request is in flight. A list requested before the deletion would still contain the question.
  await act(async () => {
    // The condition does the waiting: it asks for the requests again until each has a status, so
    // the loop needs no body.
    while ((await backend.requests('/bff/graphql')).some(({ status }) => !status));
  });

  const operation = 'useDeleteQuestionMutation';
  // Unlike `drop` in the test above, `lose` lets the deletion take effect and withholds only the
  // response.
  await backend.callLocalApi('rules', { path: '/bff/graphql', operation, lose: true, times: 1 });
  await press('삭제하기');
  await answerDialogWith('문의 삭제 안내', '문의 삭제하기');
  await answerDialogWith(outcomeUnknownMessage('문의가 삭제되었는지'), '확인');
  await act(async () => navigationRef.goBack());
  await press(/^상품 문의 \(/);
  // Waits for other questions first. Otherwise the check below could pass merely because the list
  // was still loading.
  await screen.findAllByText(/^Q\. /);
  // The stored list may appear before the fresh one, so the question is allowed to vanish with a
  // delay.
  await waitFor(() => expect(isShown(question)).toBe(false));
});
