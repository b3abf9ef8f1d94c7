/*
 * Asks the user to rate one order and moves through two phases split by `isSubmitted`: first stars
 * and, for some users, a short text, then an offer to write a detailed review. Closing and
 * navigating away both hide the dialog through the shared `UserStore.closeEvaluationModal` flag,
 * not through local state. Submitting may first divert to the body size form; otherwise it marks
 * the order, checks the product and the rating, and sends the review. Text still unsent when the
 * screen loses focus goes into the review draft.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import { BackendApis } from '../../net/BackendApis';
import type { Order } from '../../net/records/Order';
import { alert } from '../../platform/dialogs';
import { RemotePicture } from '../../platform/RemotePicture';
import { AutoPopupStore } from '../../stores/AutoPopupStore';
import { AB } from '../../stores/experiments/legacyAB';
import { OrderStore } from '../../stores/OrderStore';
import { serverNow } from '../../stores/serverClock';
import { UserStore } from '../../stores/UserStore';
import { truncate } from '../../text/truncate';
import { CloseButton } from '../../ui/buttons/CloseButton';
import { Touchable } from '../../ui/buttons/Touchable';
import { ColorPalette } from '../../ui/ColorPalette';
import { TextArea } from '../../ui/inputs/TextArea';
import { CenteredModal } from '../../ui/modals/CenteredModal';
import { ConfirmModal } from '../../ui/modals/ConfirmModal';
import { resize } from '../../ui/pictures/resize';
import { unsavedChangesText } from '../../ui/screens/BasicHeader';
import { BlackText } from '../../ui/text/BlackText';
import { Heading } from '../../ui/text/Heading';
import { TextAtom } from '../../ui/text/TextAtom';
import { useAutoPopup } from '../../welcome/useAutoPopup';
import { GetRating } from '../GetRating';
import { saveReviewDraft } from '../write/reviewDrafts';
import { useSendReview } from '../write/useSendReview';

/**
 * Indexed by `ratingScore`: the first entry belongs to 0, before a star is chosen, and a score of
 * 4 shows the fifth.
 */
const captions = [
  '',
  '별로예요',
  '생각했던 것보다 별로예요',
  '보통이에요',
  '좋아요! 마음에 듭니다',
  '마음에 쏙 들어요! 적극 추천~',
];
/**
 * Zero is a real category id, so it must be compared with `===`. A truthiness test would confuse
 * it with a missing id.
 */
const fashion = 0;

const log = (action: string) =>
  BackendApis.recordEventLog('reviewNudgeModal', `reviewNudgeModal_${action}`);

/** Records that the user was asked about this order. For three days, the app doesn't ask about another order. */
function markAsAsked(orderId: string) {
  // `toISOString` throws a RangeError for an invalid date, so `serverNow()` has to return a real
  // time here.
  const now = new Date(serverNow()).toISOString();
  // `pickOrderToReview` skips an order only if the mark has both `updatedAt` and the order's own
  // key, so the two are written together. The backend call is an argument, so it starts before the
  // store method runs.
  UserStore.addPermanentMarks(
    { reviewNudgeModal: { updatedAt: now, [orderId]: now } },
    BackendApis.setPermanentMarksForReviewNudgeModal(orderId),
  );
}

function canWriteText() {
  const { _id, testGroup } = UserStore.userInfo;
  // Either condition is enough: variant `a` of the experiment, or a test group set on the user.
  // `testGroup` may be absent.
  return (
    AB(_id, 'reviewNudgeModalTextInputTest', [50]) === 'a' ||
    (testGroup && testGroup.reviewNudgeModal === 'A')
  );
}

interface Props {
  isCurrentScreenFocused: boolean;
  /**
   * A single order despite the plural name; the component renames it to `order`.
   */
  recentOrders: Order;
}

/** Dialog that asks for a rating of a delivered order, and then for a detailed review. */
export const ReviewNudgeModal = observer(function ReviewNudgeModal({
  isCurrentScreenFocused,
  recentOrders: order,
}: Props) {
  const navigation = useAppNavigation();
  const { _id = '', itemInfo, selectedOption, categoryInfo } = order;
  // 0 means that no star has been chosen. It keeps the text field hidden and the submit button
  // gray.
  const [ratingScore, setRatingScore] = useState(0);
  const [text, setText] = useState('');
  const [isSubmitted, setIsSubmitted] = useState(false);
  const [isAsking, setIsAsking] = useState(false);
  const { isSending, send } = useSendReview({
    orderId: _id,
    itemInfo,
    categoryInfo,
    isRewarded: false,
    isQuick: true,
  });

  // Rebuilt on each render, so drafts and the sent review both use the current text and score. The
  // dialog has no inputs for the other fields, so their values are fixed.
  const form = { text, ratingScore, serviceScore: 0, isAnonymous: true, photos: [] };
  // Saves unfinished text when the user leaves, so that the review form can restore the text.
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs only when the user leaves
  useEffect(() => {
    // The effect also runs on mount and when focus returns, but then the text is empty or the
    // screen is focused, so nothing is saved. Text that is being sent or was already sent must not
    // come back as a draft.
    if (!isCurrentScreenFocused && text && !isSubmitted && !isSending) saveReviewDraft(_id, form);
  }, [isCurrentScreenFocused]);

  const isGreetingShown = useAutoPopup('reviewNudge', isCurrentScreenFocused);
  const close = () => UserStore.setCloseEvaluationModal(true);
  // After a submission the order is already marked by `onPressSubmit`, so only an early close has
  // to mark it.
  const handleClose = () => {
    close();
    if (!isSubmitted) markAsAsked(_id);
    log(`${isSubmitted ? 'after' : 'before'}SubmittingReview_CloseModalButton`);
  };
  // Only unsent text is worth a question. With just a rating, or while the review is being sent,
  // the dialog closes at once.
  const confirmClose = () => {
    if (text && !isSubmitted && !isSending) setIsAsking(true);
    else handleClose();
  };

  /** Asks for missing body sizes before a review of clothes. Returns whether the form for body sizes has opened. */
  const BodySizeWriteScreenParsing = (stars = ratingScore) => {
    // A missing `categoryInfo` gives `undefined`, which isn't equal to 0, so orders without a
    // category skip the body size form.
    const needsBodySize =
      !isSubmitted &&
      categoryInfo?.largeCategoryId === fashion &&
      !UserStore.userInfo.permanentMarks?.didWriteBodySizeInfo;
    if (!needsBodySize) return false;
    // `form` holds the score of the current render, so a score passed as `stars` has to override
    // it: with `ratingScore` still 0 and `stars` 4, the draft gets 4. The draft also makes
    // `pickOrderToReview` skip this order.
    saveReviewDraft(_id, { ...form, ratingScore: stars });
    AutoPopupStore.markInteraction();
    close();
    markAsAsked(_id);
    navigation.navigate('BodySizeInputScreen', {
      _id,
      itemInfo,
      selectedOption,
      categoryInfo,
      isFromReviewModal: true,
    });
    return true;
  };

  const onPressSubmit = () => {
    // The order was already marked on this path, and the submission stops here because the rating
    // now lives in the draft.
    if (BodySizeWriteScreenParsing()) return log('beforeSubmittingReview_WriteBodySize');
    // Runs before the checks below, so the order counts as asked even if one of the alerts ends
    // the attempt.
    markAsAsked(_id);
    const { characteristicItem, isReviewEventSKU } = itemInfo;
    // `pickOrderToReview` filters out the first two kinds of products but not
    // `isSampleExperienceItem`, so an order it returned can still get this alert.
    const needsMore =
      isReviewEventSKU ||
      characteristicItem?.isReviewExperienceItem ||
      characteristicItem?.isSampleExperienceItem;
    if (needsMore)
      return alert(
        '알림',
        '주미보 체험단 상품 혹은 후기 이벤트 상품은 구매 후기 작성 화면에서 조건에 맞게 작성해주세요!',
      );
    // Reachable because the gray button still accepts taps; this alert tells the user what is
    // missing.
    if (!ratingScore) return alert('평점 미입력', '회색별을 눌러서 구매 만족도를 평가해주세요.');
    log('submittedReview');
    // The dialog enters its second phase only when `send` calls back. The event above is logged
    // earlier, so it counts attempts, not finished reviews.
    send(form, [], () => setIsSubmitted(true));
  };
  const writeMore = () => {
    AutoPopupStore.markInteraction();
    close();
    log('afterSubmittingReview_ClickedWriteSpecificReviewButton');
    // Looks for the review's data in the store's copy of the order. If the order isn't in the
    // loaded list, the review form receives an empty object.
    const reviewed = OrderStore.loadedUserArrivedOrdersList.find((each) => each._id === _id);
    navigation.navigate('ModifyReviewScreen', {
      orderId: _id,
      itemInfo,
      selectedOption,
      itemReviewInfo: reviewed?.itemReviewInfo ?? {},
      isFromReviewModal: true,
    });
  };
  // Doesn't mark the order, because this button appears only after `onPressSubmit` has done so.
  const handleCloseAfterSubmit = () => {
    log('afterSubmittingReview_ClickedSquareClosingButton');
    close();
  };

  const { itemTitle, itemImageUri } = itemInfo;
  // The close button and the back key share `confirmClose`, so neither can drop typed text without
  // a question. The main button changes its action and label once the review is submitted.
  return (
    <CenteredModal
      closeOnTapOutside={false}
      backdropOpacity={0.33}
      name="상품은 만족스러우셨나요?"
      onBackKey={confirmClose}
      hasOwnScroll
      style={styles.card}
      visible={isGreetingShown && isCurrentScreenFocused && !UserStore.closeEvaluationModal}
      width="80%"
    >
      <CloseButton onPress={confirmClose} source="Delete" style={styles.close} />
      <ScrollView
        contentContainerStyle={styles.content}
        keyboardShouldPersistTaps="handled"
        style={styles.scroller}
      >
        <Heading fontSize={22} style={styles.centred} text="상품은 만족스러우셨나요?" />
        <BlackText
          lineHeight={20}
          numberOfLines={2}
          style={styles.centred}
          text={truncate(itemTitle, 30)}
        />
        {itemImageUri && <RemotePicture style={styles.picture} uri={resize(itemImageUri, 276)} />}
        <GetRating
          BodySizeWriteScreenParsing={BodySizeWriteScreenParsing}
          ratingScore={ratingScore}
          setRatingScore={setRatingScore}
          size={40}
          submitted={isSubmitted}
        />
        {isSubmitted ? (
          <BlackText
            lineHeight={20}
            style={styles.centred}
            text={'후기를 상세하게 작성해주시면\n다른 고객분들께 도움이 돼요!'}
          />
        ) : (
          <BlackText text={captions[ratingScore]} />
        )}
        {!isSubmitted && ratingScore > 0 && canWriteText() && (
          <TextArea
            accessibilityLabel="한마디"
            onChangeText={setText}
            placeholder={
              ratingScore > 3
                ? '(선택) 좋았던 점을 자유롭게 적어주세요!'
                : '(선택) 아쉬웠던 점이 있으셨다면 자유롭게 적어주세요!'
            }
            style={styles.text}
            value={text}
          />
        )}
      </ScrollView>
      <ButtonComponent
        isWaiting={!isSubmitted && (isSending || !ratingScore)}
        onPress={isSubmitted ? writeMore : onPressSubmit}
        text={isSubmitted ? '상세 후기 작성하러 가기' : '평가완료'}
      />
      {isSubmitted && (
        <ButtonComponent closingButton onPress={handleCloseAfterSubmit} text="닫기" />
      )}
      <ConfirmModal
        isVisible={isAsking}
        message={unsavedChangesText}
        onCancel={() => setIsAsking(false)}
        onConfirm={handleClose}
        title="작성 중인 후기가 있어요"
      />
    </CenteredModal>
  );
});

interface ButtonProps {
  text: string;
  onPress: () => void;
  closingButton?: boolean;
  /** Gray, but can still be tapped. */
  isWaiting?: boolean;
}

/**
 * `isWaiting` changes only the color and leaves `onPress` active. The closing style comes last in
 * the array, so it wins over the gray one.
 */
const ButtonComponent = ({
  text,
  onPress,
  closingButton = false,
  isWaiting = false,
}: ButtonProps) => (
  <Touchable
    onPress={onPress}
    style={[styles.button, isWaiting && styles.waiting, closingButton && styles.closing]}
  >
    <TextAtom
      color={closingButton ? '#FF5050' : ColorPalette.white}
      fontSize={16}
      fontWeight="bold"
      text={text}
    />
  </Touchable>
);

/**
 * Each button has a border of width 1, transparent by default, so the outlined closing button
 * keeps the same size as the filled one.
 */
const styles = StyleSheet.create({
  card: { gap: 14, padding: 20, paddingTop: 48 },
  // Shrinks while the keyboard is open.
  scroller: { flexGrow: 0, flexShrink: 1 },
  content: { alignItems: 'center', gap: 14 },
  close: { position: 'absolute', top: 4, right: 4 },
  centred: { textAlign: 'center' },
  picture: { width: 92, height: 92, borderRadius: 24 },
  text: { alignSelf: 'stretch', minHeight: 80, maxHeight: 120 },
  button: {
    alignSelf: 'stretch',
    minHeight: 48,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 10,
    borderColor: 'transparent',
    backgroundColor: '#FF5050',
  },
  waiting: { backgroundColor: '#BCBCBC' },
  closing: { borderColor: '#FF5050', backgroundColor: ColorPalette.white },
});
