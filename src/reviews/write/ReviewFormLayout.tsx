import { type ComponentProps, type ReactNode, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { FormLayout } from '../../auth/FormLayout';
import { currentAppState, onAppStateChange } from '../../platform/appState';
import { useListener } from '../../platform/useListener';
import { BasicButton } from '../../ui/buttons/BasicButton';
import { BasicHeader, unsavedChangesText } from '../../ui/screens/BasicHeader';
import { ReviewFields } from './ReviewFields';
import { deleteReviewDraft, saveReviewDraft } from './reviewDrafts';

interface Props extends ComponentProps<typeof ReviewFields> {
  orderId: string;
  title: string;
  /** Whether the back button opens the home screen. */
  leadsHome?: boolean;
  summary?: ReactNode;
  notice?: ReactNode;
  submitText: string;
  onSubmit: () => void;
  isSending: boolean;
  isUnsent: boolean;
}

/** Returns the dialog's title and text, or `[]` if the user can leave without a dialog. */
function leaveConfirmationFor({
  isSending,
  isUnsent,
  isTouched,
}: Pick<Props, 'isSending' | 'isUnsent' | 'isTouched'>) {
  if (isSending) return ['후기를 올리고 있어요', '나가셔도 계속 올려드려요. 나가시겠어요?'];
  if (isUnsent) return ['후기 올리기가 끝나지 않았어요', '쓰신 내용은 남겨 둘게요. 나가시겠어요?'];
  return isTouched ? ['작성 중인 후기가 있어요', unsavedChangesText] : [];
}

/** Review form that saves drafts, and asks for confirmation before the user leaves an unsent review. */
export function ReviewFormLayout({
  orderId,
  title,
  leadsHome,
  summary,
  notice,
  submitText,
  onSubmit,
  isSending,
  isUnsent,
  ...fields
}: Props) {
  const { form, storedPhotos, isTouched, removeUnreadablePhotos } = fields;
  useEffect(() => {
    if (isUnsent) saveReviewDraft(orderId, form, storedPhotos);
  }, [isUnsent, orderId, form, storedPhotos]);
  // Saves the draft when the app goes to the background, because Android may then end the app.
  useListener(
    onAppStateChange,
    () =>
      currentAppState() === 'background'
        ? saveReviewDraft(orderId, form, storedPhotos)
        : deleteReviewDraft(orderId),
    isTouched && !isUnsent && !isSending,
  );
  const { photos } = form;
  useEffect(() => {
    if (isUnsent && !isSending) removeUnreadablePhotos(photos);
  }, [isUnsent, isSending, removeUnreadablePhotos, photos]);
  const [question, consequence] = leaveConfirmationFor({ isSending, isUnsent, isTouched });
  // The user can't submit while a photo is loading, because the photo would be missing from the review.
  const isBusy = isSending || fields.isPicking;
  return (
    <FormLayout
      isBusy={isBusy}
      header={
        <BasicHeader
          border
          confirmMessage={consequence}
          confirmTitle={question}
          isFromReviewModal={leadsHome}
          title={title}
        />
      }
    >
      {summary}
      <ReviewFields {...fields} />
      {notice}
      <View style={styles.submit}>
        <BasicButton
          disabled={isBusy}
          fontSize={15}
          fontWeight="bold"
          height={48}
          onPress={onSubmit}
          red
          text={submitText}
        />
      </View>
    </FormLayout>
  );
}

const styles = StyleSheet.create({
  submit: { marginTop: 16, paddingHorizontal: 16 },
});
