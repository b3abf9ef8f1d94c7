import { useEffect, useMemo, useState } from 'react';
import type { ItemReview } from '../../net/records/ItemReview';
import { usePhotoPicker } from '../../ui/inputs/usePhotoPicker';
import { deleteReviewDraft, findReviewDraft, hasTriedToSendReview } from './reviewDrafts';

const noPhotos: readonly string[] = [];

/** State of a review form. Starts with the draft, an earlier review or empty fields. */
export function useReviewForm(orderId: string, initialReview: Partial<ItemReview>) {
  const [draft] = useState(() => findReviewDraft(orderId));
  const draftForm = draft?.form;
  useEffect(() => {
    if (draft && !hasTriedToSendReview(orderId)) deleteReviewDraft(orderId);
  }, [draft, orderId]);
  const [fields, setFields] = useState({
    text: draftForm?.text ?? initialReview.text ?? '',
    ratingScore: draftForm?.ratingScore ?? initialReview.ratingScore ?? 0,
    serviceScore: draftForm?.serviceScore ?? initialReview.serviceScore ?? 0,
    isAnonymous: draftForm?.isAnonymous ?? initialReview.isAnonymous ?? false,
  });
  const { reviewImageUris: publishedUris = noPhotos } = initialReview;
  const { storedPhotos: storedUris = noPhotos } = draft ?? {};
  // Prevents duplicate photos: after a lost response, the backend may already have the draft's photos.
  const arePhotosPublished = publishedUris.length > storedUris.length;
  const storedPhotos = arePhotosPublished ? publishedUris : storedUris;
  const { photos, ...photoPicker } = usePhotoPicker({
    deniedMessage: '구매후기 사진을 업로드하시려면 앨범 접근 권한을 허용으로 설정해주세요',
    limitTitle: '구매후기 사진 업로드 제한',
    storedCount: storedPhotos.length,
    initialPhotos: arePhotosPublished ? undefined : draftForm?.photos,
  });
  // `ReviewFormLayout` saves the draft when `form` changes, so `form` must not change in each render.
  const form = useMemo(() => ({ ...fields, photos }), [fields, photos]);
  return {
    form,
    change: (changes: Partial<typeof fields>) =>
      setFields((current) => ({ ...current, ...changes })),
    storedPhotos,
    ...photoPicker,
    /** Whether the user has changed the text, a score or the photos. */
    isTouched:
      fields.text !== (initialReview.text ?? '') ||
      fields.ratingScore !== (initialReview.ratingScore ?? 0) ||
      fields.serviceScore !== (initialReview.serviceScore ?? 0) ||
      photos.length > 0,
  };
}
