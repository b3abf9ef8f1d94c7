/*
 * Renders the inputs of a review: photos, two star ratings, the anonymity checkbox and the text.
 * It keeps no state of its own. Values come from `form`, and each input reports its new value
 * through `change`, which receives only the field that changed.
 */
import type { ComponentProps, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Touchable } from '../../ui/buttons/Touchable';
import { ColorPalette } from '../../ui/ColorPalette';
import { PhotoPickerRow } from '../../ui/inputs/PhotoPickerRow';
import { SquareCheckbox } from '../../ui/inputs/SquareCheckbox';
import { TextArea } from '../../ui/inputs/TextArea';
import { BlackText } from '../../ui/text/BlackText';
import { TextAtom } from '../../ui/text/TextAtom';
import { GetRating } from '../GetRating';
import type { useReviewForm } from './useReviewForm';

/**
 * Each hint is also its React key, so the texts must differ from each other.
 */
const hints = [
  '- 식품: 맛, 신선도, 배송상태, 조리법 등',
  '- 의류: 평소 사이즈, 착용감, 소재/재질 등',
  '- 화장품: 평소 피부 타입, 사용감 등',
];

/**
 * Derived from the hook's result, so a screen can spread everything that `useReviewForm` returns.
 * A new field in the hook becomes part of these props without an edit here.
 */
interface Props extends ReturnType<typeof useReviewForm> {
  children?: ReactNode;
}

/**
 * `children` appear between the checkbox and the text area. The form for a new review puts the
 * user's body sizes there.
 */
export const ReviewFields = ({
  form,
  change,
  storedPhotos,
  pickPhotos,
  removePhoto,
  isPicking,
  children,
}: Props) => (
  <View style={styles.fields}>
    <PhotoPickerRow
      isPicking={isPicking}
      photos={form.photos}
      pickPhotos={pickPhotos}
      removePhoto={removePhoto}
      storedPhotos={storedPhotos}
    >
      <BlackText fontWeight="bold" text="이런 내용이 포함되면 좋아요" />
      {hints.map((hint) => (
        <TextAtom
          color={ColorPalette.gray60}
          fontSize={12}
          key={hint}
          lineHeight={16}
          text={hint}
        />
      ))}
    </PhotoPickerRow>
    <StarsQuestion
      name="판매자 만족도"
      ratingScore={form.serviceScore}
      setRatingScore={(serviceScore) => change({ serviceScore })}
      text="배송, 포장, 질문 응대 등 판매자에 대한 만족도는 어떠셨나요?"
    />
    <StarsQuestion
      name="상품 만족도"
      ratingScore={form.ratingScore}
      setRatingScore={(ratingScore) => change({ ratingScore })}
      text="이 상품의 품질에 대해 얼마나 만족하셨나요?"
    />
    <Touchable
      accessibilityRole="checkbox"
      aria-checked={form.isAnonymous}
      onPress={() => change({ isAnonymous: !form.isAnonymous })}
      style={styles.anonymous}
    >
      <SquareCheckbox checked={form.isAnonymous} />
      <BlackText text="익명으로 올리기" />
    </Touchable>
    {children}
    <TextArea
      accessibilityLabel="구매 후기"
      onChangeText={(text) => change({ text })}
      placeholder="구매 후기 및 이용 경험을 자세히 작성해 주세요."
      style={styles.text}
      value={form.text}
    />
  </View>
);

/**
 * Shows a question above its stars. `name` and the score props go to `GetRating` unchanged, while
 * `text` is taken out because only the question uses it.
 */
const StarsQuestion = ({
  text,
  ...stars
}: Pick<ComponentProps<typeof GetRating>, 'name' | 'ratingScore' | 'setRatingScore'> & {
  text: string;
}) => (
  <View style={styles.question}>
    <BlackText fontSize={15} lineHeight={21} style={styles.centred} text={text} />
    <GetRating {...stars} size={40} />
  </View>
);

/**
 * `minHeight` lets the checkbox row and the text area grow with larger text.
 */
const styles = StyleSheet.create({
  fields: { gap: 20, padding: 16 },
  question: { alignItems: 'center', gap: 10 },
  centred: { textAlign: 'center' },
  anonymous: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 44 },
  text: { minHeight: 150 },
});
