import { useEffect, useMemo, useState } from 'react';
import type { ItemReview } from '../../net/records/ItemReview';
import type { PickedImage } from '../../net/records/PickedImage';
import { UserStore } from '../../stores/UserStore';
import { usePhotoPicker } from '../../ui/usePhotoPicker';
import { sendingReviewOf } from './sendingReviews';

export interface ReviewForm {
  text: string;
  ratingScore: number;
  serviceScore: number;
  isAnonymous: boolean;
  /** Chosen on the device. */
  photos: readonly PickedImage[];
}

interface Draft {
  userId: string;
  form: ReviewForm;
  /** Of an earlier review, which may be gone by now. */
  storedPhotos?: readonly string[];
}
const none: readonly string[] = [];
/** By the id of the order. */
const drafts = new Map<string, Draft>();

/** Keeps what was written for the next time that the order is reviewed. */
export function keepReviewDraft(
  orderId: string,
  form: ReviewForm,
  storedPhotos?: readonly string[],
) {
  drafts.set(orderId, { userId: UserStore.userInfo._id, form, storedPhotos });
}
/** Another text for the order, which may be a correction on its way, stays. */
export function forgetReviewDraft(orderId: string, sent?: ReviewForm) {
  if (!sent || drafts.get(orderId)?.form === sent) drafts.delete(orderId);
}

function draftFor(orderId: string) {
  const draft = drafts.get(orderId);
  return draft?.userId === UserStore.userInfo._id ? draft : undefined;
}

/** What a buyer writes of an order, beginning with an earlier review, a draft or nothing. */
export function useReviewForm(orderId: string, start: Partial<ItemReview>) {
  const [draft] = useState(() => draftFor(orderId));
  const begun = draft?.form;
  useEffect(() => {
    // Until it is stored, whoever opens it once more finds its photos nowhere else.
    if (!sendingReviewOf(orderId)) forgetReviewDraft(orderId);
  }, [orderId]);
  const [written, setWritten] = useState({
    text: begun?.text ?? start.text ?? '',
    ratingScore: begun?.ratingScore ?? start.ratingScore ?? 0,
    serviceScore: begun?.serviceScore ?? start.serviceScore ?? 0,
    isAnonymous: begun?.isAnonymous ?? start.isAnonymous ?? false,
  });
  const storedPhotos = draft?.storedPhotos ?? start.reviewImageUris ?? none;
  const { photos, pick, isPicking } = usePhotoPicker({
    deniedMessage: '구매후기 사진을 업로드하시려면 앨범 접근 권한을 허용으로 설정해주세요',
    limitTitle: '구매후기 사진 업로드 제한',
    storedCount: storedPhotos.length,
    start: begun?.photos,
  });
  // The same until something is written: what was sent would else be kept as a draft once more.
  const form = useMemo(() => ({ ...written, photos }), [written, photos]);
  return {
    form,
    change: (changes: Partial<typeof written>) => setWritten((now) => ({ ...now, ...changes })),
    storedPhotos,
    pick,
    isPicking,
    /** There is something to lose. */
    isTouched:
      written.text !== (start.text ?? '') ||
      written.ratingScore !== (start.ratingScore ?? 0) ||
      written.serviceScore !== (start.serviceScore ?? 0) ||
      photos.length > 0,
  };
}
