import type { ComponentProps, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { FormFrame } from '../../auth/FormFrame';
import { BasicButton } from '../../ui/BasicButton';
import { BasicHeader, losesText } from '../../ui/BasicHeader';
import { ReviewFields } from './ReviewFields';

interface Props extends ComponentProps<typeof ReviewFields> {
  title: string;
  /** Going back leads home. */
  leadsHome?: boolean;
  /** Stands above the form. */
  summary?: ReactNode;
  /** Stands below the text. */
  note?: ReactNode;
  submitText: string;
  onSubmit: () => void;
  isSending: boolean;
}

/** The screen around a review that is being written. Nobody leaves it by mistake. */
export function ReviewFormScreen({
  title,
  leadsHome,
  summary,
  note,
  submitText,
  onSubmit,
  isSending,
  ...fields
}: Props) {
  // A photo that is still being read would stay behind.
  const isBusy = isSending || fields.isPicking;
  return (
    <FormFrame
      isBusy={isBusy}
      header={
        <BasicHeader
          border
          confirmMessage={losesText}
          confirmTitle={fields.isTouched ? '작성 중인 후기가 있어요' : ''}
          isFromReviewModal={leadsHome}
          title={title}
        />
      }
    >
      {summary}
      <ReviewFields {...fields} />
      {note}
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
    </FormFrame>
  );
}

const styles = StyleSheet.create({
  submit: { marginTop: 16, paddingHorizontal: 16 },
});
