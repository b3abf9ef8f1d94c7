import { type ComponentProps, type ReactNode, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { FormLayout } from '../../auth/FormLayout';
import { currentAppState, onAppStateChange } from '../../platform/appState';
import { useListener } from '../../platform/useListener';
import { BasicButton } from '../../ui/BasicButton';
import { BasicHeader, unsavedChangesText } from '../../ui/BasicHeader';
import { ReviewFields } from './ReviewFields';
import { deleteReviewDraft, saveReviewDraft } from './reviewDrafts';

interface Props extends ComponentProps<typeof ReviewFields> {
  orderId: string;
  title: string;
  /** Whether the back button opens the home screen. */
  leadsHome?: boolean;
  /** Shown above the form. */
  summary?: ReactNode;
  /** Shown below the text. */
  notice?: ReactNode;
  submitText: string;
  onSubmit: () => void;
  isSending: boolean;
  /** Whether the last attempt to send the review was incomplete. */
  isUnsent: boolean;
}

/**
 * Returns the title and message of the dialog that appears before the user leaves. Returns `[]` if no dialog is needed.
 */
function leaveConfirmationFor({
  isSending,
  isUnsent,
  isTouched,
}: Pick<Props, 'isSending' | 'isUnsent' | 'isTouched'>) {
  if (isSending) return ['후기를 올리고 있어요', '나가셔도 계속 올려드려요. 나가시겠어요?'];
  if (isUnsent) return ['후기 올리기가 끝나지 않았어요', '쓰신 내용은 남겨 둘게요. 나가시겠어요?'];
  return isTouched ? ['작성 중인 후기가 있어요', unsavedChangesText] : [];
}

/** Screen with a review form. Saves drafts, and asks for confirmation before the user leaves. */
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
  // Saves a draft when the app goes to the background. Android may end the app there, for example while the user picks
  // photos.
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
  // Waits for the photos, because a photo that is still loading would be missing from the review.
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
