/*
 * Decides whether a review form may be submitted by testing it against an ordered list of rules.
 * The product's flags, the farming game and edit mode select the rules that apply, and the first
 * broken one supplies the dialog. Nothing is shown here: the caller gets the texts, or `undefined`
 * if the form passes.
 */
import type { OrderItemInfo } from '../../net/records/Order';

/** Spaces don't count towards the required length of a new review. */
export const removeWhiteSpaces = (value: unknown): string | null =>
  typeof value === 'string' ? value.replace(/\s/g, '') : null;

interface WrittenForm {
  itemInfo: OrderItemInfo;
  text: string;
  photoCount: number;
  /**
   * 0 means that the user hasn't rated yet, and it blocks the submission, as it does for
   * `serviceScore`.
   */
  ratingScore: number;
  serviceScore: number;
  /**
   * An edit counts spaces towards the length and needs no new photo for an event product.
   */
  isEdit?: boolean;
  isForFarm?: boolean;
  /** Whether the user has already written this order's review for the farming game. */
  isReviewed?: boolean;
}

/** Returns the title and the message of a dialog if the review can't be submitted. */
export function getReviewError({
  itemInfo: { characteristicItem, isReviewEventSKU },
  text,
  photoCount,
  ratingScore,
  serviceScore,
  isEdit = false,
  isForFarm = false,
  isReviewed = false,
}: WrittenForm): [title: string, message: string] | undefined {
  const { isReviewExperienceItem, isSampleExperienceItem } = characteristicItem ?? {};
  // The result is `null` only for values that aren't strings, so the assertion holds for `text`.
  const letterCount = removeWhiteSpaces(text)!.length;
  // With 200 letters and 100 spaces, an edit has length 300 and a new review 200. The farming rule
  // reads `letterCount` directly, so it ignores spaces in edits too.
  const length = isEdit ? text.length : letterCount;
  const countingHint = isEdit ? '' : '(공백 제외)';
  // Order matters, because only the first match is reported: a farming review without photos and
  // ratings gets the photo message first. Flags may be `undefined`, which counts as not applying.
  const rules: [applies: unknown, message: string, title?: string][] = [
    [isForFarm && isReviewed, '이미 리뷰 작성을 완료했습니다. 그로비오에서 보상을 받아주세요.'],
    [isForFarm && photoCount < 1, '그로비오 사진후기 이벤트 상품은 사진이 1장 이상 필요해요.'],
    [
      isForFarm && letterCount < 30,
      '그로비오 사진후기 이벤트 상품은 내용이 30자 이상 필요해요.(공백 제외)',
    ],
    [
      isReviewExperienceItem && photoCount < 2,
      '주미보 체험단 상품은 상품 사진이 2장 이상 필요해요.',
    ],
    [
      isReviewExperienceItem && length < 300,
      `주미보 체험단 상품은 내용이 300자 이상 필요해요.${countingHint}`,
    ],
    [
      isSampleExperienceItem && photoCount < 1,
      '주미보 뷰티 체험단 상품은 상품 사진이 1장 이상 필요해요.',
    ],
    [
      isSampleExperienceItem && length < 100,
      '주미보 뷰티 체험단 상품은 내용이 100자 이상 필요해요.',
    ],
    [isReviewEventSKU && length < 100, `후기 이벤트는 내용이 100자 이상 필요해요.${countingHint}`],
    [
      !ratingScore || !serviceScore,
      `회색별을 눌러서 ${isEdit ? '상품을' : '구매 만족도를'} 평가해주세요.`,
      '평점 미입력',
    ],
    [
      isReviewEventSKU && !isEdit && !photoCount,
      '후기 이벤트는 사진이 최소 1개 이상 필요해요. ',
      '사진 미업로드',
    ],
  ];
  // Without a match, the empty array leaves `message` undefined. Rules without a title get '알림'.
  const [, message, title = '알림'] = rules.find(([applies]) => applies) ?? [];
  return message ? [title, message] : undefined;
}
