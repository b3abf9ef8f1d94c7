/*
 * Lets the user ask a question about a product and adds the sent question to a list in the Relay
 * store. The product id comes from the route, a query loads the product, and the body component
 * holds the text and sends it. The layout doubles as the loading state: rendered without
 * callbacks, it shows the same form with a locked input. Failures while loading are thrown to the
 * error boundary, whereas failures while sending are shown as dialogs and leave the text in place.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { graphql, useFragment } from 'react-relay';
import { FormLayout } from '../auth/FormLayout';
import { useCloseScreen } from '../navigation/useCloseScreen';
import { useRouteParams } from '../navigation/useRouteParams';
import { mutateIdempotent } from '../net/useGuardedMutation';
import { alert } from '../platform/dialogs';
import { BasicButton } from '../ui/buttons/BasicButton';
import { TextArea } from '../ui/inputs/TextArea';
import { showOutcomeUnknown } from '../ui/modals/showOutcomeUnknown';
import { BasicHeader, unsavedChangesText } from '../ui/screens/BasicHeader';
import { useFetchKey } from '../ui/screens/SectionBoundary';
import { UnthrottledSuspense, useLazyLoadQuery } from '../ui/screens/UnthrottledSuspense';
import { Heading } from '../ui/text/Heading';
import type { AddProductQuestionScreenBody_Product$key } from './__generated__/AddProductQuestionScreenBody_Product.graphql';
import type { AddProductQuestionScreenQueryQuery } from './__generated__/AddProductQuestionScreenQueryQuery.graphql';
import { CloseScreenErrorBoundary } from './CloseScreenErrorBoundary';
import { createQuestionListUpdater } from './createQuestionListUpdater';
import { promptGuestToSignIn } from './promptGuestToSignIn';
import { QuestionGuidelines } from './QuestionGuidelines';
import { useCreateProductQuestion } from './useCreateProductQuestion';
import { useNotifyQuestionSent } from './useNotifyQuestionSent';

/**
 * The keys are the `reason` values of an error result. An unlisted reason gives `undefined`, for
 * which `showFailure` falls back to its general text.
 */
const errorMessages: Record<string, string | undefined> = {
  INVALID_TEXT: '문의 내용을 입력해주세요.',
  PRODUCT_NOT_FOUND: '상품 정보를 찾을 수 없습니다.',
  UNAUTHORIZED: '로그인 후 이용해주세요.',
};
/**
 * The default applies only to `undefined`, so a missing reason has to be turned into a failed
 * lookup first and not passed on as `null`.
 */
const showFailure = (reason = '잠시 후 다시 시도해주세요.') => alert('문의 생성 실패', reason);

/**
 * The boundary encloses the suspense, so it also catches what the query component throws. The key
 * remounts the form for another product, so that text typed for one product can't be sent for
 * another.
 */
export function AddItemQuestionScreen() {
  const { productId = '' } = useRouteParams('AddItemQuestionScreen');
  return (
    <CloseScreenErrorBoundary>
      <UnthrottledSuspense fallback={<AddProductQuestionScreenLayout />}>
        <AddProductQuestionScreenQuery key={productId} productId={productId} />
      </UnthrottledSuspense>
    </CloseScreenErrorBoundary>
  );
}

function AddProductQuestionScreenQuery({ productId }: { productId: string }) {
  // This suspends until the data is there. A changed fetch key makes Relay evaluate the query
  // again although `productId` is the same.
  const { product } = useLazyLoadQuery<AddProductQuestionScreenQueryQuery>(
    graphql`
      query AddProductQuestionScreenQueryQuery($productId: String!) {
        product(_id: $productId) {
          id
          ...AddProductQuestionScreenBody_Product
        }
      }
    `,
    { productId },
    { fetchKey: useFetchKey() },
  );
  // A response without a product isn't an error to Relay, so it is thrown here to reach the
  // boundary.
  if (!product) throw new Error(`Product not found: ${productId}`);
  return <AddProductQuestionScreenBody productRef={product} />;
}

function AddProductQuestionScreenBody({
  productRef,
}: {
  productRef: AddProductQuestionScreenBody_Product$key;
}) {
  // Both ids are needed: `id` finds the product's record in the Relay store, while the mutation
  // sends `_id`.
  const product = useFragment(
    graphql`
      fragment AddProductQuestionScreenBody_Product on Product {
        id
        _id
      }
    `,
    productRef,
  );
  const closeScreen = useCloseScreen();
  // Also closes the screen below the form, which is usually the list of questions.
  const { onSubmit = () => closeScreen(2) } = useRouteParams('AddItemQuestionScreen');
  const [text, setText] = useState('');
  // Once this is set, closing the form no longer asks about unsaved text. The text itself isn't
  // cleared after sending.
  const [isSent, setIsSent] = useState(false);
  const [createQuestion, isInFlight] = useCreateProductQuestion();
  const notifySent = useNotifyQuestionSent();

  const submit = async () => {
    // The check for a running request comes first, so another press during sending doesn't bring
    // up the sign-in prompt.
    if (isInFlight || promptGuestToSignIn()) return;
    if (!text) return alert('상품 문의 안내', '상품 문의를 남기시려면 내용을 적어주세요.');
    const addToList = createQuestionListUpdater(product.id, 1);
    const response = await mutateIdempotent(createQuestion, {
      variables: { input: { productId: product._id, text } },
      // An error result leaves the list alone. The edge and its node can be missing even on
      // success, and then there is no record to add.
      updater: (store, response) => {
        const result = response?.createProductQuestion;
        if (result?.__typename !== 'CreateProductQuestionSuccessResult') return;
        const id = result.edge?.node?.id;
        if (id) addToList(store, id);
      },
    });
    // No response doesn't mean failure: the question may have arrived. The user is told that the
    // outcome is unknown, and the text stays.
    if (!response) return showOutcomeUnknown('문의가 접수되었는지');
    const { createProductQuestion: result } = response;
    if (result?.__typename === 'CreateProductQuestionErrorResult')
      return showFailure(errorMessages[result.reason ?? '']);
    // This covers a missing result and result types that this code doesn't know. Neither carries a
    // reason, so the general text is shown.
    if (result?.__typename !== 'CreateProductQuestionSuccessResult') return showFailure();
    // This has to precede the notice, whose callback leaves the screen.
    setIsSent(true);
    notifySent('문의내용이 접수 되었습니다.', () => onSubmit());
  };
  return (
    <AddProductQuestionScreenLayout
      isTouched={text !== '' && !isSent}
      onChange={setText}
      onPressSubmit={submit}
      value={text}
    />
  );
}

/**
 * Every property is optional, because the loading state renders the layout without any.
 */
interface LayoutProps {
  value?: string;
  /** `undefined` until the product has loaded. */
  onChange?: (text: string) => void;
  /**
   * Also absent while the product loads, as there is no product id to send yet.
   */
  onPressSubmit?: () => void;
  /** Whether the user would lose text by leaving. */
  isTouched?: boolean;
}

/**
 * The input is editable only with `onChange`. The text lives in the body component, so anything
 * typed before that is mounted would be lost.
 */
const AddProductQuestionScreenLayout = ({
  value = '',
  onChange,
  onPressSubmit,
  isTouched = false,
}: LayoutProps) => (
  <FormLayout
    header={
      <BasicHeader
        border
        confirmMessage={unsavedChangesText}
        confirmTitle={isTouched ? '작성 중인 문의가 있어요' : ''}
        title="상품문의"
      />
    }
  >
    <View style={styles.form}>
      <Heading fontSize={16} text="궁금한 내용을 질문해주세요" />
      <TextArea
        accessibilityLabel="문의 내용"
        editable={Boolean(onChange)}
        onChangeText={onChange}
        placeholder="오늘 구매하면 언제쯤 도착할까요?"
        value={value}
      />
      <QuestionGuidelines />
      <BasicButton
        fontSize={16}
        fontWeight="bold"
        height={46}
        onPress={onPressSubmit}
        red
        text="질문 남기기"
      />
    </View>
  </FormLayout>
);

const styles = StyleSheet.create({
  form: { gap: 16, padding: 16 },
});
