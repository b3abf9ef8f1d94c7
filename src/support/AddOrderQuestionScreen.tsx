/*
 * Lets a buyer send the seller a question about an order, with an optional reason and photos. The
 * text goes first, and only a response with status 200 leads on to the remaining steps: the
 * question is added to the user's list in `UserStore`, the photos are sent under the order's id,
 * and a notice appears. The photos are handled in the background, so the notice doesn't wait for
 * them. The reasons load separately and don't hold up the rest of the form.
 */
import { useQuery } from '@tanstack/react-query';
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { FormLayout } from '../auth/FormLayout';
import { useCloseScreen } from '../navigation/useCloseScreen';
import { useRouteParams } from '../navigation/useRouteParams';
import { BackendApis } from '../net/BackendApis';
import type { Order } from '../net/records/Order';
import type { PickedImage } from '../net/records/PickedImage';
import { unwrapRecords } from '../net/unwrap';
import { alert } from '../platform/dialogs';
import type { ReasonNode } from '../stores/order/buildReasonTree';
import { pollInBackground } from '../stores/sync/pollInBackground';
import { UserStore } from '../stores/UserStore';
import { toKoreanTime } from '../text/toKoreanTime';
import { FullWidthButton } from '../ui/buttons/FullWidthButton';
import { ColorPalette } from '../ui/ColorPalette';
import { useOneAtATime } from '../ui/hooks/useOneAtATime';
import { PhotoPickerRow } from '../ui/inputs/PhotoPickerRow';
import { ReasonRows } from '../ui/inputs/ReasonRows';
import { TextArea } from '../ui/inputs/TextArea';
import { uploadPhotos } from '../ui/inputs/uploadPhotos';
import { usePhotoPicker } from '../ui/inputs/usePhotoPicker';
import { ListStateView } from '../ui/lists/ListStateView';
import { showOutcomeUnknown } from '../ui/modals/showOutcomeUnknown';
import { BasicHeader, unsavedChangesText } from '../ui/screens/BasicHeader';
import { ScreenMessage } from '../ui/screens/ScreenMessage';
import { BlackText } from '../ui/text/BlackText';
import { Heading } from '../ui/text/Heading';
import { getQuestionReasons, isProductOrDeliveryProblem } from './getQuestionReasons';
import { orderStatusLabel } from './orderStatusLabels';
import { QuestionGuidelines } from './QuestionGuidelines';
import { useNotifyQuestionSent } from './useNotifyQuestionSent';

/**
 * The query caches the finished result, so the conversion isn't repeated on each render.
 */
const loadReasons = async () =>
  getQuestionReasons(await unwrapRecords(BackendApis.getClaimReasons(50), 'id', 'description'));

/**
 * Many neighbouring arguments are strings, so swapping two of them would still compile. The
 * reasons are sent as one path: nodes named A and B become `A > B`, and no selection gives an
 * empty string. They also decide whether the question counts as a claim. The raw response is
 * returned, and `submit` has to check it.
 */
function send(order: Order, text: string, reasons: readonly ReasonNode[]) {
  const { itemInfo, status = '' } = order;
  return BackendApis.postOrderQuestion(
    itemInfo.sellerId,
    order._id!,
    itemInfo.itemId,
    itemInfo.itemTitle,
    itemInfo.itemImageUri,
    status,
    text,
    'order',
    isProductOrDeliveryProblem(reasons) ? 'claim' : 'question',
    reasons.map(({ name }) => name).join(' > '),
  );
}

/**
 * Shows the new question without reloading the list. The user's details are copied from
 * `UserStore` at this moment.
 */
function addToMyQuestions(_id: string, { itemInfo, status }: Order, text: string) {
  const { _id: userId, userName, userImageUri } = UserStore.userInfo;
  // One timestamp serves both dates, so a new question doesn't look edited.
  const now = new Date().toISOString();
  const question = {
    _id,
    itemId: itemInfo.itemId,
    itemTitle: itemInfo.itemTitle,
    itemImageUri: itemInfo.itemImageUri,
    type: 'order',
    questionInfo: {
      userId,
      userName,
      userImageUri,
      orderStatus: status,
      text,
      createdAt: now,
      updatedAt: now,
    },
  };
  // The list is observed by reference, so it is replaced by a new array with the newest question
  // first. Inserting into the old array would go unnoticed.
  UserStore.changeUserQuestions([question, ...UserStore.userQuestions]);
}

/**
 * Without photos, the backend still gets the empty list. With photos, the questions are reloaded
 * in the background only if the upload reports success.
 */
async function addPhotos(questionText: string, orderId: string, photos: readonly PickedImage[]) {
  if (!photos.length) BackendApis.setOrderQuestionImages(orderId, photos);
  else if (await uploadPhotos('question', orderId, photos))
    pollInBackground(UserStore.loadUserQuestions, () =>
      UserStore.userQuestions.some(
        ({ questionInfo: { text, questionImageUris } }) =>
          text === questionText && questionImageUris?.length,
      ),
    );
}

const Section = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={styles.section}>
    <Heading fontSize={16} text={title} />
    {children}
  </View>
);

function OrderQuestionForm({ order }: { order: Order }) {
  // `origin` is used just for the status label on the screen. The request carries `order.status`
  // instead.
  const { origin, onSubmit } = useRouteParams('AddOrderQuestionScreen');
  const close = useCloseScreen();
  const notifySent = useNotifyQuestionSent();
  // The key contains no order id, so the forms of different orders share one cached list of
  // reasons.
  const {
    data: reasons,
    isFetching,
    refetch,
  } = useQuery({ queryKey: ['questionReasons'], queryFn: loadReasons });
  // The order of the nodes matters, because `send` joins their names in this order. The list may
  // stay empty, as `submit` doesn't require a reason.
  const [selectedReasons, setSelectedReasons] = useState<ReasonNode[]>([]);
  const [text, setText] = useState('');
  const [isSent, setIsSent] = useState(false);
  // `submit` has no check of its own against a second press, so it must be started through `run`.
  const [isBusy, run] = useOneAtATime();
  const photoPicker = usePhotoPicker({
    deniedMessage: '문의 등록을 위한 사진을 업로드하시려면 앨범 접근 권한을 허용으로 설정해주세요',
    limitTitle: '사진 업로드 제한',
  });
  const { photos, isPicking } = photoPicker;

  // The steps after the status check must stay behind it, since they treat the question as
  // accepted.
  const submit = async () => {
    // Only the text is required. Photos alone aren't enough to send a question.
    if (!text) return alert('상품 문의 안내', '문의 내용을 입력해주세요.');
    const response = await send(order, text, selectedReasons);
    // The text and the photos stay in the form, so that the user can try again.
    if (!response) return showOutcomeUnknown('문의가 접수되었는지');
    // Here the backend did answer, so this is reported as a failure and not as an unknown outcome.
    // `isSent` stays false, so leaving still asks for confirmation.
    if (response.status !== 200) return alert('상품 문의 등록 실패', '잠시 후 다시 시도해주세요.');
    // Set before the notice, so that leaving the form afterwards doesn't ask about text that has
    // been sent.
    setIsSent(true);
    // Without an id, the user couldn't delete the question from the list.
    if (response.data) addToMyQuestions(response.data, order, text);
    // Deliberately not awaited: a slow upload would otherwise delay the notice. The photos
    // captured here are those from the time of the press.
    addPhotos(text, order._id!, photos);
    // A handler from the route replaces the default, which closes the screen.
    notifySent(
      '문의내용이 접수되었습니다.\n남겨주신 내용 확인 후 답변하여 알림 드리겠습니다.\n문의하신 내역은 [내정보 > 문의 내역]에서 확인하실 수 있습니다.',
      onSubmit ?? (() => close()),
    );
  };

  // Photos without text count as unsaved work too. A selected reason alone doesn't, so leaving
  // then needs no confirmation.
  const isTouched = !isSent && (text !== '' || photos.length > 0);
  // As long as there are no reasons, a state view with a retry takes the place of the rows. The
  // other sections and the button remain, so a question can be sent even if the reasons don't
  // load.
  return (
    <FormLayout
      // While a photo is being read, the user can't send the question.
      isBusy={isBusy || isPicking}
      header={
        <BasicHeader
          border
          confirmMessage={unsavedChangesText}
          confirmTitle={isTouched ? '작성 중인 문의가 있어요' : ''}
          title="판매자 문의"
        />
      }
    >
      <Section title="주문 정보">
        <BlackText numberOfLines={1} text={`상품명: ${order.itemInfo.itemTitle}`} />
        <BlackText
          text={`주문 일자: ${toKoreanTime(order.payedAt).format('YYYY년 M월 D일 H시')}`}
        />
        <BlackText text={`주문 상태: ${orderStatusLabel(origin)}`} />
      </Section>
      <View style={styles.band} />
      <Section title="문의 유형">
        {reasons ? (
          <View accessibilityRole="radiogroup">
            <ReasonRows
              selected={selectedReasons}
              onSelect={setSelectedReasons}
              reasons={reasons}
            />
          </View>
        ) : (
          <ListStateView count={1} hasFailed isLoading={isFetching} onRetry={refetch} />
        )}
      </Section>
      <View style={styles.band} />
      <Section title="문의 내용">
        <TextArea
          accessibilityLabel="문의 내용"
          onChangeText={setText}
          placeholder="주문한 음식을 냉장 보관해도 괜찮을까요?"
          value={text}
        />
      </Section>
      <Section title="사진 첨부">
        <PhotoPickerRow {...photoPicker} />
        <QuestionGuidelines />
      </Section>
      <FullWidthButton bold onPress={() => run(submit)} red text="질문 남기기" />
    </FormLayout>
  );
}

/**
 * The form reads `itemInfo` without further checks, so an order that lacks it must be stopped
 * here, just like a missing order.
 */
export function AddOrderQuestionScreen() {
  const { orderInfo } = useRouteParams('AddOrderQuestionScreen');
  return orderInfo?.itemInfo ? (
    // The form is reset for another order, because text for one seller must not reach another seller.
    <OrderQuestionForm key={orderInfo._id} order={orderInfo} />
  ) : (
    <ScreenMessage text="내 주문에서 문의할 상품을 선택해주세요." title="주문을 찾을 수 없어요" />
  );
}

const styles = StyleSheet.create({
  section: { gap: 10, padding: 16 },
  band: { height: 8, backgroundColor: ColorPalette.ground },
});
