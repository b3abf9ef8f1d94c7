/*
 * Renders one product question as a row with its author, date and answer, or a waiting notice
 * while there is no answer text. The row reads its data through a Relay fragment, so a parent
 * passes just the reference and a delete callback. Whether the delete link appears depends on the
 * author's `_id` and the user id in `UserStore`. Pressing the link only reports the question's
 * `_id`; the row itself deletes nothing.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { graphql, useFragment } from 'react-relay';
import { UserStore } from '../stores/UserStore';
import { toKoreanTime } from '../text/toKoreanTime';
import { Touchable } from '../ui/buttons/Touchable';
import { ColorPalette } from '../ui/ColorPalette';
import { BlackText } from '../ui/text/BlackText';
import { TextAtom } from '../ui/text/TextAtom';
import type { ProductQuestionScreenQuestionItem_Question$key } from './__generated__/ProductQuestionScreenQuestionItem_Question.graphql';

interface Props {
  questionRef: ProductQuestionScreenQuestionItem_Question$key;
  /**
   * Receives the question's `_id`. The fragment doesn't expose the question's Relay `id`, so a
   * caller that wants to update the Relay store must get that from elsewhere.
   */
  onPressDelete: (questionId: string) => void;
}

export const ProductQuestionScreenQuestionItem = observer(
  function ProductQuestionScreenQuestionItem({ questionRef, onPressDelete }: Props) {
    // Relay subscribes the row to these fields, so a change to the question's record in the Relay
    // store renders it again.
    const { _id, questionText, createdBy, answer, createdAt } = useFragment(
      graphql`
        fragment ProductQuestionScreenQuestionItem_Question on Question {
          _id
          questionText
          createdBy {
            name
            _id
            id
          }
          answer {
            answerText
          }
          createdAt
        }
      `,
      questionRef,
    );
    // `observer` tracks only what is read during the render, so this read has to stay here rather
    // than move into a callback.
    const isOwnQuestion = createdBy?._id === UserStore.userId;
    return (
      <View style={styles.row}>
        <BlackText fontSize={16} fontWeight="bold" lineHeight={22} text={`Q. ${questionText}`} />
        <View style={styles.about}>
          <TextAtom
            color={ColorPalette.gray60}
            fontSize={12}
            style={styles.author}
            text={`${createdBy?.name ?? ''} || ${toKoreanTime(createdAt).format('YYYY. MM. DD')}`}
          />
          {isOwnQuestion && (
            <Touchable hitSlop={14} onPress={() => onPressDelete(_id)}>
              <TextAtom color={ColorPalette.gray60} fontSize={12} text="삭제하기" />
            </Touchable>
          )}
        </View>
        {answer?.answerText ? (
          <BlackText lineHeight={20} text={`A. ${answer.answerText}`} />
        ) : (
          <TextAtom color={ColorPalette.gray60} lineHeight={20} text="답변을 기다리고 있습니다." />
        )}
      </View>
    );
  },
);

const styles = StyleSheet.create({
  row: {
    gap: 8,
    padding: 16,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: ColorPalette.line,
    backgroundColor: ColorPalette.white,
  },
  about: { flexDirection: 'row', justifyContent: 'space-between', gap: 8 },
  author: { flexShrink: 1 },
});
