/*
 * Shows a product's questions from a Relay fragment, loading more at the end of the list, and lets
 * the user delete a question or report the product. Deleting goes from `confirmDelete` to
 * `remove`, which sends the mutation, updates the Relay store on success and then tells the user
 * the outcome. The surrounding layout receives the report action and the product id from here.
 */
import { graphql } from 'react-relay';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { useCloseScreen } from '../navigation/useCloseScreen';
import { mutateIdempotent } from '../net/useGuardedMutation';
import { alert } from '../platform/dialogs';
import { NonRecyclingList } from '../ui/lists/NonRecyclingList';
import { PagedListFooter } from '../ui/lists/PagedListFooter';
import { usePaginationFragment } from '../ui/lists/usePaginationFragment';
import { useRelayList } from '../ui/lists/useRelayList';
import { showOutcomeUnknown } from '../ui/modals/showOutcomeUnknown';
import { IntersectionObserverProvider } from '../ui/visibility/IntersectionObserverProvider';
import type { ProductQuestionScreenBody_Product$key } from './__generated__/ProductQuestionScreenBody_Product.graphql';
import type { ProductQuestionScreenBody_ProductQuery } from './__generated__/ProductQuestionScreenBody_ProductQuery.graphql';
import { createQuestionListUpdater } from './createQuestionListUpdater';
import { ProductQuestionScreenLayout } from './ProductQuestionScreenLayout';
import { ProductQuestionScreenQuestionItem } from './ProductQuestionScreenQuestionItem';
import { useDeleteQuestion } from './useDeleteQuestion';

/**
 * Equals the default of `first` in the fragment below; keep the two the same.
 */
const pageSize = 10;

const errorMessages: Record<string, string> = {
  QUESTION_NOT_FOUND: '이미 삭제하신 문의입니다.',
  UNAUTHORIZED: '삭제할 수 없는 문의에요.',
};
/**
 * A missing reason and one without an entry in `errorMessages` both lead to the general text.
 */
const showFailure = (reason?: string | null) =>
  alert('문의 삭제 실패', errorMessages[reason ?? ''] ?? '잠시 문제가 발생했습니다.');

export function ProductQuestionScreenBody({
  productRef,
}: {
  productRef: ProductQuestionScreenBody_Product$key;
}) {
  // Separates the product from the paging functions, which go on to `useRelayList`. In the
  // connection, `filters` names only `type`, so pages fetched with different `after` values join
  // the same stored list.
  const { data: product, ...paging } = usePaginationFragment<
    ProductQuestionScreenBody_ProductQuery,
    ProductQuestionScreenBody_Product$key
  >(
    graphql`
      fragment ProductQuestionScreenBody_Product on Product
      @refetchable(queryName: "ProductQuestionScreenBody_ProductQuery")
      @argumentDefinitions(
        first: { type: "Int", defaultValue: 10 }
        after: { type: "String", defaultValue: null }
      ) {
        id
        _id
        mainImageUris
        title
        questions(type: PRODUCT, first: $first, after: $after)
          @connection(key: "ProductQuestionScreenBody_Product_questions", filters: ["type"]) {
          edges {
            node {
              _id
              id
              ...ProductQuestionScreenQuestionItem_Question
            }
          }
          pageInfo {
            endCursor
          }
        }
      }
    `,
    productRef,
  );
  // `id` identifies the record in the Relay store and is used for updating the list, while `_id`
  // goes to the other screens and the layout.
  const { id, _id, title, mainImageUris } = product;
  const questions = useRelayList({ ...paging, connection: product.questions, pageSize });
  const navigation = useAppNavigation();
  const closeScreen = useCloseScreen();
  const [deleteQuestion] = useDeleteQuestion();

  const remove = async (questionId: string) => {
    const removeFromList = createQuestionListUpdater(id, -1);
    const response = await mutateIdempotent(deleteQuestion, {
      variables: { input: { questionId } },
      // A refusal also arrives as an ordinary response, so the updater runs for it too. Checking
      // the type keeps a question that wasn't deleted in the list.
      updater: (store, response) => {
        const result = response?.deleteQuestion;
        // The id to remove comes from the response and not from the request; without one, the list
        // is left as it is.
        if (result?.__typename === 'DeleteQuestionSuccessResult' && result.deletedQuestionId)
          removeFromList(store, result.deletedQuestionId);
      },
    });
    // No response leaves it open whether the question still exists, so neither success nor failure
    // is claimed.
    if (!response) return showOutcomeUnknown('문의가 삭제되었는지');
    const { deleteQuestion: result } = response;
    // An error result with the reason `UNAUTHORIZED` shows "삭제할 수 없는 문의에요.". A result of any other
    // type, or none at all, passes `undefined` and shows the general text.
    if (result?.__typename !== 'DeleteQuestionSuccessResult')
      return showFailure(
        result?.__typename === 'DeleteQuestionErrorResult' ? result.reason : undefined,
      );
    // The screen closes only when the user presses the button, so the message can be read first.
    alert('문의 삭제 안내', '문의가 삭제되었습니다. ', [
      { text: '돌아가기', onPress: () => closeScreen() },
    ]);
  };
  // Given to each question in the list. Only the first button calls `remove`; the other has no
  // handler and changes nothing.
  const confirmDelete = (questionId: string) =>
    alert('문의 삭제 안내', '정말 이 문의를 삭제하시겠어요?', [
      { text: '문의 삭제하기', onPress: () => remove(questionId) },
      { text: '돌아가기', style: 'cancel' },
    ]);

  // The report screen reads the product's name as `itemTitle`, hence the renaming of `title`.
  // Passing the picture and the name along lets it show the product without loading it.
  return (
    <ProductQuestionScreenLayout
      onPressReport={() =>
        navigation.navigate('ItemReportScreen', {
          itemInfo: { _id, mainImageUris, itemTitle: title },
        })
      }
      productId={_id}
    >
      <IntersectionObserverProvider>
        {({ scrollViewProps }) => (
          <NonRecyclingList
            {...scrollViewProps}
            data={questions.items}
            keyExtractor={(question) => question._id}
            ListFooterComponent={
              <PagedListFooter emptyText="아직 상품 문의가 없어요." list={questions} />
            }
            onEndReached={questions.loadMore}
            // Lets the arrow keys scroll the list.
            tabIndex={0}
            renderItem={({ item }) => (
              <ProductQuestionScreenQuestionItem onPressDelete={confirmDelete} questionRef={item} />
            )}
          />
        )}
      </IntersectionObserverProvider>
    </ProductQuestionScreenLayout>
  );
}
