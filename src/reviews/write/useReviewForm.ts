import { useEffect, useMemo, useState } from 'react';
import type { ItemReview } from '../../net/records/ItemReview';
import { usePhotoPicker } from '../../ui/usePhotoPicker';
import { deleteReviewDraft, isReviewUnsent, reviewDraftOf } from './reviewDrafts';

const none: readonly string[] = [];

/** What a buyer writes of an order, beginning with an earlier review, a draft or nothing. */
export function useReviewForm(orderId: string, start: Partial<ItemReview>) {
  const [draft] = useState(() => reviewDraftOf(orderId));
  const begun = draft?.form;
  useEffect(() => {
    if (draft && !isReviewUnsent(orderId)) deleteReviewDraft(orderId);
  }, [draft, orderId]);
  const [written, setWritten] = useState({
    text: begun?.text ?? start.text ?? '',
    ratingScore: begun?.ratingScore ?? start.ratingScore ?? 0,
    serviceScore: begun?.serviceScore ?? start.serviceScore ?? 0,
    isAnonymous: begun?.isAnonymous ?? start.isAnonymous ?? false,
  });
  const { reviewImageUris: published = none } = start;
  const { storedPhotos: known = none } = draft ?? {};
  // Those of the draft have arrived, though no answer has said so.
  const haveArrived = published.length > known.length;
  const storedPhotos = haveArrived ? published : known;
  const { photos, ...photoPicker } = usePhotoPicker({
    deniedMessage: '구매후기 사진을 업로드하시려면 앨범 접근 권한을 허용으로 설정해주세요',
    limitTitle: '구매후기 사진 업로드 제한',
    storedCount: storedPhotos.length,
    start: haveArrived ? undefined : begun?.photos,
  });
  // The same until something is written: what was sent would else be kept as a draft once more.
  const form = useMemo(() => ({ ...written, photos }), [written, photos]);
  return {
    form,
    change: (changes: Partial<typeof written>) => setWritten((now) => ({ ...now, ...changes })),
    storedPhotos,
    ...photoPicker,
    /** There is something to lose. */
    isTouched:
      written.text !== (start.text ?? '') ||
      written.ratingScore !== (start.ratingScore ?? 0) ||
      written.serviceScore !== (start.serviceScore ?? 0) ||
      photos.length > 0,
  };
}
