import { useEffect, useState } from 'react';
import type { ItemReview } from '../../net/records/ItemReview';
import type { PickedImage } from '../../net/records/PickedImage';
import { UserStore } from '../../stores/UserStore';
import { usePhotoPicker } from '../../ui/usePhotoPicker';

export interface ReviewForm {
  text: string;
  ratingScore: number;
  serviceScore: number;
  isAnonymous: boolean;
  /** Chosen on the device. */
  photos: readonly PickedImage[];
}

let draft: { userId: string; orderId: string; form: ReviewForm } | undefined;

/** Keeps what was written while another form is in its place. */
export function keepReviewDraft(orderId: string, form: ReviewForm) {
  draft = { userId: UserStore.userInfo._id, orderId, form };
}

const draftFor = (orderId: string) =>
  draft?.orderId === orderId && draft.userId === UserStore.userInfo._id ? draft.form : undefined;

/** What a buyer writes of an order, beginning with an earlier review, a draft or nothing. */
export function useReviewForm(orderId: string, start: Partial<ItemReview>) {
  const [begun] = useState(() => draftFor(orderId));
  useEffect(() => {
    draft = undefined;
  }, []);
  const [written, setWritten] = useState({
    text: begun?.text ?? start.text ?? '',
    ratingScore: begun?.ratingScore ?? start.ratingScore ?? 0,
    serviceScore: begun?.serviceScore ?? start.serviceScore ?? 0,
    isAnonymous: begun?.isAnonymous ?? start.isAnonymous ?? false,
  });
  const storedPhotos = start.reviewImageUris ?? [];
  const { photos, pick, isPicking } = usePhotoPicker({
    deniedMessage: '구매후기 사진을 업로드하시려면 앨범 접근 권한을 허용으로 설정해주세요',
    limitTitle: '구매후기 사진 업로드 제한',
    storedCount: storedPhotos.length,
    start: begun?.photos,
  });
  return {
    form: { ...written, photos },
    change: (changes: Partial<typeof written>) => setWritten((now) => ({ ...now, ...changes })),
    storedPhotos,
    pick,
    isPicking,
    /** There is something to lose. */
    isTouched: written.text !== (start.text ?? '') || photos.length > 0,
  };
}
